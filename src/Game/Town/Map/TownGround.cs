using System.IO;

namespace Brisvale.Game;

/// <summary>Lays the valley's ground: ready triangles in pieces, under everything else.</summary>
static class TownGround
{
    const int LowestOrder = -1000;

    public static void Lay(Transform parent, NearViews near)
    {
        if (ResourceManager.GetResource<TextAsset>("Town/ground") is not { } file) return;
        // The file counts in canvas units, in which the ground's depth is halved.
        var ground = new SceneObject("ground", parent).Transform;
        ground.LocalAngles = new Vector3(90, 0, 0);
        ground.LocalScale = new Vector3(1, 2, 1) / TownSpace.Unit;

        using var reader = new BinaryReader(new MemoryStream(file.Bytes));
        for (int pieces = reader.ReadUInt16(); pieces > 0; pieces--)
        {
            var texture = Assets.Load<Texture>(reader.ReadString())!;
            texture.Repeats = true;
            var view = new SceneObject("piece", ground).Add<MeshView>();
            view.Order = LowestOrder + reader.ReadUInt16();
            view.Mesh = ReadMesh(reader, texture);
            var area = view.Mesh.Area;
            view.Extent = area;
            near.Add(view, Rect.Between(area.Min / TownSpace.Unit, area.Max / TownSpace.Unit));
        }
    }

    static Mesh ReadMesh(BinaryReader reader, Texture texture)
    {
        int vertices = reader.ReadUInt16(), indices = reader.ReadUInt16();
        var mesh = new Mesh();
        mesh.Use(texture);
        for (var i = 0; i < vertices; i++)
        {
            mesh.Add(new Vertex
            {
                Position = new Vector2(reader.ReadSingle(), reader.ReadSingle()),
                Uv = new Vector2(reader.ReadSingle(), reader.ReadSingle()),
                Color = new Ink(reader.ReadByte(), reader.ReadByte(), reader.ReadByte(), reader.ReadByte()),
            });
        }

        for (var i = 0; i < indices; i += 3) mesh.Triangle(reader.ReadUInt16(), reader.ReadUInt16(), reader.ReadUInt16());
        return mesh;
    }
}
