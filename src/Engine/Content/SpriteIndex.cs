using System.IO;

namespace Brisvale.Engine;

/// <summary>A built texture: rows from the top. Four channels have the alpha multiplied in, a single one is the alpha.</summary>
public readonly record struct TextureInfo(string File, int Width, int Height, int Channels)
{
    public const string Extension = ".pixels";

    internal static TextureInfo Read(BinaryReader r) => new(r.ReadString(), r.ReadInt32(), r.ReadInt32(), r.ReadInt32());

    internal void Write(BinaryWriter w)
    {
        w.Write(File);
        w.Write(Width);
        w.Write(Height);
        w.Write(Channels);
    }
}

/// <summary>
/// Where a picture lies in its texture, and how it is placed. Named like the members of a sprite.
/// <c>Fault</c> is empty, or the line for the log where chequers stand in for a broken file.
/// </summary>
public readonly record struct SpriteInfo(
    string Name, int Texture, Vector4 Area, Vector2 Size, Vector4 Inner, Vector2 Pivot, float PixelsPerUnit, Vector4 Border, string Fault);

/// <summary>What the builder made of the pictures. It serves sizes and places without loading a pixel.</summary>
public sealed class SpriteIndex
{
    public IReadOnlyList<TextureInfo> Textures { get; init; } = [];
    public IReadOnlyList<SpriteInfo> Sprites { get; init; } = [];

    public Dictionary<string, SpriteInfo> ByName { get; } = new(StringComparer.OrdinalIgnoreCase);

    public static string FileOf(PictureQuality quality) => quality switch
    {
        PictureQuality.Low => "sprites-low.index",
        PictureQuality.Sharp => "sprites-sharp.index",
        _ => "sprites.index",
    };

    public static SpriteIndex Read(string path)
    {
        using var reader = new BinaryReader(new MemoryStream(File.ReadAllBytes(path)));
        var textures = new TextureInfo[reader.ReadInt32()];
        for (var i = 0; i < textures.Length; i++) textures[i] = TextureInfo.Read(reader);

        var sprites = new SpriteInfo[reader.ReadInt32()];
        for (var i = 0; i < sprites.Length; i++)
        {
            sprites[i] = new SpriteInfo(
                reader.ReadString(), reader.ReadInt32(), Four(reader), Two(reader), Four(reader), Two(reader), reader.ReadSingle(), Four(reader),
                reader.ReadString());
        }
        var index = new SpriteIndex { Textures = textures, Sprites = sprites };
        foreach (var sprite in sprites) index.ByName[sprite.Name] = sprite;
        return index;
    }

    public void Write(string path)
    {
        using var writer = new BinaryWriter(File.Create(path));
        writer.Write(Textures.Count);
        foreach (var texture in Textures) texture.Write(writer);
        writer.Write(Sprites.Count);
        foreach (var s in Sprites)
        {
            writer.Write(s.Name);
            writer.Write(s.Texture);
            Put(writer, s.Area);
            Put(writer, s.Size);
            Put(writer, s.Inner);
            Put(writer, s.Pivot);
            writer.Write(s.PixelsPerUnit);
            Put(writer, s.Border);
            writer.Write(s.Fault);
        }
    }

    static Vector2 Two(BinaryReader r) => new(r.ReadSingle(), r.ReadSingle());
    static Vector4 Four(BinaryReader r) => new(r.ReadSingle(), r.ReadSingle(), r.ReadSingle(), r.ReadSingle());

    static void Put(BinaryWriter w, Vector2 v)
    {
        w.Write(v.X);
        w.Write(v.Y);
    }

    static void Put(BinaryWriter w, Vector4 v)
    {
        Put(w, new Vector2(v.X, v.Y));
        Put(w, new Vector2(v.Z, v.W));
    }
}
