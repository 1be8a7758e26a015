namespace Brisvale.Engine;

/// <summary>Finds the assets of one class.</summary>
interface IAssetKind
{
    /// <summary>The same key gives the same object every time; none when there is no such asset.</summary>
    EngineObject? Load(string key);
}

/// <summary>Assets that another part of the engine keeps.</summary>
sealed class OtherKind(Func<string, EngineObject?> load) : IAssetKind
{
    public EngineObject? Load(string key) => load(key);
}

abstract class KeptKind : IAssetKind
{
    readonly Dictionary<string, EngineObject?> loaded = new(StringComparer.OrdinalIgnoreCase);

    public EngineObject? Load(string key)
    {
        // PERF: a key that was asked for before is found as it stands.
        if (loaded.TryGetValue(key, out var asset)) return asset;
        if (Find(key) is not { } name) return null;

        // What can't be read is remembered too, so that the log names it once.
        if (!loaded.TryGetValue(name, out asset)) loaded[name] = asset = Read(name);
        loaded[key] = asset;
        return asset;
    }

    /// <summary>The one name that all ways to write this key lead to.</summary>
    protected abstract string? Find(string key);

    /// <summary>Logs what is wrong with it when it can't be read, and gives none.</summary>
    protected abstract EngineObject? Read(string name);
}

/// <summary>Assets that are files of the content: below resources/, or else below the folder of their kind, written with its slash.</summary>
sealed class FileKind(string folder, Func<string, EngineObject?> read) : KeptKind
{
    protected override string? Find(string key) => ContentFiles.Find("resources/" + key) ?? ContentFiles.Find(folder + key);

    protected override EngineObject? Read(string name) => read(name);
}

/// <summary>Assets that the builder has listed under their names.</summary>
sealed class ListedKind<T>(IReadOnlyDictionary<string, T> list, Func<string, T, EngineObject?> read) : KeptKind
{
    protected override string? Find(string key)
    {
        if (list.ContainsKey(key)) return key;
        var tidy = Pack.Key(key);
        return list.ContainsKey(tidy) ? tidy : null;
    }

    protected override EngineObject? Read(string name) => read(name, list[name]);
}
