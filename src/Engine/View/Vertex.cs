using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;

namespace Brisvale.Engine;

/// <summary>How the common shader reads a vertex.</summary>
public enum VertexKind : byte
{
    /// <summary>Texture times colour, plus <see cref="Vertex.Second"/> as light where the texture is.</summary>
    Picture,
    /// <summary>The texture is a distance field, 0.5 on the edge of the letter; <see cref="Vertex.Second"/> colours the outline.</summary>
    Text,
}

/// <summary>
/// The one vertex of everything drawn. In a <see cref="Mesh"/> positions are local, on the way to the screen they run from −1 to 1.
/// </summary>
// PERF: a frame writes thousands of them, so what only materials with a shader of their own need shares its place with
// what only the common shader reads.
[StructLayout(LayoutKind.Explicit)]
public struct Vertex
{
    [FieldOffset(0)] public Vector2 Position;
    [FieldOffset(8)] public Vector2 Uv;
    [FieldOffset(16)] public Ink Color;

    /// <summary>Only for materials with a shader of their own; those leave alone what follows.</summary>
    [FieldOffset(20)] public Vector2 Uv2;

    /// <summary>Light on a picture, the outline's colour of a text.</summary>
    [FieldOffset(20)] public Ink Second;
    /// <summary>Which texture of the mesh.</summary>
    [FieldOffset(24)] public byte Slot;
    [FieldOffset(25)] public VertexKind Kind;
    /// <summary>Picture: how grey, 255 is without colour. Text: how far the outline reaches out, 255 is the field's whole outer half.</summary>
    [FieldOffset(26)] public byte Amount;
    /// <summary>Picture: how much brighter, 255 is four times as bright. Text: how far the letter itself is widened, counted like the outline.</summary>
    [FieldOffset(27)] public byte Boost;

    // PERF: slot, kind, amount and boost in one read; each frame asks all of its vertices whether they are plain.
    [FieldOffset(24)] readonly uint style;

    /// <summary>A piece of a picture with a colour, and no more.</summary>
    public readonly bool IsPlain => (Second.Bits | style >> 8) == 0;

    [MethodImpl(MethodImplOptions.AggressiveInlining)]
    internal void SetPlain(Vector2 position, Vector2 uv, Ink color, byte slot)
    {
        (Position, Uv, Color) = (position, uv, color);
        Uv2 = default; // clears all that shares its place
        Slot = slot;
    }
}
