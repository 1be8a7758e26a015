namespace Brisvale.Engine;

/// <summary>
/// Something that cameras draw: a picture, a cloud of particles, a whole canvas of the interface.
/// From back to front: sorting layer, bias, order, distance from the camera, age.
/// </summary>
public abstract class View : Behaviour, ITinted
{
    internal int listed = -1;
    string sortLayer = SortLayers.Default;
    int layer;
    bool ownsMaterial;

    /// <summary>The canvas that it lies on. Without a camera, that canvas draws it among its own objects.</summary>
    Canvas? ground;
    Rgba color = Rgba.White;

    /// <summary>The colour as vertices carry it.</summary>
    internal Ink Ink { get; private set; } = Ink.White;

    [Authored]
    public string SortLayer
    {
        get => sortLayer;
        set => (sortLayer, layer) = (value, SortLayers.Id(value));
    }

    public int Order { get; set; }

    /// <summary>Sorts before <see cref="Order"/>; only templates set it.</summary>
    public int Bias { get; set; }

    [Authored]
    public Rgba Color
    {
        get => color;
        set => (color, Ink) = (value, value);
    }

    /// <summary>Shared with all who use it. None draws plainly.</summary>
    public Material? Material { get; set; }

    /// <summary>A copy of the material that only this view uses; the same one from then on.</summary>
    public Material OwnMaterial()
    {
        if (!ownsMaterial || Material == null) Material = Material == null ? new Material() : Material.Copy();
        ownsMaterial = true;
        return Material;
    }

    /// <summary>What it covers in the world.</summary>
    public virtual Box Bounds
    {
        get
        {
            Rect area = Area;
            Span<Vector3> corners =
            [
                Transform.ToWorld(new Vector3(area.Min, 0)), Transform.ToWorld(new Vector3(area.XMax, area.Y, 0)),
                Transform.ToWorld(new Vector3(area.Max, 0)), Transform.ToWorld(new Vector3(area.X, area.YMax, 0)),
            ];
            return Box.Around(corners);
        }
    }

    /// <summary>Whether it lies in the picture of an enabled camera; also right without a window.</summary>
    public bool WasVisible => enabledNow && !IsDoomed && App.Current.Views.IsInPicture(this);

    /// <summary>What it covers in its own coordinates.</summary>
    internal abstract Rect Area { get; }

    internal abstract void Paint(Painter painter);

    internal virtual bool IsSeenBy(Camera camera) =>
        ground is not { IsOverAll: true } && ReferenceEquals(host.Scene, camera.host.Scene) && (camera.Sees.Length == 0 || camera.SeesLayer(host.Layer));

    internal override void OnSwitched(bool on)
    {
        ground = on ? host.FindUp<Canvas>() : null;
        if (on && ground is null) return;
        Transform.view = on ? this : null;
    }

    private protected void ForgetMaterial() => ownsMaterial = false;

    /// <summary>Drawn after all cameras, over everything.</summary>
    internal virtual bool IsOverAll => false;

    /// <summary>Layer, bias and order in one number.</summary>
    internal long Rank => (long)layer << 48 | (long)(ushort)(Bias + 0x8000) << 32 | (uint)(Order ^ int.MinValue);

    protected internal override void OnEnable() => App.Current.Views.Add(this);

    protected internal override void OnDisable() => App.Current.Views.Remove(this);
}
