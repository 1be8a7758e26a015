using System.IO;
using Brisvale.Game;

namespace Brisvale.Builder;

/// <summary>Lays the built packs out as a server offers them. Games that were built earlier take them.</summary>
static class Publishing
{
    /// <param name="built">The folder of the built content.</param>
    /// <param name="to">The server's folder of packs.</param>
    /// <returns>The folder that now holds them.</returns>
    public static string Run(string built, string to)
    {
        ContentFiles.Folder = built;
        using var app = App.Headless();
        var folder = Directory.CreateDirectory(Path.Combine(to, $"gv{ResourceManager.GetGeneralSettings().MajorBundleVersionInt}", $"v{ContentFiles.Version}")).FullName;
        foreach (var file in Directory.GetFiles(Path.Combine(built, Bundle.ShippedFolder), "*" + Bundle.Extension))
            File.Copy(file, Path.Combine(folder, Path.GetFileName(file)), overwrite: true);
        return folder;
    }
}
