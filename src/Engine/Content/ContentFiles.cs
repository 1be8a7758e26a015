using System.IO;

namespace Brisvale.Engine;

/// <summary>
/// What the builder made of content/. It lies beside the program or in out/content of a folder above it, so that desktop, tests
/// and tools need no configuration.
/// </summary>
public static class ContentFiles
{
    public const string Pictures = "pictures";

    /// <summary>Says when the content was built, and that all of it is there.</summary>
    public const string Mark = "built";

    static string? folder;
    static Pack? pack;
    static readonly Dictionary<PictureQuality, SpriteIndex> sprites = [];

    public static string Folder
    {
        get => folder ??= Find();
        set
        {
            pack?.Dispose();
            (folder, pack) = (value, null);
            sprites.Clear();
            SourceIndex.Forget();
        }
    }

    /// <summary>Grows with each build: the seconds since 2026 began. 0 when nobody knows.</summary>
    public static int Version => File.Exists(Path.Combine(Folder, Mark)) && int.TryParse(File.ReadAllText(Path.Combine(Folder, Mark)), out var version) ? version : 0;

    static Pack? Files => pack ??= Pack.Open(Path.Combine(Folder, "files", "content.pack"));

    /// <summary>Reads what every app begins with. It may run on another thread, as long as nobody else asks for content.</summary>
    public static void ReadAhead()
    {
        _ = SourceIndex.Files;
        ContentTypes.Find(nameof(Camera), typeof(Component), out _);
    }

    /// <summary>The files with that ending below a folder of the content, as paths below content/, in a fixed order.</summary>
    public static List<string> List(string below, string ending = "")
    {
        var found = new List<string>();
        if (Files == null) return found;
        var start = below.Length == 0 || below.EndsWith('/') ? below : below + "/";
        foreach (var name in Files.Names)
            if (name.StartsWith(start, StringComparison.OrdinalIgnoreCase) && name.EndsWith(ending, StringComparison.OrdinalIgnoreCase))
                found.Add(name);
        return found;
    }

    /// <summary>The full name of a file whose path may lack its extension or have the wrong case.</summary>
    public static string? Find(string path) => Files?.Find(path);

    public static byte[]? Read(string path) => Files?.Read(path);

    static string Find()
    {
        var beside = Path.Combine(AppContext.BaseDirectory, "content");
        if (Directory.Exists(beside)) return beside;
        for (var above = new DirectoryInfo(AppContext.BaseDirectory); above != null; above = above.Parent)
        {
            var built = Path.Combine(above.FullName, "out", "content");
            if (File.Exists(Path.Combine(built, Mark))) return built;
        }
        return beside;
    }

    /// <summary>The usual pictures stand in for a quality that wasn't built.</summary>
    internal static SpriteIndex Sprites(PictureQuality quality)
    {
        if (sprites.TryGetValue(quality, out var index)) return index;
        var path = Path.Combine(Folder, Pictures, SpriteIndex.FileOf(quality));
        if (File.Exists(path)) return sprites[quality] = SpriteIndex.Read(path);
        return quality == PictureQuality.Usual ? new SpriteIndex() : Sprites(PictureQuality.Usual);
    }
}
