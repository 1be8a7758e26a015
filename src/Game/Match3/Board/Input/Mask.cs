namespace Match3Engine;

/// <summary>A set of the layers 0 to 31; there are no others.</summary>
public readonly struct Mask
{
    readonly int _mask;

    public Mask(params ReadOnlySpan<int> layers)
    {
        foreach (var layer in layers) _mask |= Bit(layer);
    }

    public bool HasLayer(int layer) => (_mask & Bit(layer)) != 0;

    static int Bit(int layer) => layer is >= 0 and < 32 ? 1 << layer : 0;
}
