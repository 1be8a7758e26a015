using System.IO;

namespace Brisvale.Game;

/// <summary>
/// The valley's ground: thousands of triangles in many layers, none of which ever changes. So what is in view is drawn into one
/// picture, with a rim to move in, and each frame shows only that.
/// </summary>
public sealed class TownGround : Behaviour
{
    /// <summary>Pixels on every side of the view, at least.</summary>
    const int Rim = 96;

    /// <summary>By this share the picture may be stretched while the view zooms in.</summary>
    const float MostStretch = 1.2f;

    // Set by the template.
    public Camera camera;
    public SpriteView picture;

    /// <summary>From the lowest layer up; the rectangles are in the file's canvas units.</summary>
    List<(Mesh Mesh, Rect Extent)>? pieces;

    // PERF: they are only drawn while the view moves, and would else have to come back in the first frame of a move.
    readonly PictureStock textures = new();

    readonly Mesh cut = new();

    /// <summary>For each vertex of the piece that is being cut, its number in what is left.</summary>
    int[] numbers = [];

    RenderTarget? target;
    Rect lastSeen, drawnFor, covered;

    // Made after the camera, so that this comes after its move.
    protected override void OnLateTick()
    {
        if (App.Current.Platform.IsQuiet) return;
        var seen = TownSpace.SeenBy(camera);
        var isAtRest = seen == lastSeen;
        lastSeen = seen;
        var size = RenderTarget.Fit(Device.ScreenSize + new Vector2(2 * Rim));
        if (target == null || target.Width != (int)size.X || target.Height != (int)size.Y) MakeTarget(size);
        // At rest it is drawn once more, pixel on pixel: in between it is a little soft.
        else if (isAtRest ? seen == drawnFor : Covers(seen)) return;
        Draw(seen, target!);
    }

    protected override void OnDisable()
    {
        if (target != null) target.Free();
        (target, picture.Sprite) = (null, null);
        textures.Clear();
    }

    static List<(Mesh, Rect)> ReadPieces()
    {
        if (ResourceManager.GetResource<TextAsset>("Town/ground") is not { } file) return [];
        using var reader = new BinaryReader(new MemoryStream(file.Bytes));
        var layers = new SortedList<(int Order, int Number), (Mesh, Rect)>();
        for (int count = reader.ReadUInt16(); layers.Count < count;)
        {
            var texture = ResourceManager.GetGroundTexture(reader.ReadString())!;
            texture.Repeats = true;
            int order = reader.ReadUInt16();
            var mesh = ReadMesh(reader, texture);
            layers.Add((order, layers.Count), (mesh, mesh.Area));
        }

        return [.. layers.Values];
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

    bool Covers(Rect seen) => covered.Contains(seen.Min) && covered.Contains(seen.Max) && drawnFor.Height < seen.Height * MostStretch;

    void MakeTarget(Vector2 size)
    {
        if (target != null) target.Free();
        target = new RenderTarget((int)size.X, (int)size.Y);
        picture.Sprite = Sprite.Of(target.Texture);
        foreach (var (mesh, _) in pieces ??= ReadPieces()) textures.Add(mesh.Textures[0]);
    }

    /// <summary>Those of its triangles that may show; it holds until the next call.</summary>
    // PERF: half of the triangles of the pieces in view lie outside, and without a graphics card each costs our thread a microsecond.
    Mesh Cut(Mesh piece, Rect part)
    {
        var vertices = piece.Vertices;
        if (numbers.Length < vertices.Length) numbers = new int[vertices.Length];
        Array.Fill(numbers, -1);
        cut.Clear();
        cut.Use(piece.Textures[0]);
        for (var rest = piece.Indices; rest.Length > 0; rest = rest[3..])
        {
            Vector2 a = vertices[rest[0]].Position, b = vertices[rest[1]].Position, c = vertices[rest[2]].Position;
            var extent = Rect.Between(Vector2.Min(a, Vector2.Min(b, c)), Vector2.Max(a, Vector2.Max(b, c)));
            if (extent.Meets(part)) cut.Triangle(Kept(piece, rest[0]), Kept(piece, rest[1]), Kept(piece, rest[2]));
        }

        return cut;
    }

    int Kept(Mesh piece, int vertex)
    {
        if (numbers[vertex] >= 0) return numbers[vertex];
        cut.Add(piece.Vertices[vertex]);
        return numbers[vertex] = cut.Count - 1;
    }

    void Draw(Rect seen, RenderTarget into)
    {
        var pixel = seen.Height / Device.ScreenSize.Y;
        var rim = (new Vector2(into.Width, into.Height) - Device.ScreenSize) / 2 * pixel;
        (drawnFor, covered) = (seen, Rect.Between(seen.Min - rim, seen.Max + rim));
        picture.Transform.LocalPosition = new Vector3(covered.Center, 0);
        picture.Transform.LocalScale = new Vector3(pixel * Sprite.UsualPixelsPerUnit);

        var part = Rect.Between(covered.Min * TownSpace.Unit, covered.Max * TownSpace.Unit);
        var painter = into.Begin(part, camera.Background);
        foreach (var (mesh, extent) in pieces!)
            if (extent.Meets(part))
                painter.Add(this, part.Contains(extent.Min) && part.Contains(extent.Max) ? mesh : Cut(mesh, part), Matrix4x4.Identity, Rgba.White);
        painter.End();
    }
}
