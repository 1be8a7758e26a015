using System.IO;

namespace Brisvale.Game;

public sealed partial class StorageController
{
    static string StoredList => BundlesPath(ResourceManager.GetGeneralSettings().MajorBundleVersionInt);

    /// <summary>Stores a list from the server and goes by it. False for one that makes no sense: the old one stays.</summary>
    public bool ProcessBundleList(byte[] bytes)
    {
        if (bytes.Length == 0 || ReadList(bytes) is not { } list) return false;
        try
        {
            // Without their list nobody knows what the downloads are.
            if (Files.ReadGood(StoredList, ReadList) is null) BundleCache.Clear();
            Files.Replace(StoredList, bytes);
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            Log.Error($"the list of bundles wasn't stored: {e.Message}");
            TellOfDisk(e);
            return false;
        }

        return Register(list);
    }

    /// <summary>Goes by the stored list, else by the built-in one. False when the player is beyond what that one knows.</summary>
    public bool ReadBundlesJson()
    {
        if (ReadStoredList() is { } stored) return Register(stored);
        if (BundleList.BuiltIn() is { } builtIn && Suffices(builtIn)) return Register(builtIn);
        UISceneLoadingScreen.Visible?.StartProgress();
        return false;
    }

    /// <summary>Where the list of that build lies.</summary>
    public static string BundlesPath(int build) => $"{Files.Persistent}/{string.Format(BUNDLES_FILENAME, build)}";

    /// <summary>Under which number a downloaded pack of that version is kept.</summary>
    public int GetFullBundleVersion(int version) => BundleList.FullVersion(version);

    static List<BundleParams>? ReadList(byte[] bytes) => BundleList.Read(Files.TextOf(bytes));

    static List<BundleParams>? ReadStoredList()
    {
        try
        {
            return Files.ReadGood(StoredList, ReadList);
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            Log.Error($"Exception reading bundles json {e.Message}");
            return null;
        }
    }

    static bool Suffices(List<BundleParams> builtIn) =>
        BackGroundBundlesLoader.LevelPacks(LocalStorage.GetLocalSaves().progressData.MaxMatch3Level).TrueForAll(pack => builtIn.Exists(x => x.name == pack));

    static bool Register(List<BundleParams> list)
    {
        AssetBundlesLoader.ClearBundleParams();
        foreach (var bundle in list) AssetBundlesLoader.AddBundleParams(bundle);
        return true;
    }
}
