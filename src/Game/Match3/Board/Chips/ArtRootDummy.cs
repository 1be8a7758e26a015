namespace Match3Engine;

/// <summary>For a piece without pictures of its own.</summary>
public sealed class ArtRootDummy : ArtRootComponent
{
    public override string GetLayer() => Constants.DEFAULT_RENDER_LAYER;

    public override void SetLayer(string layer) { }

    public override int GetOrderLayer() => Constants.DEFAULT_RENDER_LAYER_ORDER;

    public override void SetOrderLayer(int layer) { }
}
