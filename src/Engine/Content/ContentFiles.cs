using System.IO;

namespace Brisvale.Engine;

/// <summary>The folder content/, found upwards from the program; desktop, tests and tools need no configuration.</summary>
public static class ContentFiles
{
    static string? root;

    public static string Root => root ??= Find();

    /// <summary>The files with that ending below a folder of the content, as paths below content/, in a fixed order.</summary>
    public static List<string> List(string folder, string ending)
    {
        var files = new List<string>();
        var place = Path.Combine(Root, folder);
        if (!Directory.Exists(place)) return files;
        foreach (var file in Directory.EnumerateFiles(place, "*" + ending, SearchOption.AllDirectories))
            files.Add(Path.GetRelativePath(Root, file).Replace('\\', '/'));
        files.Sort(StringComparer.Ordinal);
        return files;
    }

    public static byte[]? Read(string path)
    {
        var file = Path.Combine(Root, path);
        return File.Exists(file) ? File.ReadAllBytes(file) : null;
    }

    static string Find()
    {
        for (var folder = new DirectoryInfo(AppContext.BaseDirectory); folder != null; folder = folder.Parent)
        {
            var content = Path.Combine(folder.FullName, "content");
            if (Directory.Exists(Path.Combine(content, "templates"))) return content;
        }

        return Path.Combine(AppContext.BaseDirectory, "content");
    }
}
