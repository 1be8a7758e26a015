using System.IO;
using System.Linq;
using System.Threading.Tasks;

namespace Brisvale.Builder;

/// <summary>Lays the built content beside a published game, packed as small as it gets.</summary>
static class Shipping
{
    // What only the next build needs.
    static bool IsLeftOut(string file) =>
        Path.GetFileName(file) is "lock" or "stamp" || Path.GetExtension(file) == ".atlas" || file.StartsWith("generated");

    /// <summary>Files that are there already and no older stay as they are.</summary>
    public static void Run(string built, string to)
    {
        var files = Directory.GetFiles(built, "*", SearchOption.AllDirectories)
            .Select(file => Path.GetRelativePath(built, file))
            .Where(file => !IsLeftOut(file));
        Parallel.ForEach(files, file => Ship(Path.Combine(built, file), Path.Combine(to, file)));
    }

    static void Ship(string file, string to)
    {
        if (File.Exists(to) && File.GetLastWriteTimeUtc(to) >= File.GetLastWriteTimeUtc(file)) return;
        Directory.CreateDirectory(Path.GetDirectoryName(to)!);
        // Under its own name once it is whole, since a build that was broken off goes on from what is there.
        var fresh = to + ".new";
        if (Path.GetExtension(file) == TextureInfo.Extension) PixelFile.Condense(file, fresh);
        else File.Copy(file, fresh, overwrite: true);
        File.Move(fresh, to, overwrite: true);
    }
}
