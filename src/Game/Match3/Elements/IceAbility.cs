namespace Match3Engine;

/// <summary>A layer of ice over a chip, made during play.</summary>
public sealed class IceAbility : Ability
{
    // Set by the template.
    // Pictures by the number of layers, and of what shines through by colour.
    public Sprite[] iceSpritesFront = [];
    public Sprite[] iceSpritesBack = [];
    public Sprite[] iceSpritesEffect = [];
    public SpriteView iceBodySr;
    public SpriteView? iceSrBack;
    public SpriteView? iceSrEffects;
}
