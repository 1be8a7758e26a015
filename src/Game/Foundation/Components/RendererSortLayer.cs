namespace Brisvale.Game;

/// <summary>Moves a view to another place in the drawing order.</summary>
public sealed class RendererSortLayer : Behaviour
{
    public View renderer;
    public string sortingLayerName = "Default";
    public int sortingOrder;

    protected override void OnFirstFrame() => (renderer.SortLayer, renderer.Order) = (sortingLayerName, sortingOrder);
}
