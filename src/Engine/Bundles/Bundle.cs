using System.Buffers;
using System.IO;
using System.Security.Cryptography;

namespace Brisvale.Engine;

/// <summary>
/// A pack of texts, data assets, templates, puppets, materials, fonts and single pictures that a server can replace. A key is a full path
/// ("Assets/Resources/X.asset"), a file's name or a template's; case and extension don't matter. What its assets name and it lacks is built in.
/// </summary>
public sealed class Bundle
{
    /// <summary>What lies below resources/ in the built-in content lies below this in a bundle.</summary>
    public const string Resources = "Assets/Resources/";

    /// <summary>All else of content/, such as templates/, lies below this.</summary>
    public const string Root = "Assets/";

    /// <summary>
    /// Below this, under the name of a built-in picture, lies what the bundle has in its place: a PNG file, or a text that names a built-in one.
    /// </summary>
    public const string Pictures = "Assets/Pictures/";

    public const string ShippedFolder = "packs";
    public const string Extension = ".bundle";

    readonly Pack pack;
    readonly bool shipped;
    readonly ContentLibrary library;
    readonly Dictionary<(Type, string), EngineObject?> taken = [];
    bool unloaded;

    Bundle(Pack pack, bool shipped)
    {
        (this.pack, this.shipped) = (pack, shipped);
        library = new ContentLibrary { Bundle = pack, OwnPicture = name => Load<Sprite>(Pictures + name) };
    }

    /// <summary>None when the bytes are no whole bundle.</summary>
    public static Bundle? From(byte[] bytes) => Unseal(bytes) is { } pack ? new Bundle(pack, shipped: false) : null;

    /// <summary>One that came with the game; none when it is missing or broken.</summary>
    public static Bundle? Shipped(string name)
    {
        var path = Path.Combine(ContentFiles.Folder, ShippedFolder, name.ToLowerInvariant() + Extension);
        return File.Exists(path) && IsSealed(path) && Pack.Open(path) is { } pack ? new Bundle(pack, shipped: true) : null;
    }

    /// <summary>The file of a bundle: a pack, and its hash behind it.</summary>
    public static byte[] Make(IReadOnlyList<(string Name, byte[] Data)> files)
    {
        using var stream = new MemoryStream();
        Pack.Write(stream, files);
        stream.Write(SHA256.HashData(stream.ToArray()));
        return stream.ToArray();
    }

    /// <summary>The same key gives the same object every time; none for what it lacks, or holds as another class.</summary>
    public T? Load<T>(string key) where T : EngineObject
    {
        if (unloaded) return null;
        if (Find(key) is not { } name) return typeof(T) == typeof(SceneObject) ? NamedTemplate(key) as T : null;
        // Both were made from the same files, so the game needn't have two of each. Single pictures are only here.
        if (shipped && !IsPicture(typeof(T)) && name.StartsWith(Resources, StringComparison.Ordinal)) return Assets.Load<T>(name[Resources.Length..]);
        if (!taken.TryGetValue((typeof(T), name), out var asset)) taken[(typeof(T), name)] = asset = Read(typeof(T), name);
        return asset as T;
    }

    /// <param name="andObjects">What was taken from it reads as absent from now on.</param>
    public void Unload(bool andObjects)
    {
        unloaded = true;
        if (shipped) pack.Dispose();
        if (andObjects)
            foreach (var ((type, name), asset) in taken)
                if (asset is not null && !NamesBuiltIn(type, name))
                    asset.gone = true;
        taken.Clear();
    }

    // PERF: it stays on the disk, since little but its names is ever asked of a shipped one.
    static bool IsSealed(string path)
    {
        using var file = File.OpenRead(path);
        using var hash = IncrementalHash.CreateHash(HashAlgorithmName.SHA256);
        var piece = ArrayPool<byte>.Shared.Rent(1 << 16);
        for (var left = file.Length - SHA256.HashSizeInBytes; left > 0; left -= piece.Length)
        {
            var part = piece.AsSpan(0, (int)Math.Min(left, piece.Length));
            file.ReadExactly(part);
            hash.AppendData(part);
        }

        var isSealed = hash.GetHashAndReset().AsSpan().SequenceEqual(piece.AsSpan(0, file.Read(piece)));
        ArrayPool<byte>.Shared.Return(piece);
        return isSealed;
    }

    static bool IsPicture(Type type) => type == typeof(Sprite) || type == typeof(Texture);

    static bool NamesBuiltIn(Type type, string name) => IsPicture(type) && name.EndsWith(".txt");

    static Pack? Unseal(byte[] bytes)
    {
        var length = bytes.Length - SHA256.HashSizeInBytes;
        return length > 0 && SHA256.HashData(bytes.AsSpan(0, length)).AsSpan().SequenceEqual(bytes.AsSpan(length)) ? Pack.From(bytes) : null;
    }

    string? Find(string key)
    {
        if (pack.Find(key) is { } found) return found;
        if (key.Contains('/')) return null;
        var ending = "/" + Pack.Key(key);
        foreach (var name in pack.Names)
            if (Pack.Key(name).EndsWith(ending, StringComparison.OrdinalIgnoreCase))
                return name;
        return null;
    }

    SceneObject? NamedTemplate(string name)
    {
        if (!shipped) return library.NamedTemplate(name);
        return App.Current.Content.Files.Template(name) is { } source && pack.Find(Root + source.File) is not null ? Templates.Get(name) : null;
    }

    /// <summary>One in place of a built-in picture stands where that stood, and as large, however many pixels it has.</summary>
    Sprite? ReadSprite(string name)
    {
        if (Load<Texture>(name) is not { } texture) return null;
        if (!name.StartsWith(Pictures, StringComparison.OrdinalIgnoreCase)
            || Assets.Load(typeof(Sprite), name[Pictures.Length..]) is not Sprite old) return Sprite.Of(texture);
        Rect area = new(0, 0, texture.Width, texture.Height), whole = new(0, 0, old.Size.X, old.Size.Y);
        return new Sprite(texture, area, old.Size, whole, old.Pivot, old.PixelsPerUnit, old.Border) { Name = old.Name };
    }

    /// <summary>As the builder makes one: its file, and beside that the pixels of its letters.</summary>
    Font? ReadFont(string name)
    {
        try
        {
            var info = FontInfo.Read(pack.Read(name)!);
            var (file, width, height, _) = info.Texture;
            var packed = pack.Read(name[..(name.LastIndexOf('/') + 1)] + file) ?? throw new FileNotFoundException($"{file} is missing");
            return new Font(Path.GetFileNameWithoutExtension(name), info, new Texture(width, height, PixelFile.Read(packed, info.Texture)));
        }
        catch (Exception e) when (e is IOException or InvalidDataException or ArgumentException or FormatException or OverflowException)
        {
            Log.Error($"{name} is no font: {e.Message}");
            return null;
        }
    }

    EngineObject? Read(Type type, string name)
    {
        if (type == typeof(TextAsset)) return new TextAsset(name, pack.Read(name)!);
        if (type == typeof(SceneObject)) return library.BundledTemplate(name);
        if (NamesBuiltIn(type, name)) return Assets.Load(type, Load<TextAsset>(name)!.Text.Trim());
        if (type == typeof(Texture)) return Texture.From(pack.Read(name));
        if (type == typeof(Sprite)) return ReadSprite(name);
        if (type == typeof(Font)) return ReadFont(name);
        if (type == typeof(Material)) return MaterialFile.Read(name, pack.Read(name)!);
        if (type == typeof(PuppetData)) return MoveFiles.Load(type, name, pack.Read(name)!);
        return type.IsAssignableTo(typeof(DataAsset)) ? library.BundledData(name) : null;
    }
}
