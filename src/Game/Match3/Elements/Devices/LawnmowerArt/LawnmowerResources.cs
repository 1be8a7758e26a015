/*
 * Looks up the lawnmower's sprites in tables that start empty and are searched by direction. Each
 * getter hands its table to one of two Find overloads, which turn the move direction into a
 * picture direction and ask the matching entry for its sprite. Body, diamond and glass also pass a
 * colour on to that entry. Without a matching entry the caller gets null.
 */
using Match3Engine.Builder.Resource;

namespace Match3Engine.LawnmowerBuilder;

/// <summary>The lawnmower's pictures by direction, some also by colour. A part without a picture has none.</summary>
public sealed class LawnmowerResources : DataAsset
{
    public SpriteResourceSheet[] body = [];
    public SpriteResourceSheet[] diamond = [];
    public SpriteResourceSheet[] glass = [];
    public SpriteResource[] bodyGlow = [];
    public SpriteResource[] windowGlow = [];
    public SpriteResource[] diamondGlow = [];
    public SpriteResource[] liquid = [];
    public SpriteResource[] liquidBot = [];

    public Sprite? GetBody(MoveDirection bodyDirection, int color) => Find(body, bodyDirection, color);

    public Sprite? GetDiamond(MoveDirection bodyDirection, int color) => Find(diamond, bodyDirection, color);

    public Sprite? GetGlass(MoveDirection bodyDirection, int color) => Find(glass, bodyDirection, color);

    public Sprite? GetBodyGlow(MoveDirection bodyDirection) => Find(bodyGlow, bodyDirection);

    public Sprite? GetWindowGlow(MoveDirection bodyDirection) => Find(windowGlow, bodyDirection);

    public Sprite? GetDiamondGlow(MoveDirection bodyDirection) => Find(diamondGlow, bodyDirection);

    public Sprite? GetLiquid(MoveDirection bodyDirection) => Find(liquid, bodyDirection);

    public Sprite? GetLiquidBot(MoveDirection bodyDirection) => Find(liquidBot, bodyDirection);

    /// <summary>
    /// Right shares the Left pictures, so whoever shows them must also mirror them, as
    /// SpriteComponent.SetDirection does with FlipX. Any other value throws, even for an empty
    /// table, since Find converts before it searches.
    /// </summary>
    public static SpriteDirection ToSpriteDirection(MoveDirection direction) => direction switch
    {
        MoveDirection.Down => SpriteDirection.Down,
        MoveDirection.Up => SpriteDirection.Up,
        MoveDirection.Left or MoveDirection.Right => SpriteDirection.Left,
        _ => throw new ArgumentOutOfRangeException(nameof(direction)),
    };

    static Sprite? Find(SpriteResourceSheet[] table, MoveDirection direction, int color)
    {
        var view = ToSpriteDirection(direction);
        // The first entry with this direction wins; a later duplicate is never reached.
        return Array.Find(table, x => x.GetDirection() == view)?.GetSprite(color);
    }

    static Sprite? Find(SpriteResource[] table, MoveDirection direction)
    {
        var view = ToSpriteDirection(direction);
        return Array.Find(table, x => x.GetDirection() == view)?.GetSprite();
    }
}
