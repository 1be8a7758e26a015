using Match3Engine.LawnmowerBuilder;

namespace Match3Engine;

/// <summary>Drives across the board once it has got enough chips of its colour.</summary>
public sealed class Lawnmower : Block
{
    // Set by the template.
    public Body body;
    public Diamond diamond;
    public BodyGlow bodyGlow;
    public WindowGlow windowGlow;
    public DiamondGlow diamondGlow;
    public LawnmowerBottle bottle;
    public LawnmowerBlade blade;
    public SpriteView shadow;

    /// <summary>For the ways up and down.</summary>
    public Sprite shadowSprite;

    /// <summary>Smokes while it drives.</summary>
    public SceneObject Particle;

    internal int targetColor;

    /// <summary>Chips that it needs.</summary>
    internal int activateCount;

    /// <summary>Cells per second.</summary>
    internal float speed;

    internal MoveDirection direction;

    /// <summary>Of the blast at the end of its way, 0 to 3.</summary>
    internal int destroyExplosionRadius;
}
