using Brisvale.Game;
using SkiaSharp;

namespace Brisvale.Builder;

/// <summary>Where a picture is solid, without its shadow: a box, and how far the picture reaches in each strip of it.</summary>
/// <param name="Box">In world units from the pivot.</param>
/// <param name="Strips">From the bottom up: left and right end.</param>
sealed record Silhouette(Rect Box, List<Vector2> Strips)
{
    const byte Solid = 200;
    const float StripHeight = 0.25f;

    /// <summary>None for a picture that has nothing solid, or can't be read.</summary>
    public static Silhouette? Of(Generation work, PictureRow row)
    {
        using var bitmap = SKBitmap.Decode(work.PathOf($"pictures/{row.Sprite}.webp"));
        if (bitmap is null) return null;
        var lines = SolidLines(bitmap);
        int top = lines.FindIndex(IsFilled), bottom = lines.FindLastIndex(IsFilled) + 1;
        if (top < 0) return null;

        var unit = row.Density * TownSpace.Unit;
        var count = (int)MathF.Ceiling((bottom - top) / unit / StripHeight);
        var strips = new List<Vector2>();
        for (var i = count; i > 0; i--) strips.Add(Across(top + (bottom - top) * (i - 1) / count, top + (bottom - top) * i / count));
        var whole = Across(top, bottom);
        return new Silhouette(new Rect(whole.X, (row.Pivot.Y - bottom) / unit, whole.Y - whole.X, (bottom - top) / unit), strips);

        Vector2 Across(int from, int to)
        {
            var filled = lines[from..to].FindAll(IsFilled);
            if (filled.Count == 0) return Vector2.Zero;
            var ends = filled[0];
            foreach (var line in filled) ends = new Vector2(Math.Min(ends.X, line.X), Math.Max(ends.Y, line.Y));
            return (ends - new Vector2(row.Pivot.X)) / unit;
        }
    }

    static bool IsFilled(Vector2 line) => line.Y > line.X;

    /// <summary>For each line of pixels, where its solid ones begin and end.</summary>
    static List<Vector2> SolidLines(SKBitmap bitmap)
    {
        var lines = new List<Vector2>();
        for (var y = 0; y < bitmap.Height; y++)
        {
            var pixels = bitmap.GetPixelSpan().Slice(y * bitmap.RowBytes, bitmap.Width * 4);
            int left = 0, right = bitmap.Width;
            while (left < right && pixels[left * 4 + 3] < Solid) left++;
            while (left < right && pixels[right * 4 - 1] < Solid) right--;
            lines.Add(new Vector2(left, right));
        }

        return lines;
    }
}
