using System.IO;
using System.Security.Cryptography;

namespace Brisvale.Engine;

/// <summary>
/// A pack of texts, data assets, templates, puppets, materials and single pictures that a server can replace. A key is a full path
/// ("Assets/Resources/X.asset") or a file's name; case and extension don't matter. Pictures and sounds that its assets name are the built-in ones.
/// </summary>
public sealed class Bundle
{
    /// <summary>What lies below resources/ in the built-in content lies below this in a bundle.</summary>
    public const string Resources = "Assets/Resources/";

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
        library = new ContentLibrary { Bundle = pack };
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
        if (unloaded || Find(key) is not { } name) return null;
        // Both were made from the same files, so the game needn't have two of each. Single pictures are only here.
        var isPicture = typeof(T) == typeof(Sprite) || typeof(T) == typeof(Texture);
        if (shipped && !isPicture && name.StartsWith(Resources, StringComparison.Ordinal)) return Assets.Load<T>(name[Resources.Length..]);
        if (!taken.TryGetValue((typeof(T), name), out var asset)) taken[(typeof(T), name)] = asset = Read(typeof(T), name);
        return asset as T;
    }

    /// <param name="andObjects">What was taken from it reads as absent from now on.</param>
    public void Unload(bool andObjects)
    {
        unloaded = true;
        if (shipped) pack.Dispose();
        if (andObjects)
            foreach (var asset in taken.Values)
                if (asset is not null)
                    asset.gone = true;
        taken.Clear();
    }

    // PERF: it stays on the disk, since little but its names is ever asked of a shipped one.
    static bool IsSealed(string path)
    {
        using var file = File.OpenRead(path);
        using var hash = IncrementalHash.CreateHash(HashAlgorithmName.SHA256);
        var piece = new byte[1 << 16];
        for (var left = file.Length - SHA256.HashSizeInBytes; left > 0; left -= piece.Length)
        {
            var part = piece.AsSpan(0, (int)Math.Min(left, piece.Length));
            file.ReadExactly(part);
            hash.AppendData(part);
        }

        return hash.GetHashAndReset().AsSpan().SequenceEqual(piece.AsSpan(0, file.Read(piece)));
    }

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

    EngineObject? Read(Type type, string name)
    {
        if (type == typeof(TextAsset)) return new TextAsset(name, pack.Read(name)!);
        if (type == typeof(SceneObject)) return library.BundledTemplate(name);
        if (type == typeof(Texture)) return Texture.From(pack.Read(name));
        if (type == typeof(Sprite)) return Load<Texture>(name) is { } texture ? Sprite.Of(texture) : null;
        if (type == typeof(Material)) return MaterialFile.Read(name, pack.Read(name)!);
        if (type == typeof(PuppetData)) return MoveFiles.Load(type, name, pack.Read(name)!);
        return type.IsAssignableTo(typeof(DataAsset)) ? library.BundledData(name) : null;
    }
}
