namespace Brisvale.Engine;

/// <summary>Puts the pictures of a puppet where its motion has them.</summary>
sealed class PuppetPose(PuppetData data)
{
    readonly Matrix3x2[] bones = new Matrix3x2[data.bones.Count];

    /// <summary>What each slot can show; the first one is shown when nothing else is asked for.</summary>
    readonly List<PuppetPart>[] parts = new List<PuppetPart>[data.slots.Count];

    readonly PuppetMotion.BoneKeys?[] moves = new PuppetMotion.BoneKeys?[data.bones.Count];
    readonly PuppetMotion.SlotKeys?[] looks = new PuppetMotion.SlotKeys?[data.slots.Count];

    public PuppetData Data => data;

    /// <summary>Parts of the skin go before those of the default one with the same name.</summary>
    public void Dress(PuppetSkin? skin)
    {
        for (var i = 0; i < parts.Length; i++) parts[i] = [];
        if (skin is not null) Add(skin);
        if (data.Skin(PuppetData.DefaultSkin) is { } basic && basic != skin) Add(basic);
    }

    /// <param name="mesh">Empty.</param>
    /// <param name="motion">None is the rest pose.</param>
    /// <param name="time">Seconds into the motion.</param>
    /// <param name="size">Size of a puppet's unit.</param>
    public void Write(Mesh mesh, PuppetMotion? motion, float time, float size)
    {
        Array.Clear(moves);
        Array.Clear(looks);
        if (motion is not null)
        {
            foreach (var keys in motion.bones) moves[keys.index] = keys;
            foreach (var keys in motion.slots) looks[keys.index] = keys;
        }

        PlaceBones(time, size);
        for (var i = 0; i < parts.Length; i++)
            if (Shown(i, time) is { sprite: { } sprite } part)
                Draw(mesh, sprite, Place(part) * bones[data.slots[i].boneIndex], looks[i]?.color?.At(time) ?? Rgba.White);
    }

    void Add(PuppetSkin skin)
    {
        foreach (var part in skin.parts)
            if (part.slotIndex >= 0 && !parts[part.slotIndex].Exists(x => x.name == part.name))
                parts[part.slotIndex].Add(part);
    }

    void PlaceBones(float time, float size)
    {
        for (var i = 0; i < bones.Length; i++)
        {
            var bone = data.bones[i];
            var keys = moves[i];
            var at = bone.at + (keys?.move?.At(time) ?? Vector2.Zero);
            var angle = bone.angle + (keys?.angle?.At(time).X ?? 0);
            var scale = keys?.scale?.At(time) ?? Vector2.One;
            var above = bone.parentIndex < 0 ? Matrix3x2.CreateScale(size) : bones[bone.parentIndex];
            bones[i] = Place(at, angle, scale) * above;
        }
    }

    PuppetPart? Shown(int slot, float time)
    {
        var choice = parts[slot];
        if (choice.Count == 0 || data.slots[slot].boneIndex < 0) return null;
        if (looks[slot]?.part is not { } keys) return choice[0];
        var name = keys.At(time);
        foreach (var part in choice)
            if (part.name == name)
                return part;
        return null;
    }

    static Matrix3x2 Place(PuppetPart part)
    {
        var scale = part.scale.AsSize;
        return Place(part.at, part.angle, new(scale.X, scale.Y));
    }

    static Matrix3x2 Place(Vector2 at, float angle, Vector2 scale)
    {
        var m = Matrix3x2.CreateScale(scale);
        if (angle != 0) m *= Matrix3x2.CreateRotation(angle * MathF.PI / 180);
        m.Translation = at;
        return m;
    }

    static void Draw(Mesh mesh, Sprite sprite, in Matrix3x2 place, Rgba color)
    {
        if (color.A <= 0) return;
        var first = mesh.Quad(sprite.Quad, sprite.Uv, new Vertex { Color = color, Slot = mesh.Use(sprite.Texture) });
        // A picture has 100 of the puppet's units where it has one unit of the world.
        for (var i = first; i < first + 4; i++) mesh[i].Position = Vector2.Transform(mesh[i].Position * 100, place);
    }
}
