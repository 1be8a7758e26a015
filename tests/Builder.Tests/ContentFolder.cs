/*
 * Gives a test a temporary folder with content to change and an output folder for the builder. A
 * test fills it with CopyTheGames or its own files, and then calls Build or Check, which both run
 * the builder from Content into Output. Build also points the static ContentFiles.Folder at that
 * output, and Dispose sets it back.
 */
using System.IO;
using SkiaSharp;
using Xunit;

namespace Brisvale.Builder.Tests;

/// <summary>A content folder of a test's own, built into a folder beside it, which the engine then reads.</summary>
sealed class ContentFolder : IDisposable
{
    /// <summary>
    /// Read when the object is made, before Build can change it; CopyTheGames takes the packed
    /// pictures from there.
    /// </summary>
    readonly string before = ContentFiles.Folder;
    readonly string root = Directory.CreateTempSubdirectory("brisvale-").FullName;

    public string Content => Path.Combine(root, "content");
    public string Output => Path.Combine(root, "out");

    /// <summary>Begins with all that the game has.</summary>
    public void CopyTheGames()
    {
        var from = Path.Combine(Project, "content");
        // Copying doesn't overwrite, so this has to come before a test writes files of the same
        // names.
        foreach (var file in Directory.GetFiles(from, "*", SearchOption.AllDirectories)) File.Copy(file, Place(Path.GetRelativePath(from, file)));

        // Packing all its pictures again would take long.
        var pictures = Directory.CreateDirectory(Path.Combine(Output, ContentFiles.Pictures)).FullName;
        foreach (var file in Directory.GetFiles(Path.Combine(before, ContentFiles.Pictures)))
            if (Path.GetExtension(file) != ".index")
                File.CreateSymbolicLink(Path.Combine(pictures, Path.GetFileName(file)), file);
    }

    /// <summary>The file of an atlas that has one page, in one size.</summary>
    public string Texture(string atlas) => Assert.Single(Directory.GetFiles(Path.Combine(Output, ContentFiles.Pictures), atlas + ".*.pixels"));

    public void Write(string name, string text) => File.WriteAllText(Place(name), text);

    public void Replace(string name, string old, string now)
    {
        var text = File.ReadAllText(Place(name));
        // A change whose old text has gone from the game's content fails here instead of planting
        // nothing. Replacing then changes every occurrence.
        Assert.Contains(old, text);
        File.WriteAllText(Place(name), text.Replace(old, now));
    }

    /// <summary>A picture that is clear but for one rectangle.</summary>
    public void Paint(string name, int width, int height, SKRectI filled, SKColor color)
    {
        using var bitmap = new SKBitmap(new SKImageInfo(width, height, SKColorType.Rgba8888, SKAlphaType.Premul));
        using var canvas = new SKCanvas(bitmap);
        canvas.Clear(SKColors.Transparent);
        canvas.DrawRect(filled, new SKPaint { Color = color });
        canvas.Flush();
        using var png = bitmap.Encode(SKEncodedImageFormat.Png, 100);
        // The bytes are PNG, whatever ending the name has.
        File.WriteAllBytes(Place(name), png.ToArray());
    }

    /// <summary>Gives what the builder complained about.</summary>
    public List<ContentError> Build(bool sharp = false)
    {
        var build = RunBuild(sharp);
        ContentFiles.Folder = Output;
        return build.Faults;
    }

    public List<string> Check() => ContentChecker.Run(RunBuild());

    Build RunBuild(bool sharp = false)
    {
        var build = new Build(Project, Content, Output);
        build.Run(sharp);
        return build;
    }

    public void Dispose()
    {
        // Set back before the folder is deleted. Deleting removes the links to the pictures and
        // not the pictures themselves.
        ContentFiles.Folder = before;
        Directory.Delete(root, true);
    }

    static string Project
    {
        get
        {
            // Climbs from the test's binaries to the folder with the solution, and throws if there
            // is none.
            var folder = AppContext.BaseDirectory;
            while (!File.Exists(Path.Combine(folder, "Brisvale.slnx"))) folder = Path.GetDirectoryName(folder)!;
            return folder;
        }
    }

    string Place(string name)
    {
        var path = Path.Combine(Content, name);
        Directory.CreateDirectory(Path.GetDirectoryName(path)!);
        return path;
    }
}
