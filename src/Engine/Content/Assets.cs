namespace Brisvale.Engine;

/// <summary>The content by name. Keys are paths; case, extension and doubled slashes don't matter.</summary>
public static class Assets
{
    static AssetStore Store => App.Current.Assets;

    /// <summary>Stands where a picture is missing, to be seen.</summary>
    public static Sprite NoPicture => Store.NoPicture;

    public static PictureQuality Quality => Store.Quality;

    /// <summary>What shows in place of a missing asset of that class; null where nothing could.</summary>
    internal static EngineObject? StandIn(Type type) => type == typeof(Sprite) ? NoPicture : type == typeof(Font) ? Store.AnyFont : null;

    /// <summary>Somebody wanted the sprite of this key, and there is none.</summary>
    public static event Action<string>? MissedPicture;

    /// <summary>Looks below resources/, then below the folder of this kind. The same key gives the same object every time; a missing one gives none.</summary>
    public static T? Load<T>(string key) where T : EngineObject
    {
        var asset = Load(typeof(T), key) as T;
        if (asset is null && typeof(T) == typeof(Sprite)) MissedPicture?.Invoke(key);
        return asset;
    }

    public static EngineObject? Load(Type type, string key) => Store.Kind(type)?.Load(key);

    /// <summary>Whether there are assets of this class.</summary>
    internal static bool Knows(Type type) => Store.Kind(type) != null;

    public static bool Has<T>(string key) where T : EngineObject => Load(typeof(T), key) as T != null;

    /// <summary>The keys of the files below a folder of resources/.</summary>
    public static IEnumerable<string> List(string folder)
    {
        const string resources = "resources/";
        foreach (var file in ContentFiles.List(resources + folder.Trim('/'))) yield return Pack.Key(file)[resources.Length..];
    }

    /// <summary>Takes textures that are no longer drawn from the graphics card.</summary>
    public static void FreeUnused() => Store.FreeUnused();
}
