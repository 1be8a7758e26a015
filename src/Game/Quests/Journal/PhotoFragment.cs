namespace Brisvale.Game;

/// <summary>A piece of a historical photo.</summary>
public class PhotoFragment
{
    /// <summary>Unique within its photo.</summary>
    public string Id { get; set; } = "";

    public string SpriteName { get; set; } = "";

    public FragmentSize Size { get; set; }

    /// <summary>Its place in the photo, in canvas units.</summary>
    public int PointX { get; set; }

    public int PointY { get; set; }

    public bool Rotated { get; set; }

    public bool Unlocked { get; set; }

    public string HistoricalPhotoId { get; set; } = "";

    public Sprite? Sprite => StoryPictures.Get("HistoricalPhotos/" + HistoricalPhotoId, SpriteName);
}

public readonly record struct FragmentSize(int Width, int Height)
{
    /// <summary>A number for its shape, turned or not.</summary>
    public int FragmentType => (Width + Height) * 100 + Math.Abs(Width - Height);
}
