namespace Brisvale.Engine;

/// <summary>Puts the pictures of a puppet where its motion has them.</summary>
// PERF: a town shows dozens of different puppets, and what a frame reads has left the processor's cache since the last one.
// So all that a pose needs lies side by side in two arrays, which change only with the motion, the skin or a part.
sealed class PuppetPose(PuppetData data)
{
    /// <summary>A picture has so many of the puppet's units where it has one unit of the world.</summary>
    const float PictureUnit = 100;

    struct Bone
    {
        public int Parent;
        public Vector2 At;
        public float Angle;
        public PuppetKeys? Moves, Turns, Scales;
        public Matrix3x2 Place;
    }

    struct Slot
    {
        public int Bone;
        public PuppetPartKeys? Parts;
        public Gradient? Colors;

        /// <summary>What the keys asked for last.</summary>
        public string? PartName;

        /// <summary>None while it shows nothing.</summary>
        public Texture? Texture;

        public Vector4 Uv;

        /// <summary>From the picture's lower left corner at 0, 0 and its upper right one at 1, 1 to the bone.</summary>
        public Matrix3x2 Place;
    }

    readonly Bone[] bones = new Bone[data.bones.Count];
    readonly Slot[] slots = new Slot[data.slots.Count];

    /// <summary>What each slot can show; the first one is shown when nothing else is asked for.</summary>
    readonly List<PuppetPart>[] parts = new List<PuppetPart>[data.slots.Count];

    PuppetMotion? taken;

    public PuppetData Data => data;

    /// <summary>Parts of the skin go before those of the default one with the same name.</summary>
    public void Dress(PuppetSkin? skin)
    {
        for (var i = 0; i < parts.Length; i++) parts[i] = [];
        if (skin is not null) Add(skin);
        if (data.Skin(PuppetData.DefaultSkin) is { } basic && basic != skin) Add(basic);
        Take(null);
    }

    /// <param name="mesh">Empty.</param>
    /// <param name="motion">None is the rest pose.</param>
    /// <param name="time">Seconds into the motion.</param>
    /// <param name="size">Size of a puppet's unit.</param>
    public void Write(Mesh mesh, PuppetMotion? motion, float time, float size)
    {
        if (motion != taken) Take(motion);
        PlaceBones(time, size);
        for (var i = 0; i < slots.Length; i++)
        {
            ref var slot = ref slots[i];
            if (slot.Parts?.At(time) is { } name && name != slot.PartName) Show(i, name);
            var color = slot.Colors?.At(time) ?? Rgba.White;
            if (slot.Texture is not { } texture || color.A <= 0) continue;
            var place = slot.Place * bones[slot.Bone].Place;
            // PERF: motions hide parts by shrinking their bone to nothing; the driver would still work on them.
            if (place.GetDeterminant() != 0) mesh.Quad(place, texture, slot.Uv, color);
        }
    }

    void Add(PuppetSkin skin)
    {
        foreach (var part in skin.parts)
            if (part.slotIndex >= 0 && !parts[part.slotIndex].Exists(x => x.name == part.name))
                parts[part.slotIndex].Add(part);
    }

    void Take(PuppetMotion? motion)
    {
        taken = motion;
        for (var i = 0; i < bones.Length; i++) bones[i] = new Bone { Parent = data.bones[i].parentIndex, At = data.bones[i].at, Angle = data.bones[i].angle };
        for (var i = 0; i < slots.Length; i++)
        {
            slots[i] = new Slot { Bone = data.slots[i].boneIndex };
            Show(i, null);
        }

        if (motion is null) return;
        foreach (var keys in motion.bones)
        {
            ref var bone = ref bones[keys.index];
            (bone.Moves, bone.Turns, bone.Scales) = (keys.move, keys.angle, keys.scale);
        }

        foreach (var keys in motion.slots) (slots[keys.index].Parts, slots[keys.index].Colors) = (keys.part, keys.color);
    }

    void Show(int index, string? name)
    {
        ref var slot = ref slots[index];
        (slot.PartName, slot.Texture) = (name, null);
        if (slot.Bone < 0 || Find(parts[index], name) is not { sprite: { } sprite } part) return;
        var scale = part.scale.AsSize;
        var picture = Place(sprite.Quad.Min * PictureUnit, 0, sprite.Quad.Size * PictureUnit);
        (slot.Texture, slot.Uv, slot.Place) = (sprite.Texture, sprite.Uv, picture * Place(part.at, part.angle, new(scale.X, scale.Y)));
    }

    static PuppetPart? Find(List<PuppetPart> choice, string? name)
    {
        foreach (var part in choice)
            if (name is null || part.name == name)
                return part;
        return null;
    }

    void PlaceBones(float time, float size)
    {
        foreach (ref var bone in bones.AsSpan())
        {
            var at = bone.At + (bone.Moves?.At(time) ?? Vector2.Zero);
            var angle = bone.Angle + (bone.Turns?.At(time).X ?? 0);
            var above = bone.Parent < 0 ? Matrix3x2.CreateScale(size) : bones[bone.Parent].Place;
            bone.Place = Place(at, angle, bone.Scales?.At(time) ?? Vector2.One) * above;
        }
    }

    static Matrix3x2 Place(Vector2 at, float angle, Vector2 scale)
    {
        var (sin, cos) = angle == 0 ? (0, 1) : MathF.SinCos(float.DegreesToRadians(angle));
        return new Matrix3x2(scale.X * cos, scale.X * sin, -scale.Y * sin, scale.Y * cos, at.X, at.Y);
    }
}
