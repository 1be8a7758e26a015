/*
 * Treats a stack of renderers as one picture: the first renderer answers for the whole group, and
 * the setters pass a new layer or order on to each. OnCreate decides once whether the group is
 * usable.
 */
namespace Match3Engine;

/// <summary>Several renderers one behind the other; the first is in front. All have to lie on one layer.</summary>
public sealed class ArtRootGroup : ArtRootComponent
{
    public View[] renderers = [];

    bool _initialized;

    public override string GetLayer()
    {
        Check();
        return renderers[0].SortLayer;
    }

    public override void SetLayer(string layer)
    {
        Check();
        foreach (var renderer in renderers) renderer.SortLayer = layer;
    }

    public override int GetOrderLayer() => renderers[0].Order;

    public override void SetOrderLayer(int layer)
    {
        // With three renderers, 10 gives 10, 9 and 8, so GetOrderLayer reads back the 10.
        for (var i = 0; i < renderers.Length; i++) renderers[i].Order = layer - i;
    }

    protected override void OnCreate()
    {
        // A bad group is just logged here; GetLayer and SetLayer throw later, through Check.
        _initialized = false;
        if (renderers.Length == 0) Log.Error($"{Name} ArtRootGroup is empty!", this);
        else if (Array.Exists(renderers, x => x.SortLayer != renderers[0].SortLayer))
            Log.Error($"{Name} ArtRootGroup must have once sortingLayerName!", this);
        else _initialized = true;
    }

    protected override void OnDestroy() => renderers = [];

    void Check()
    {
        if (!_initialized) throw new InvalidOperationException($"{Name} Fail! Please check log exception!");
    }
}
