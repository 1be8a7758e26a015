using Raylib_cs;

namespace Brisvale.Desktop;

/// <summary>A place on the graphics card for the triangles of one draw call.</summary>
sealed unsafe class VertexBuffer
{
    readonly uint array = Rlgl.LoadVertexArray();
    uint vertices, indices;
    int vertexRoom, indexRoom;

    public void Draw(ReadOnlySpan<Vertex> newVertices, ReadOnlySpan<ushort> newIndices)
    {
        Rlgl.EnableVertexArray(array);
        if (newVertices.Length > vertexRoom) MakeVertices(Math.Max(newVertices.Length, vertexRoom * 2));
        if (newIndices.Length > indexRoom) MakeIndices(Math.Max(newIndices.Length, indexRoom * 2));

        fixed (Vertex* data = newVertices) Rlgl.UpdateVertexBuffer(vertices, data, newVertices.Length * sizeof(Vertex), 0);
        fixed (ushort* data = newIndices) Rlgl.UpdateVertexBufferElements(indices, data, newIndices.Length * sizeof(ushort), 0);
        Rlgl.DrawVertexArrayElements(0, newIndices.Length, null);
        Rlgl.DisableVertexArray();
    }

    void MakeVertices(int count)
    {
        if (vertices != 0) Rlgl.UnloadVertexBuffer(vertices);
        vertexRoom = count;
        vertices = Rlgl.LoadVertexBuffer(null, count * sizeof(Vertex), true);
        Part(0, 2, Rlgl.FLOAT, false, 0);
        Part(1, 2, Rlgl.FLOAT, false, 8);
        Part(2, 2, Rlgl.FLOAT, false, 20);
        Part(3, 4, Rlgl.UNSIGNED_BYTE, true, 16);
        Part(4, 4, Rlgl.UNSIGNED_BYTE, true, 20);
        Part(5, 4, Rlgl.UNSIGNED_BYTE, false, 24);

        static void Part(uint index, int size, int type, bool share, int offset)
        {
            Rlgl.SetVertexAttribute(index, size, type, share, sizeof(Vertex), offset);
            Rlgl.EnableVertexAttribute(index);
        }
    }

    void MakeIndices(int count)
    {
        if (indices != 0) Rlgl.UnloadVertexBuffer(indices);
        indexRoom = count;
        indices = Rlgl.LoadVertexBufferElement(null, count * sizeof(ushort), true);
    }
}
