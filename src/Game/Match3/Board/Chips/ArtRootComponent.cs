namespace Match3Engine;

/// <summary>Reads and sets where a piece's pictures are drawn, be it one renderer or several.</summary>
public abstract class ArtRootComponent : Behaviour
{
    public abstract string GetLayer();

    public abstract void SetLayer(string layer);

    public abstract int GetOrderLayer();

    public abstract void SetOrderLayer(int layer);
}
