namespace Brisvale.Engine;

/// <summary>
/// Place, turn and size of an object, and its place in the tree. x right, y up, z away from the viewer;
/// angles in degrees, applied z, then x, then y.
/// </summary>
public class Transform : Component
{
    const float ToRadians = MathF.PI / 180;

    internal readonly List<Transform> children = [];

    /// <summary>What is drawn here, for the canvas above.</summary>
    internal View? view;

    /// <summary>Woken by every change of place, turn or size.</summary>
    internal Behaviour? sleeper;

    Transform? parent;
    [Authored] Vector3 localPosition;
    [Authored] Vector3 localAngles;
    [Authored] Vector3 localScale = Vector3.One;
    [Authored] Quaternion localRotation = Quaternion.Identity;
    Matrix4x4 world = Matrix4x4.Identity;

    // While this is set, it is set for all objects below, too.
    bool stale = true;

    public Transform? Parent => parent;

    public int ChildCount => children.Count;

    public virtual Vector3 LocalPosition
    {
        get => localPosition;
        set
        {
            if (localPosition == value) return;
            localPosition = value;
            MarkMoved();
        }
    }

    public Vector3 LocalAngles
    {
        get => localAngles;
        set
        {
            if (localAngles == value) return;
            localAngles = value;
            localRotation = Quaternion.CreateFromYawPitchRoll(value.Y * ToRadians, value.X * ToRadians, value.Z * ToRadians);
            MarkMoved();
        }
    }

    public Quaternion LocalRotation
    {
        get => localRotation;
        set
        {
            if (localRotation == value) return;
            localRotation = value;
            localAngles = ToAngles(value);
            MarkMoved();
        }
    }

    public Vector3 LocalScale
    {
        get => localScale;
        set
        {
            if (localScale == value) return;
            localScale = value;
            MarkMoved();
        }
    }

    public Vector3 Position
    {
        get => World.Translation;
        set => LocalPosition = parent is null ? value : parent.ToLocal(value);
    }

    public Quaternion Rotation
    {
        get => parent is null ? localRotation : parent.Rotation * localRotation;
        set => LocalRotation = parent is null ? value : Quaternion.Inverse(parent.Rotation) * value;
    }

    public Vector3 Angles
    {
        get => parent is null || parent.Rotation.IsIdentity ? localAngles : ToAngles(Rotation);
        set
        {
            if (parent is null || parent.Rotation.IsIdentity) LocalAngles = value;
            else Rotation = Quaternion.CreateFromYawPitchRoll(value.Y * ToRadians, value.X * ToRadians, value.Z * ToRadians);
        }
    }

    public Vector3 WorldScale => parent is null ? localScale : parent.WorldScale * localScale;

    /// <summary>From local to world coordinates.</summary>
    public ref readonly Matrix4x4 World
    {
        get
        {
            if (stale) Place();
            return ref world;
        }
    }

    /// <summary>A point of the world in the coordinates of this object's children.</summary>
    public Vector3 ToLocal(Vector3 point)
    {
        ref readonly var m = ref World;
        if (IsOnlyMoved(m)) return point - m.Translation;
        return Matrix4x4.Invert(m, out var inverse) ? Vector3.Transform(point, inverse) : Vector3.Zero;
    }

    /// <summary>A point in the coordinates of this object's children, in the world.</summary>
    public Vector3 ToWorld(Vector3 point) => Vector3.Transform(point, World);

    /// <summary>Among its siblings, or among the roots of its scene.</summary>
    public int Index
    {
        get => Siblings?.IndexOf(this) ?? 0;
        set
        {
            var siblings = Siblings;
            if (siblings is null || !siblings.Remove(this)) return;
            siblings.Insert(Math.Clamp(value, 0, siblings.Count), this);
            OnTreeChanged();
        }
    }

    public void ToFront() => Index = int.MaxValue;

    public void ToBack() => Index = 0;

    public Transform? Child(int i) => i >= 0 && i < children.Count ? children[i] : null;

    /// <summary>A child by its name, or one further below: "panel/close".</summary>
    public Transform? Child(string path)
    {
        var slash = path.IndexOf('/');
        var name = slash < 0 ? path.AsSpan() : path.AsSpan(0, slash);
        foreach (var child in children)
        {
            if (!name.SequenceEqual(child.host.Name)) continue;
            return slash < 0 ? child : child.Child(path[(slash + 1)..]);
        }

        return null;
    }

    /// <param name="parent">None makes it a root of its scene.</param>
    /// <param name="keepWorld">Keeps place, turn and size in the world; else those in the parent.</param>
    public void SetParent(Transform? parent, bool keepWorld)
    {
        if (ReferenceEquals(parent, this.parent)) return;
        for (var t = parent; t is not null; t = t.parent)
            if (ReferenceEquals(t, this))
            {
                Log.Error($"{host.Name} can't become a child of its own child {parent!.host.Name}", this);
                return;
            }

        var position = Position;
        // PERF: every chip that falls gets a new parent, and nothing on the board is turned or stretched.
        if (keepWorld && IsOnlyMovedAbove(this.parent) && IsOnlyMovedAbove(parent))
        {
            Attach(parent);
            Position = position;
            Life.Moved(host);
            return;
        }

        var rotation = Rotation;
        var scale = WorldScale;
        Attach(parent);
        if (keepWorld)
        {
            Position = position;
            Rotation = rotation;
            var outer = parent?.WorldScale ?? Vector3.One;
            LocalScale = new(Ratio(scale.X, outer.X), Ratio(scale.Y, outer.Y), Ratio(scale.Z, outer.Z));
        }

        Life.Moved(host);
    }

    /// <summary>Changes the tree only: no activation, no callbacks.</summary>
    internal void Attach(Transform? newParent)
    {
        Siblings?.RemoveSame(this);
        parent?.OnTreeChanged();
        parent = newParent;
        if (newParent is not null) newParent.children.Add(this);
        else host.Scene?.roots.Add(this);
        MarkMoved();
        OnTreeChanged();
    }

    internal List<Transform>? Siblings => parent is not null ? parent.children : host.Scene?.roots;

    /// <summary>Place, turn or size changed, here or above.</summary>
    internal void MarkMoved()
    {
        sleeper?.Wake();
        if (stale) return;
        stale = true;
        foreach (var child in children) child.MarkMoved();
    }

    /// <summary>Takes an attribute of the object's element in a template; false when it has no such one.</summary>
    internal virtual bool SetAuthored(string name, string value)
    {
        switch (name)
        {
            case "position":
                LocalPosition = Values.Read<Vector3>(value);
                return true;
            case "angles":
                LocalAngles = Values.Numbers(value, 1, 3) is [var angle] ? new Vector3(0, 0, angle) : Values.Read<Vector3>(value);
                return true;
            case "scale":
                LocalScale = Values.Numbers(value, 1, 3) switch
                {
                    [var all] => new Vector3(all),
                    [var x, var y] => new Vector3(x, y, 1),
                    var three => new Vector3(three[0], three[1], three[2]),
                };
                return true;
            default:
                return false;
        }
    }

    /// <summary>A child came, went or changed its place among its siblings.</summary>
    internal virtual void OnTreeChanged() { }

    /// <summary>The object became active, or no longer is.</summary>
    internal virtual void OnSwitched() { }

    /// <summary>Only for a destroyed one: its parent may have gone with it, or not.</summary>
    internal void ForgetParent()
    {
        if (parent is { gone: true }) parent.children.Remove(this);
        parent = null;
    }

    protected override bool Renew()
    {
        (view, sleeper, stale) = (null, null, true);
        return true;
    }

    void Place()
    {
        var position = LocalPosition;
        Matrix4x4 m;
        if (localRotation.IsIdentity)
        {
            m = Matrix4x4.CreateScale(localScale);
        }
        else
        {
            m = Matrix4x4.CreateScale(localScale) * Matrix4x4.CreateFromQuaternion(localRotation);
        }

        m.Translation = position;
        world = parent is null ? m : m * parent.World;
        stale = false;
    }

    static bool IsOnlyMovedAbove(Transform? parent) => parent is null || IsOnlyMoved(parent.World);

    static bool IsOnlyMoved(in Matrix4x4 m) =>
        m.M11 == 1 && m.M22 == 1 && m.M33 == 1 && m.M12 == 0 && m.M13 == 0 && m.M21 == 0 && m.M23 == 0;

    static float Ratio(float a, float b) => b == 0 ? 0 : a / b;

    static Vector3 ToAngles(Quaternion q)
    {
        var sinX = 2 * (q.W * q.X - q.Y * q.Z);
        if (MathF.Abs(sinX) > 0.99999f)
            return new(MathF.CopySign(90, sinX), 2 * MathF.Atan2(q.Y, q.W) / ToRadians, 0);
        return new Vector3(
            MathF.Asin(sinX),
            MathF.Atan2(2 * (q.W * q.Y + q.X * q.Z), 1 - 2 * (q.X * q.X + q.Y * q.Y)),
            MathF.Atan2(2 * (q.W * q.Z + q.X * q.Y), 1 - 2 * (q.X * q.X + q.Z * q.Z))) / ToRadians;
    }
}
