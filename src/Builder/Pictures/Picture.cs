using System.IO;
using SkiaSharp;
using Svg.Skia;

namespace Brisvale.Builder;

/// <summary>A picture file, read and brought to the size in which it is packed.</summary>
sealed class Picture
{
    /// <summary>An edge with less alpha than this is cut off.</summary>
    const byte Visible = 3;

    static readonly SKSamplingOptions Plain = new(SKFilterMode.Nearest);

    public required string Name;
    public required PictureSettings Settings;
    /// <summary>Alpha multiplied in.</summary>
    public required SKBitmap Bitmap;
    /// <summary>Size of the file, before scaling.</summary>
    public required SKSizeI Painted;
    /// <summary>The part that isn't clear.</summary>
    public SKRectI Cut;
    /// <summary>What the game shall log when it shows this one; empty for a file that could be read.</summary>
    public string Fault = "";

    /// <summary>A file that can't be read gives a loud chequered picture, so that the game shows where it is missing.</summary>
    public static Picture Load(string path, PictureSettings settings, ICollection<ContentError> faults)
    {
        SKBitmap? full = null;
        try
        {
            full = Path.GetExtension(path) == ".svg" ? Draw(path) : Decode(path);
        }
        catch (Exception e) when (e is IOException or ArgumentException or System.Xml.XmlException)
        {
            // Named below, like any other file without a picture.
        }
        var told = "";
        if (full == null)
        {
            var fault = new ContentError(path, 0, "can't be read as a picture");
            lock (faults) faults.Add(fault);
            told = (fault with { File = $"pictures/{settings.Name}{Path.GetExtension(path)}" }).ToString();
            full = Chequers();
        }

        var bitmap = full;
        if (settings.Scale != 1)
        {
            var size = Info(full.Width * settings.Scale, full.Height * settings.Scale);
            // It fills its texture.
            if (settings.Alone) size = size.WithSize(Atlas.Side(size.Width), Atlas.Side(size.Height));
            bitmap = full.Resize(size, new SKSamplingOptions(SKFilterMode.Linear, SKMipmapMode.Linear));
        }

        var picture = new Picture { Name = settings.Name, Settings = settings, Bitmap = bitmap, Painted = new SKSizeI(full.Width, full.Height), Fault = told };
        if (bitmap != full) full.Dispose();
        picture.Cut = settings.Alone ? new SKRectI(0, 0, bitmap.Width, bitmap.Height) : picture.FindCut();
        return picture;
    }

    static SKBitmap? Decode(string path)
    {
        using var image = SKImage.FromEncodedData(path);
        if (image == null) return null;
        var bitmap = new SKBitmap(Info(image.Width, image.Height));
        using var canvas = new SKCanvas(bitmap);
        canvas.Clear(SKColors.Transparent);
        canvas.DrawImage(image, 0, 0, Plain);
        return bitmap;
    }

    static SKBitmap? Draw(string path)
    {
        using var svg = new SKSvg();
        var drawing = svg.Load(path);
        if (drawing == null) return null;
        var area = drawing.CullRect;
        var bitmap = new SKBitmap(Info(area.Width, area.Height));
        using var canvas = new SKCanvas(bitmap);
        canvas.Clear(SKColors.Transparent);
        canvas.Translate(-area.Left, -area.Top);
        canvas.DrawPicture(drawing);
        return bitmap;
    }

    static SKBitmap Chequers()
    {
        var bitmap = new SKBitmap(Info(128, 128));
        for (var y = 0; y < 128; y++)
            for (var x = 0; x < 128; x++)
                bitmap.SetPixel(x, y, ((x ^ y) & 16) == 0 ? SKColors.Magenta : SKColors.White);
        return bitmap;
    }

    static SKImageInfo Info(float width, float height) =>
        new(Math.Max(1, (int)MathF.Round(width)), Math.Max(1, (int)MathF.Round(height)), SKColorType.Rgba8888, SKAlphaType.Premul);

    SKRectI FindCut()
    {
        int left = Bitmap.Width, top = Bitmap.Height, right = 0, bottom = 0;
        var bytes = Bitmap.GetPixelSpan();
        // PERF: each of the bitmap's properties is a native call.
        var (width, height, row) = (Bitmap.Width, Bitmap.Height, Bitmap.RowBytes);
        for (var y = 0; y < height; y++)
        {
            for (var x = 0; x < width; x++)
            {
                if (bytes[y * row + x * 4 + 3] < Visible) continue;
                (left, right) = (Math.Min(left, x), Math.Max(right, x + 1));
                (top, bottom) = (Math.Min(top, y), Math.Max(bottom, y + 1));
            }
        }
        return right > left ? new SKRectI(left, top, right, bottom) : new SKRectI(0, 0, 1, 1);
    }
}
