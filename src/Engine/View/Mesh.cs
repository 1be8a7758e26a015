using System.Runtime.InteropServices;

namespace Brisvale.Engine;

/// <summary>Triangles in local coordinates with their textures: what board, pictures and texts of the interface write into.</summary>
public sealed class Mesh : EngineObject
{
    Vertex[] vertices = new Vertex[4];
    ushort[] indices = new ushort[6];
    readonly List<Texture> textures = [];

    public int Count { get; private set; }
    public int IndexCount { get; private set; }

    public Span<Vertex> Vertices => vertices.AsSpan(0, Count);
    public Span<ushort> Indices => indices.AsSpan(0, IndexCount);
    public IReadOnlyList<Texture> Textures => textures;
    public ref Vertex this[int i] => ref Vertices[i];

    /// <summary>What its vertices cover.</summary>
    public Rect Area
    {
        get
        {
            if (Count == 0) return default;
            Vector2 min = vertices[0].Position, max = min;
            foreach (ref Vertex v in Vertices) (min, max) = (Vector2.Min(min, v.Position), Vector2.Max(max, v.Position));
            return Rect.Between(min, max);
        }
    }

    /// <summary>To the byte.</summary>
    internal bool IsLike(Mesh other) => MemoryMarshal.AsBytes(Vertices).SequenceEqual(MemoryMarshal.AsBytes(other.Vertices))
        && Indices.SequenceEqual(other.Indices) && CollectionsMarshal.AsSpan(textures).SequenceEqual(CollectionsMarshal.AsSpan(other.textures));

    public void Clear()
    {
        Count = IndexCount = 0;
        textures.Clear();
    }

    /// <summary>Makes room for so many quads and their textures, so that writing them allocates nothing.</summary>
    internal void Reserve(int quads)
    {
        if (vertices.Length >= quads * 4) return;
        Array.Resize(ref vertices, quads * 4);
        Array.Resize(ref indices, Math.Max(indices.Length, quads * 6));
        textures.EnsureCapacity(1);
    }

    /// <summary>The slot under which the mesh's vertices name this texture.</summary>
    public byte Use(Texture texture)
    {
        if (textures is [var first, ..] && ReferenceEquals(first, texture)) return 0;
        var slot = textures.IndexOf(texture);
        if (slot < 0)
        {
            if (textures.Count == Batch.MaxTextures) throw new InvalidOperationException($"A mesh has at most {Batch.MaxTextures} textures");
            slot = textures.Count;
            textures.Add(texture);
        }
        return (byte)slot;
    }

    /// <summary>Gives the new vertex's index.</summary>
    public int Add(in Vertex vertex)
    {
        if (Count == vertices.Length) Array.Resize(ref vertices, Count * 2);
        vertices[Count] = vertex;
        return Count++;
    }

    public void Triangle(int a, int b, int c)
    {
        if (IndexCount + 3 > indices.Length) Array.Resize(ref indices, indices.Length * 2);
        indices[IndexCount++] = (ushort)a;
        indices[IndexCount++] = (ushort)b;
        indices[IndexCount++] = (ushort)c;
    }

    /// <summary>
    /// Four corners: bottom left, top left, top right, bottom right. <paramref name="uv"/> has the texture coordinates of the
    /// lower left and the upper right one; all else comes from <paramref name="common"/>. Gives the first vertex's index.
    /// </summary>
    public int Quad(in Rect at, Vector4 uv, Vertex common)
    {
        (common.Position, common.Uv) = (at.Min, new Vector2(uv.X, uv.Y));
        var first = Add(common);
        (common.Position, common.Uv) = (new Vector2(at.X, at.YMax), new Vector2(uv.X, uv.W));
        Add(common);
        (common.Position, common.Uv) = (at.Max, new Vector2(uv.Z, uv.W));
        Add(common);
        (common.Position, common.Uv) = (new Vector2(at.XMax, at.Y), new Vector2(uv.Z, uv.Y));
        Add(common);
        Triangle(first, first + 1, first + 2);
        Triangle(first, first + 2, first + 3);
        return first;
    }

    /// <summary>A plain picture; <paramref name="place"/> leads from its corners at 0, 0 and 1, 1 into the mesh.</summary>
    internal void Quad(in Matrix3x2 place, Texture texture, Vector4 uv, Ink color)
    {
        if (Count + 4 > vertices.Length) Array.Resize(ref vertices, vertices.Length * 2);
        Vector2 corner = place.Translation, right = new(place.M11, place.M12), up = new(place.M21, place.M22);
        Painter.Put(vertices.AsSpan(Count), color, Use(texture), corner, corner + up, corner + up + right, corner + right, uv);
        Triangle(Count, Count + 1, Count + 2);
        Triangle(Count, Count + 2, Count + 3);
        Count += 4;
    }
}
