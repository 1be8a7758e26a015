using System.Linq;

namespace Brisvale.Builder;

/// <summary>Lays pictures side by side on as few pages as it takes.</summary>
sealed class Atlas
{
    /// <summary>Pixels around a picture that repeat its edge, so that filtered edges and joined tiles show no seam.</summary>
    const int Margin = 2;

    /// <summary>Pixels by which the sides of a page miss a power of two: a driver may compile its shaders anew for textures with such a side.</summary>
    public const int Short = 8;

    public sealed record Page(int Width, int Height, byte[] Pixels);

    readonly record struct Spot(Picture Picture, int Page, int X, int Y);

    public List<Page> Pages { get; } = [];
    /// <summary>Their texture is the index of the page.</summary>
    public List<SpriteInfo> Sprites { get; } = [];

    /// <summary>A picture that has a page to itself, edge to edge.</summary>
    public Atlas(Picture picture)
    {
        Pages.Add(new Page(picture.Bitmap.Width, picture.Bitmap.Height, picture.Bitmap.Bytes));
        Sprites.Add(Describe(new Spot(picture, 0, 0, 0)));
    }

    public Atlas(IReadOnlyList<Picture> pictures, int size)
    {
        var pages = new List<Skyline>();
        var spots = new List<Spot>();
        var width = Width(pictures, size);
        foreach (var picture in pictures.OrderByDescending(p => p.Cut.Height).ThenBy(p => p.Name, StringComparer.Ordinal))
            spots.Add(Place(picture, pages, width, size));

        foreach (var page in pages) Pages.Add(EmptyPage(width, Side(page.Used)));
        foreach (var spot in spots)
        {
            Paint(spot);
            Sprites.Add(Describe(spot));
        }
    }

    /// <summary>That length, or a little more.</summary>
    public static int Side(int pixels) => int.IsPow2(pixels) ? pixels + Short : pixels;

    static Page EmptyPage(int width, int height) => new(width, height, new byte[width * height * 4]);

    // Just below the smallest power of two whose square takes them all.
    static int Width(IReadOnlyList<Picture> pictures, int size)
    {
        var area = pictures.Sum(p => (p.Cut.Width + 2L * Margin) * (p.Cut.Height + 2 * Margin)) * 21 / 20;
        var widest = pictures.Max(p => p.Cut.Width) + 2 * Margin;
        var width = 64;
        while (width < size && (long)width * width < area || width - Short < widest) width *= 2;
        return width - Short;
    }

    static Spot Place(Picture picture, List<Skyline> pages, int width, int size)
    {
        int w = picture.Cut.Width + 2 * Margin, h = picture.Cut.Height + 2 * Margin;
        for (var i = 0; ; i++)
        {
            if (i == pages.Count) pages.Add(new Skyline(width, Math.Max(size - Short, h)));
            if (pages[i].Place(w, h) is var (x, y)) return new Spot(picture, i, x + Margin, y + Margin);
        }
    }

    void Paint(Spot spot)
    {
        var (picture, cut, page) = (spot.Picture.Bitmap, spot.Picture.Cut, Pages[spot.Page]);
        var from = picture.GetPixelSpan();
        for (var y = -Margin; y < cut.Height + Margin; y++)
        {
            var row = Math.Clamp(cut.Top + y, 0, picture.Height - 1) * picture.RowBytes;
            var to = ((spot.Y + y) * page.Width + spot.X) * 4;
            from.Slice(row + cut.Left * 4, cut.Width * 4).CopyTo(page.Pixels.AsSpan(to));
            for (var x = 1; x <= Margin; x++)
            {
                int left = Math.Max(cut.Left - x, 0), right = Math.Min(cut.Right - 1 + x, picture.Width - 1);
                from.Slice(row + left * 4, 4).CopyTo(page.Pixels.AsSpan(to - x * 4));
                from.Slice(row + right * 4, 4).CopyTo(page.Pixels.AsSpan(to + (cut.Width - 1 + x) * 4));
            }
        }
    }

    static SpriteInfo Describe(Spot spot)
    {
        var (picture, settings, cut) = (spot.Picture, spot.Picture.Settings, spot.Picture.Cut);
        // The bitmap's size is rounded, so each axis has a scale of its own.
        var scale = new Vector2((float)picture.Painted.Width / picture.Bitmap.Width, (float)picture.Painted.Height / picture.Bitmap.Height);
        var size = new Vector2(picture.Painted.Width, picture.Painted.Height) - new Vector2(2 * settings.Pad);
        var pivot = settings.Pivot is { } p ? new Vector2(p.X - settings.Pad, size.Y - (p.Y - settings.Pad)) / size : new Vector2(0.5f);
        var inner = new Vector4(
            cut.Left * scale.X - settings.Pad, (picture.Bitmap.Height - cut.Bottom) * scale.Y - settings.Pad,
            cut.Width * scale.X, cut.Height * scale.Y);
        return new SpriteInfo(
            picture.Name, spot.Page, new Vector4(spot.X, spot.Y, cut.Width, cut.Height), size, inner, pivot, settings.Unit, settings.Border,
            picture.Fault);
    }
}
