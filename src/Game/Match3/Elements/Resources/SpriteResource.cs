/*
 * Pairs one sprite with its view; no colour is involved, unlike in SpriteResourceSheet.
 */
namespace Match3Engine.Builder.Resource;

/// <summary>A picture for one view.</summary>
public sealed class SpriteResource
{
    public SpriteDirection direction;
    public Sprite sprite;

    public SpriteDirection GetDirection() => direction;

    public Sprite GetSprite() => sprite;
}
