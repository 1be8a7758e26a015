namespace Brisvale.Engine;

/// <summary>One draw call.</summary>
public readonly ref struct Batch
{
    /// <summary>Textures that one draw call can use.</summary>
    public const int MaxTextures = 8;

    public ReadOnlySpan<Vertex> Vertices { get; init; }
    public ReadOnlySpan<ushort> Indices { get; init; }
    /// <summary>Numbers of the textures, by slot.</summary>
    public ReadOnlySpan<int> Textures { get; init; }
    /// <summary>Only where the common shader doesn't serve.</summary>
    public Material? Material { get; init; }
    /// <summary>Pixels of the target outside of it stay as they are; none cuts nothing.</summary>
    public Rect? Cut { get; init; }
}
