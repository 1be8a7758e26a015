using System.Runtime.CompilerServices;

namespace Brisvale.Engine;

public enum Blend
{
    Normal,
    /// <summary>Brightens what lies below.</summary>
    Add,
}

public enum Space
{
    World,
    /// <summary>Particles go along with their object.</summary>
    Local,
}

/// <summary>A cloud of small pictures that come, fly and fade.</summary>
public sealed class Particles : View
{
    const int Shades = 32;
    const float Frame = 1 / 60f;
    const int MostSteps = 120;
    const float ToRadians = MathF.PI / 180;

    static readonly Sprite Plain = Sprite.Of(Texture.White);
    static readonly List<Particles> Family = [];

    // PERF: how size and colour change over a life, worked out once.
    readonly float[] sizes = new float[Shades + 1];
    readonly Ink[] colors = new Ink[Shades + 1];
    bool baked;
    Rgba bakedColor;

    [Authored] Spread life = 1;
    Particle[] particles = [];
    int count;
    float time, owed;
    int nextBurst;
    bool begun;
    bool emitting;
    float longestLife;

    // PERF: nobody needs to know where they fly until somebody looks; without a window that is never.
    float unseen;

    /// <summary>Seconds of emission in one run; pools return an effect by it.</summary>
    public float Duration { get; set; } = 1;
    public bool Loop { get; set; }
    public List<Burst> Bursts { get; } = [];
    /// <summary>Particles a second, beside the bursts.</summary>
    public float Rate { get; set; }
    /// <summary>The most that live at a time.</summary>
    public int Max { get; set; } = 100;
    /// <summary>Away from the middle of the shape.</summary>
    public Spread Speed { get; set; }
    /// <summary>The picture's longer side in world units.</summary>
    public Spread Size { get; set; } = 1;
    public Spread Angle { get; set; }
    public Spread Spin { get; set; }
    public EmitShape Shape { get; set; }
    /// <summary>Pulls down when positive, units a second each second.</summary>
    public float Gravity { get; set; }
    public Curve? SizeOver { get; set; }
    public Gradient? ColorOver { get; set; }
    public Sprite? Sprite { get; set; }
    public Blend Blend { get; set; }
    public Space Space { get; set; }
    /// <summary>Plays when first enabled.</summary>
    public bool Auto { get; set; }

    public bool Emitting
    {
        get
        {
            CatchUp();
            return emitting;
        }
        set
        {
            CatchUp();
            emitting = value;
            if (value) Rest(false);
        }
    }

    public bool Playing => Emitting || count > 0;

    /// <summary>The longest life of a particle, in seconds.</summary>
    public float Life => life.Max;

    public int Count
    {
        get
        {
            CatchUp();
            return count;
        }
    }

    /// <summary>Begins a run, here and in all Particles below.</summary>
    public void Play() => ForAll(static p => p.Begin());

    /// <summary>Ends the emission, here and in all Particles below; what flies fades out.</summary>
    public void Stop() => ForAll(static p => p.StopEmitting());

    public void Emit(int n)
    {
        CatchUp();
        AddNew(n);
    }

    /// <summary>Adds this one; none when there are as many as may be.</summary>
    public void Emit(in Particle p)
    {
        CatchUp();
        Add(p);
    }

    void Add(in Particle p)
    {
        if (count >= Max) return;
        longestLife = Math.Max(longestLife, p.Life - p.Age);
        if (count == particles.Length) Array.Resize(ref particles, Math.Min(Math.Max(count * 2, 8), Max));
        particles[count++] = p;
        Rest(false);
    }

    /// <summary>These in place of all others.</summary>
    public void SetAll(ReadOnlySpan<Particle> all)
    {
        if (all.Length > particles.Length) particles = new Particle[all.Length];
        all.CopyTo(particles);
        count = all.Length;
        unseen = 0;
        foreach (ref readonly Particle p in all) longestLife = Math.Max(longestLife, p.Life - p.Age);
        if (count > 0) Rest(false);
    }

    protected internal override void OnEnable()
    {
        base.OnEnable();
        if (Auto && !begun) Begin();
        begun = true;
    }

    protected internal override void OnDisable()
    {
        base.OnDisable();
        emitting = false;
        (count, unseen) = (0, 0);
    }

    void ForAll(Action<Particles> act)
    {
        var first = Family.Count;
        host.FindAll(Family);
        for (var i = first; i < Family.Count; i++) act(Family[i]);
        Family.RemoveRange(first, Family.Count - first);
    }

    void StopEmitting()
    {
        // One whose time is over ends by itself as soon as somebody looks.
        if (emitting && (Loop || time + unseen < Duration)) Emitting = false;
    }

    void Begin()
    {
        CatchUp();
        (time, owed, nextBurst) = (0, 0, 0);
        emitting = true;
        longestLife = Math.Max(longestLife, life.Max);
        Rest(false);
    }

    internal override void OnAdvance()
    {
        unseen += Clock.Delta;
        if (unseen <= longestLife + (emitting ? Duration : 0)) return;
        // By now all that were there are gone, seen or not.
        (count, unseen) = (0, 0);
        emitting &= Loop;
        if (!emitting) End();
    }

    void CatchUp()
    {
        if (unseen <= 0) return;
        var steps = Math.Clamp((int)MathF.Round(unseen / Frame), 1, MostSteps);
        var step = unseen / steps;
        unseen = 0;
        for (; steps > 0 && (emitting || count > 0); steps--)
        {
            Fly(step);
            if (emitting) Run(step);
        }

        if (!emitting && count == 0) End();
    }

    void End()
    {
        longestLife = 0;
        Rest(true);
    }

    void Fly(float dt)
    {
        // PERF: a whole vector; one that is read right after a part of it was written has to wait.
        var fall = new Vector3(0, Gravity * dt, 0);
        for (var i = 0; i < count; i++)
        {
            ref Particle p = ref particles[i];
            p.Age += dt;
            if (p.Age >= p.Life)
            {
                p = particles[--count];
                i--;
                continue;
            }
            p.Velocity -= fall;
            p.Position += p.Velocity * dt;
            p.Angles.Z += p.Spin * dt;
        }
    }

    void Run(float dt)
    {
        EmitDue();
        time += dt;
        owed += Rate * dt;
        var n = (int)owed;
        owed -= n;
        AddNew(n);
        EmitDue();
        if (time < Duration) return;

        if (Loop) (time, nextBurst) = (time % Math.Max(Duration, dt), 0);
        else emitting = false;
    }

    void EmitDue()
    {
        for (; nextBurst < Bursts.Count && Bursts[nextBurst].Time <= time; nextBurst++) AddNew(Bursts[nextBurst].Count);
    }

    void AddNew(int n)
    {
        for (; n > 0; n--) Add(Make());
    }

    Particle Make()
    {
        RandSource chance = Rand.Looks;
        var (point, way) = Shape.Pick(chance);
        var position = new Vector3(point, 0);
        var velocity = new Vector3(way * Speed.Pick(chance), 0);
        if (Space == Space.World)
        {
            position = Transform.ToWorld(position);
            if (!Transform.Rotation.IsIdentity) velocity = Vector3.Transform(velocity, Transform.Rotation);
        }
        return new Particle
        {
            Position = position,
            Velocity = velocity,
            Angles = new Vector3(0, 0, Angle.Pick(chance)),
            Spin = Spin.Pick(chance),
            Size = new Vector3(Size.Pick(chance)),
            Color = Ink.White,
            Life = life.Pick(chance),
        };
    }

    public override Box Bounds
    {
        get
        {
            CatchUp();
            if (count == 0) return new Box(Transform.Position, Transform.Position);
            var box = new Box(new Vector3(float.MaxValue), new Vector3(float.MinValue));
            foreach (ref Particle p in particles.AsSpan(0, count))
                box = new Box(Vector3.Min(box.Min, p.Position - p.Size / 2), Vector3.Max(box.Max, p.Position + p.Size / 2));
            if (Space == Space.World) return box;
            return Box.Around([Transform.ToWorld(box.Min), Transform.ToWorld(box.Max)]);
        }
    }

    internal override Rect Area => default;

    // PERF: every building keeps its dust for the next change; clouds that have ended needn't be sorted.
    internal override bool IsSeenBy(Camera camera) => Playing && base.IsSeenBy(camera);

    internal override void Paint(Painter painter)
    {
        CatchUp();
        if (count == 0 || Color.A <= 0) return;
        Sprite sprite = Sprite == null ? Plain : Sprite;
        if (!baked || bakedColor != Color) Bake();

        Axes axes = Space == Space.World ? new Axes(painter.Projection) : new Axes(Transform.World, painter.Projection);
        // The quad of a picture whose longer side is 1.
        var scale = sprite.PixelsPerUnit / Math.Max(sprite.Size.X, sprite.Size.Y);
        Vector2 min = sprite.Quad.Min * scale, max = sprite.Quad.Max * scale;
        Vector4 uv = sprite.Uv;

        Span<Vertex> to = painter.Quads(this, count, sprite.Texture, Material, out var slot);
        foreach (ref Particle p in particles.AsSpan(0, count))
        {
            var shade = p.Age / p.Life * Shades;
            var step = Math.Min((int)shade, Shades - 1);
            var size = sizes[step] + (sizes[step + 1] - sizes[step]) * (shade - step);
            Ink color = p.Color.IsWhite ? colors[step] : colors[step] * p.Color;

            var (x, y) = Turn(axes, p.Angles);
            x *= p.Size.X * size;
            y *= p.Size.Y * size;
            Vector2 at = axes.Place(p.Position), left = min.X * x, right = max.X * x, low = at + min.Y * y, high = at + max.Y * y;
            Painter.Put(to, color, slot, low + left, high + left, high + right, low + right, uv);
            to = to[4..];
        }
    }

    /// <summary>Where one unit to the right and one up lead in a picture that is turned so.</summary>
    [MethodImpl(MethodImplOptions.AggressiveInlining)]
    static (Vector2 Right, Vector2 Up) Turn(in Axes axes, in Vector3 angles)
    {
        if (angles.X != 0 || angles.Y != 0) return Tilt(axes, angles * ToRadians);
        if (angles.Z == 0) return (axes.X, axes.Y);
        var (sin, cos) = MathF.SinCos(angles.Z * ToRadians);
        return (cos * axes.X + sin * axes.Y, cos * axes.Y - sin * axes.X);
    }

    static (Vector2 Right, Vector2 Up) Tilt(in Axes axes, Vector3 radians)
    {
        var turn = Quaternion.CreateFromYawPitchRoll(radians.Y, radians.X, radians.Z);
        Vector3 a = Vector3.Transform(Vector3.UnitX, turn), b = Vector3.Transform(Vector3.UnitY, turn);
        return (a.X * axes.X + a.Y * axes.Y + a.Z * axes.Z, b.X * axes.X + b.Y * axes.Y + b.Z * axes.Z);
    }

    void Bake()
    {
        for (var i = 0; i <= Shades; i++)
        {
            var t = i / (float)Shades;
            sizes[i] = SizeOver == null ? 1 : SizeOver.At(t);
            Ink ink = ColorOver == null ? Color : ColorOver.At(t) * Color;
            colors[i] = Blend == Blend.Add ? ink.Glowing : ink;
        }
        (baked, bakedColor) = (true, Color);
    }
}
