/*
 * Gives parts of the lawnmower their own component types over one shared way to set and mirror a
 * sprite. The sealed classes here add no members and differ by type alone. Both setters write to
 * spriteRenderer, so it must be assigned first.
 */
namespace Match3Engine.LawnmowerBuilder;

/// <summary>One picture of the lawnmower; the classes below only tell which.</summary>
public abstract class SpriteComponent : Behaviour
{
    public SpriteView spriteRenderer;

    /// <summary>
    /// Null is passed on too, so it replaces the previous picture.
    /// </summary>
    public virtual void SetSprite(Sprite? sprite) => spriteRenderer.Sprite = sprite;

    /// <summary>The pictures look to the left.</summary>
    public virtual void SetDirection(MoveDirection direction) => spriteRenderer.FlipX = direction == MoveDirection.Right;
}

public sealed class Body : SpriteComponent;

public sealed class BodyGlow : SpriteComponent;

public sealed class Diamond : SpriteComponent;

public sealed class DiamondGlow : SpriteComponent;

public sealed class WindowGlow : SpriteComponent;

public sealed class Glass : SpriteComponent;

public sealed class LiquidBot : SpriteComponent;

public sealed class Blade : SpriteComponent;

public sealed class BladeOver : SpriteComponent;

public sealed class Rivet : SpriteComponent;
