using System.Runtime.CompilerServices;

namespace Brisvale.Engine;

/// <summary>
/// Gathers the triangles of a picture in drawing order and hands them on in as few draw calls as can be. Pictures, texts,
/// particles and lines all go together, until textures run out or something brings a shader or a cut of its own.
/// </summary>
public sealed class Painter(IGraphics graphics)
{
    const int MaxVertices = ushort.MaxValue + 1;

    // PERF: without a graphics card, each pixel costs as many reads as its draw call has textures. So the first calls, which
    // bring the large pictures, get few; the later ones take all, and there never are many calls. Targets are seldom
    // drawn into, so they always get few, and need fewer shaders.
    public const int FewTextures = 2;
    const int CallsWithFew = 7;

    // PERF: a call with this many vertices takes no further texture: they would all pay for the larger shader, for the
    // sake of the few letters that follow them.
    const int LongRun = 1024;

    // PERF: pinned and reused, so that a frame allocates nothing and the driver reads straight from here.
    Vertex[] vertices = GC.AllocateUninitializedArray<Vertex>(8192, pinned: true);
    ushort[] indices = GC.AllocateUninitializedArray<ushort>(12288, pinned: true);
    int vertexCount, indexCount;

    readonly int[] slots = new int[Batch.MaxTextures];
    readonly byte[] slotOf = new byte[Batch.MaxTextures];
    int slotCount;
    bool isAlone, isTarget;

    // PERF: neighbours mostly share their texture, which spares looking for its slot.
    Texture? lastTexture;
    int lastSlot;

    Material? special;
    Rect? cut;
    readonly Stack<Rect?> cuts = new();
    Vector2 size;
    Matrix4x4 projection = Matrix4x4.Identity;

    /// <summary>Leads from the world to the target, whose sides are at −1 and 1.</summary>
    public ref readonly Matrix4x4 Projection => ref projection;

    /// <summary>Size of a world unit on the target, along its sides.</summary>
    internal Vector2 Unit => new(
        new Vector3(Projection.M11, Projection.M21, Projection.M31).Length(),
        new Vector3(Projection.M12, Projection.M22, Projection.M32).Length());

    /// <summary>Who was drawn since <see cref="Begin"/>, from back to front; written down for those who set a list.</summary>
    public List<EngineObject>? Drawn { get; set; }

    /// <summary>Draw calls since <see cref="Begin"/>.</summary>
    public int Calls { get; private set; }

    public void Begin(int target, Vector2 pixels, Rgba? clear)
    {
        (size, isTarget) = (pixels, target != 0);
        Drawn?.Clear();
        Calls = 0;
        graphics.Begin(target, clear);
    }

    public void End()
    {
        Flush();
        graphics.End();
    }

    /// <summary>All that follows is seen in this way.</summary>
    public void Look(in Matrix4x4 through)
    {
        // PERF: a whole town would else pay for the textures and letters of the interface over it.
        if (slotCount > FewTextures) Flush();
        projection = through;
    }

    /// <summary>Draws a mesh; <paramref name="place"/> leads from its coordinates to the world, <paramref name="tint"/> colours all of it.</summary>
    public void Add(EngineObject owner, Mesh mesh, in Matrix4x4 place, Rgba tint, Material? material = null)
    {
        if (mesh.IndexCount == 0) return;
        Prepare(owner, mesh.Count, mesh.IndexCount, material);
        if (!FindSlots(mesh.Textures))
        {
            Flush();
            FindSlots(mesh.Textures);
        }

        foreach (var index in mesh.Indices) indices[indexCount++] = (ushort)(vertexCount + index);

        Matrix4x4 way = place * Projection;
        var look = new Look(tint, material);
        Span<Vertex> to = vertices.AsSpan(vertexCount, mesh.Count);
        mesh.Vertices.CopyTo(to);
        if (special != null) SetSecond(to, mesh, place);
        foreach (ref Vertex v in to)
        {
            v.Position = new Vector2(v.Position.X * way.M11 + v.Position.Y * way.M21 + way.M41, v.Position.X * way.M12 + v.Position.Y * way.M22 + way.M42);
            if (special != null)
            {
                look.GiveTint(ref v);
                continue;
            }

            v.Slot = slotOf[v.Slot];
            if (!look.IsPlain) look.Give(ref v);
        }
        vertexCount += mesh.Count;
    }

    /// <summary>Some shaders ask where in its picture, or in the world, a point lies.</summary>
    void SetSecond(Span<Vertex> vertices, Mesh mesh, in Matrix4x4 place)
    {
        if (special!.Shader == "mask")
        {
            foreach (ref Vertex v in vertices) v.Uv2 = Vector2.Transform(v.Position, place);
        }
        else if (special.Shader == "shine")
        {
            Rect area = mesh.Area;
            foreach (ref Vertex v in vertices) v.Uv2 = (v.Position - area.Min) / area.Size;
        }
    }

    /// <summary>Whether a rectangle with these corners on the target can't be seen.</summary>
    internal static bool IsOutside(Vector2 a, Vector2 b, Vector2 c, Vector2 d)
    {
        // PERF: the native ones are a single instruction; they only differ for what is no number.
        Vector2 min = Vector2.MinNative(Vector2.MinNative(a, b), Vector2.MinNative(c, d));
        Vector2 max = Vector2.MaxNative(Vector2.MaxNative(a, b), Vector2.MaxNative(c, d));
        return max.X < -1 || max.Y < -1 || min.X > 1 || min.Y > 1;
    }

    /// <summary>
    /// Room for the vertices of some rectangles of one texture, each with the corners bottom left, top left, top right, bottom right.
    /// The caller fills in all of each vertex, with positions on the target.
    /// </summary>
    internal Span<Vertex> Quads(EngineObject owner, int count, Texture texture, Material? material, out byte slot)
    {
        Prepare(owner, count * 4, count * 6, material);
        if (!ReferenceEquals(texture, lastTexture))
        {
            lastSlot = FindSlot(texture, 0);
            if (lastSlot < 0)
            {
                Flush();
                lastSlot = FindSlot(texture, 0);
            }
            lastTexture = texture;
        }
        slot = (byte)lastSlot;

        Span<ushort> next = indices.AsSpan(indexCount, count * 6);
        for (int i = 0, v = vertexCount; i < next.Length; i += 6, v += 4)
        {
            next[i] = next[i + 3] = (ushort)v;
            next[i + 1] = (ushort)(v + 1);
            next[i + 2] = next[i + 4] = (ushort)(v + 2);
            next[i + 5] = (ushort)(v + 3);
        }
        indexCount += count * 6;
        vertexCount += count * 4;
        return vertices.AsSpan(vertexCount - count * 4, count * 4);
    }

    /// <summary>Writes one rectangle of a plain picture: bottom left, top left, top right, bottom right.</summary>
    // PERF: inlined, and each field goes straight to its place. The copy of a vertex that was just put together would wait
    // until all that was written before has arrived in memory.
    [MethodImpl(MethodImplOptions.AggressiveInlining)]
    internal static void Put(Span<Vertex> to, Ink color, byte slot, Vector2 a, Vector2 b, Vector2 c, Vector2 d, Vector4 uv)
    {
        to = to[..4];
        to[0].SetPlain(a, new Vector2(uv.X, uv.Y), color, slot);
        to[1].SetPlain(b, new Vector2(uv.X, uv.W), color, slot);
        to[2].SetPlain(c, new Vector2(uv.Z, uv.W), color, slot);
        to[3].SetPlain(d, new Vector2(uv.Z, uv.Y), color, slot);
    }

    /// <summary>Until <see cref="PopCut"/>, what lies outside of this rectangle of the world isn't drawn. A cut within a cut leaves what both leave.</summary>
    public void PushCut(in Rect world)
    {
        Vector2 a = ToPixels(world.Min), b = ToPixels(world.Max);
        Rect inner = Rect.Between(Vector2.Min(a, b), Vector2.Max(a, b));
        cuts.Push(cut);
        ChangeCut(cut is { } outer ? outer.Common(inner) : inner);
    }

    public void PopCut() => ChangeCut(cuts.Pop());

    void ChangeCut(Rect? next)
    {
        if (next != cut) Flush();
        cut = next;
    }

    Vector2 ToPixels(Vector2 world) => (Vector2.Transform(world, Projection) + Vector2.One) / 2 * size;

    void Prepare(EngineObject owner, int moreVertices, int moreIndices, Material? material)
    {
        Drawn?.Add(owner);
        Material? own = material == null || material.Shader == Material.Common ? null : material;
        if (!ReferenceEquals(own, special) || vertexCount + moreVertices > MaxVertices) Flush();
        special = own;

        if (vertexCount + moreVertices > vertices.Length) Grow(ref vertices, vertexCount, moreVertices);
        if (indexCount + moreIndices > indices.Length) Grow(ref indices, indexCount, moreIndices);
    }

    static void Grow<T>(ref T[] array, int used, int more)
    {
        var larger = GC.AllocateUninitializedArray<T>(Math.Max(array.Length * 2, used + more), pinned: true);
        array.AsSpan(0, used).CopyTo(larger);
        array = larger;
    }

    bool FindSlots(IReadOnlyList<Texture> textures)
    {
        for (var i = 0; i < textures.Count; i++)
        {
            var slot = FindSlot(textures[i], i);
            if (slot < 0) return false;
            slotOf[i] = (byte)slot;
        }
        return true;
    }

    /// <param name="texture">The texture to draw with.</param>
    /// <param name="own">Its slot in the mesh; shaders other than the common one read it there.</param>
    /// <returns>Below 0 when the draw call under way can't take it.</returns>
    int FindSlot(Texture texture, int own)
    {
        var id = texture.IdOn(graphics);
        var slot = slots.AsSpan(0, slotCount).IndexOf(id);
        if (special is not null && (slot >= 0 ? slot : slotCount) != own) return -1;
        if (slot >= 0) return slot;
        var hasEnough = slotCount >= FewTextures || vertexCount >= LongRun;
        if (slotCount == slots.Length || indexCount > 0 && (hasEnough && (Calls < CallsWithFew || isTarget) || isAlone || texture.IsDrawnAlone)) return -1;
        isAlone = texture.IsDrawnAlone;
        slots[slotCount] = id;
        return slotCount++;
    }

    void Flush()
    {
        if (indexCount > 0)
        {
            graphics.Draw(new Batch
            {
                Vertices = vertices.AsSpan(0, vertexCount),
                Indices = indices.AsSpan(0, indexCount),
                Textures = slots.AsSpan(0, slotCount),
                Material = special,
                Cut = cut,
            });
            Calls++;
        }
        vertexCount = indexCount = slotCount = 0;
        lastTexture = null;
    }
}
