namespace Match3Engine.Builder.Resource;

/// <summary>Views of a device; the one to the right is that to the left, mirrored.</summary>
public enum SpriteDirection
{
    Left = 0,
    Down = 1,
    Up = 2,
}
