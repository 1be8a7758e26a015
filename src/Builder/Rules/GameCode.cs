using System.IO;
using System.Linq;

namespace Brisvale.Builder;

/// <summary>The game's own code, for rules on what it asks of the content. It lies beside out/content of a checkout; elsewhere there is none.</summary>
static class GameCode
{
    /// <summary>Each file with its path from the checkout, in a fixed order.</summary>
    /// <param name="except">Folders of src/Game.</param>
    public static IEnumerable<(string File, string Text)> Read(params string[] except)
    {
        var code = new DirectoryInfo(Path.Combine(ContentFiles.Folder, "..", "..", "src", "Game"));
        if (!code.Exists) return [];
        return code.EnumerateDirectories().Where(folder => folder.Name is not ("bin" or "obj") && !except.Contains(folder.Name))
            .SelectMany(folder => folder.EnumerateFiles("*.cs", SearchOption.AllDirectories))
            .OrderBy(file => file.FullName, StringComparer.Ordinal)
            .Select(file => (Path.GetRelativePath(code.Parent!.Parent!.FullName, file.FullName), File.ReadAllText(file.FullName)));
    }

    /// <summary>That of a place in a text, from 1.</summary>
    public static int LineAt(string text, int index) => text.AsSpan(0, index).Count('\n') + 1;
}
