/*
 * Gives each renderer the same layer and order, so the first can answer for the group; the getters
 * need at least one renderer, while the setters do nothing on an empty array.
 */
namespace Match3Engine;

/// <summary>Renderers that lie side by side, all in the same order.</summary>
public sealed class ArtRootHorizontalGroup : ArtRootComponent
{
    public View[] renderers = [];

    public override string GetLayer() => renderers[0].SortLayer;

    public override void SetLayer(string layer)
    {
        foreach (var renderer in renderers) renderer.SortLayer = layer;
    }

    public override int GetOrderLayer() => renderers[0].Order;

    public override void SetOrderLayer(int layer)
    {
        foreach (var renderer in renderers) renderer.Order = layer;
    }

    protected override bool Renew() => true;
}
