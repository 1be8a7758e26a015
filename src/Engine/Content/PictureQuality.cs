namespace Brisvale.Engine;

/// <summary>In which size the pictures are read. Sprites keep their places and lengths in all of them.</summary>
public enum PictureQuality
{
    Usual,
    /// <summary>For small windows: pictures that have a low-resolution twin come as that.</summary>
    Low,
    /// <summary>For high windows: up to double size.</summary>
    Sharp,
}
