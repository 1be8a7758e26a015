namespace Brisvale.Engine;

/// <summary>In which size the pictures are read, from the smallest up. Sprites keep their places and lengths in all of them.</summary>
public enum PictureQuality
{
    /// <summary>For small windows: pictures that have a low-resolution twin come as that.</summary>
    Low,
    Usual,
    /// <summary>For high windows: up to double size.</summary>
    Sharp,
}
