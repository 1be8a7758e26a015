using Raylib_cs;

namespace Brisvale.Desktop;

/// <summary>A place on the graphics card for the triangles of one draw call.</summary>
sealed unsafe class VertexBuffer
{
    uint array, vertices, indices;
    int vertexRoom, indexRoom;

    public void Draw(ReadOnlySpan<Vertex> newVertices, ReadOnlySpan<ushort> newIndices)
    {
        if (newVertices.Length > vertexRoom || newIndices.Length > indexRoom)
            Grow(Math.Max(newVertices.Length, vertexRoom * 2), Math.Max(newIndices.Length, indexRoom * 2));
        Rlgl.EnableVertexArray(array);
        fixed (Vertex* data = newVertices) Rlgl.UpdateVertexBuffer(vertices, data, newVertices.Length * sizeof(Vertex), 0);
        fixed (ushort* data = newIndices) Rlgl.UpdateVertexBufferElements(indices, data, newIndices.Length * sizeof(ushort), 0);
        Rlgl.DrawVertexArrayElements(0, newIndices.Length, null);
        Rlgl.DisableVertexArray();
    }

    // PERF: all of it is made anew. A driver may take an array that has changed a few times for one that always does, and compile
    // each shader once more for it.
    void Grow(int vertexCount, int indexCount)
    {
        if (array != 0)
        {
            Rlgl.UnloadVertexArray(array);
            Rlgl.UnloadVertexBuffer(vertices);
            Rlgl.UnloadVertexBuffer(indices);
        }

        (vertexRoom, indexRoom) = (vertexCount, indexCount);
        array = Rlgl.LoadVertexArray();
        Rlgl.EnableVertexArray(array);
        vertices = Rlgl.LoadVertexBuffer(null, vertexCount * sizeof(Vertex), true);
        Part(0, 2, Rlgl.FLOAT, false, 0);
        Part(1, 2, Rlgl.FLOAT, false, 8);
        Part(2, 2, Rlgl.FLOAT, false, 20);
        Part(3, 4, Rlgl.UNSIGNED_BYTE, true, 16);
        Part(4, 4, Rlgl.UNSIGNED_BYTE, true, 20);
        Part(5, 4, Rlgl.UNSIGNED_BYTE, false, 24);
        indices = Rlgl.LoadVertexBufferElement(null, indexCount * sizeof(ushort), true);

        static void Part(uint index, int size, int type, bool share, int offset)
        {
            Rlgl.SetVertexAttribute(index, size, type, share, sizeof(Vertex), offset);
            Rlgl.EnableVertexAttribute(index);
        }
    }
}
