using System.IO;
using SkiaSharp;

namespace Brisvale.Builder.Tests;

/// <summary>A content folder of a test's own, built into a folder beside it, which the engine then reads.</summary>
sealed class ContentFolder : IDisposable
{
    readonly string before = ContentFiles.Folder;
    readonly string root = Directory.CreateTempSubdirectory("brisvale-").FullName;

    public string Content => Path.Combine(root, "content");
    public string Output => Path.Combine(root, "out");

    public void Write(string name, string text) => File.WriteAllText(Place(name), text);

    /// <summary>A picture that is clear but for one rectangle.</summary>
    public void Paint(string name, int width, int height, SKRectI filled, SKColor color)
    {
        using var bitmap = new SKBitmap(new SKImageInfo(width, height, SKColorType.Rgba8888, SKAlphaType.Premul));
        using var canvas = new SKCanvas(bitmap);
        canvas.Clear(SKColors.Transparent);
        canvas.DrawRect(filled, new SKPaint { Color = color });
        canvas.Flush();
        using var png = bitmap.Encode(SKEncodedImageFormat.Png, 100);
        File.WriteAllBytes(Place(name), png.ToArray());
    }

    /// <summary>Gives what the builder complained about.</summary>
    public List<string> Build()
    {
        var build = new Build(root, Content, Output);
        build.Run();
        ContentFiles.Folder = Output;
        return build.Faults;
    }

    public void Dispose()
    {
        ContentFiles.Folder = before;
        Directory.Delete(root, true);
    }

    string Place(string name)
    {
        string path = Path.Combine(Content, name);
        Directory.CreateDirectory(Path.GetDirectoryName(path)!);
        return path;
    }
}
