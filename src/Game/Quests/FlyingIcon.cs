namespace Brisvale.Game;

/// <summary>A copy of an icon that is free to move.</summary>
static class FlyingIcon
{
    /// <summary>It lies exactly over the icon, and its position is its middle.</summary>
    public static UiRect Make(Picture icon, Transform parent)
    {
        var source = (UiRect)icon.Transform;
        var copy = (UiRect)EngineObject.Clone(icon, parent).Transform;
        copy.AnchorMin = copy.AnchorMax = copy.Pivot = new Vector2(0.5f);
        copy.Size = new Vector2(source.Rect.Width, source.Rect.Height);
        copy.Position = source.Center;
        return copy;
    }
}
