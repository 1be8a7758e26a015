namespace Brisvale.Game;

/// <summary>The list of the bundles that exist, with their versions. The server publishes it, and the game ships with one.</summary>
public static class BundleList
{
    const int VersionsOfMajor = 100000;

    static int Major => ResourceManager.GetGeneralSettings().MajorBundleVersionInt;

    public static int FullVersion(int version) => version + Major * VersionsOfMajor;

    /// <summary>What a build brings is newer than all packs that were published before it.</summary>
    public static List<BundleParams>? BuiltIn() =>
        ResourceManager.GetBundlesJsonData($"bundles_{Major}") is { } file ? Read(file.Text, ContentFiles.Version) : null;

    /// <summary>None, and a line in the log, unless every entry makes sense and there is one.</summary>
    /// <param name="text">JSON.</param>
    /// <param name="least">No version is below it.</param>
    public static List<BundleParams>? Read(string text, int least = 0)
    {
        var list = new List<BundleParams>();
        foreach (var (name, entry) in JsonTree.Parse(text)?["data"]?.Members ?? [])
        {
            if (entry.IsObject) list.Add(Describe(name, Math.Max(least, entry["v"]?.Int ?? 0), entry["fs"]?.Int ?? 0));
            else if (int.TryParse(entry.Text, out var version) && version != 0) list.Add(Describe(name, Math.Max(least, version), 0));
            else return Refuse($"\"{name}\" has no version");
        }

        return list.Count > 0 ? list : Refuse("it names no bundle");
    }

    static BundleParams Describe(string name, int version, int size)
    {
        var folder = ConstantsNetwork.GetBaseURL() + ConstantsNetwork.BUNDLES_PATH + ConstantsNetwork.GetBundleType();
        var address = $"{folder}/gv{Major}/v{version}/{Uri.EscapeDataString(name)}{Bundle.Extension}";
        return new BundleParams(name, address, version, size, FullVersion(version));
    }

    static List<BundleParams>? Refuse(string why)
    {
        Log.Error($"Exception reading bundles json {why}");
        return null;
    }
}
