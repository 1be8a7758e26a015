namespace Brisvale.Engine;

/// <summary>Something that a canvas draws. Its triangles are made again only when something about them changed.</summary>
public abstract class Graphic : Behaviour, ITinted
{
    static readonly List<MeshEffect> Effects = [];
    static readonly Mesh Anew = new();

    readonly Mesh mesh = new();
    [Authored] Rgba color = Rgba.White;
    bool changed = true;

    /// <summary>Colours all of it, without making it again.</summary>
    public Rgba Color
    {
        get => color;
        set
        {
            var before = color;
            color = value;
            if (before.WithAlpha(1) != value.WithAlpha(1)) OnRecolored();
        }
    }

    /// <summary>None draws plainly.</summary>
    public Material? Material { get; set; }

    /// <summary>Whether the pointer meets it; else it goes through to what lies below.</summary>
    public bool TakesPointer { get; set; } = true;

    /// <summary>Its triangles are due to be made again.</summary>
    public readonly Signal Changed = new();

    public UiRect UiRect => (UiRect)Transform;

    /// <summary>May refuse a point inside its rectangle, measured from the pivot.</summary>
    public virtual bool Accepts(Vector2 local) => true;

    public void MarkChanged()
    {
        if (changed) return;
        changed = true;
        Changed.Raise();
    }

    /// <summary>Width and height that suit what it shows; below 0 where it has none.</summary>
    public virtual Vector2 NaturalSize => new(-1);

    /// <summary>Writes its triangles, measured from the pivot, into an empty mesh.</summary>
    protected internal abstract void Shape(Mesh mesh);

    /// <summary>What colours the triangles as they are drawn.</summary>
    internal virtual Rgba Tint => Color;

    internal Mesh Mesh
    {
        get
        {
            if (!changed) return mesh;
            changed = false;
            Make(mesh);
            return mesh;
        }
    }

    /// <summary>Whether it is drawn as it would be if it were made anew.</summary>
    internal bool IsUpToDate()
    {
        FollowLook();
        var shown = Mesh;
        Make(Anew);
        return Anew.IsLike(shown);
    }

    /// <summary>Notices what nobody tells of.</summary>
    private protected virtual void FollowLook() { }

    /// <summary>The colour changed, not only its alpha.</summary>
    private protected virtual void OnRecolored() { }

    internal virtual void Paint(Painter painter, float alpha)
    {
        FollowLook();
        var tint = Tint;
        tint.A *= alpha;
        if (tint.A > 0) painter.Add(this, Mesh, Transform.World, tint, Material);
    }

    internal override void OnSwitched(bool on)
    {
        // Nobody has told it what changed while it was off.
        if (on) MarkChanged();
        if (Transform is UiRect rect) rect.graphic = on ? this : null;
        else if (on) Log.Error($"{Name}: a {GetType().Name} needs an interface object", this);
    }

    void Make(Mesh into)
    {
        into.Clear();
        Shape(into);
        Effects.Clear();
        host.GetAll(Effects);
        foreach (var effect in Effects)
            if (effect.enabledNow)
                effect.Change(into);
    }
}
