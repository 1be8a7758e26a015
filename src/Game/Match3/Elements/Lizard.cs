namespace Match3Engine;

/// <summary>Climbs over the board and has to be caught.</summary>
public sealed class Lizard : Collectible
{
    // Set by the template.
    public SpriteView? Sr;

    internal Chip chip = null!;

    public override Chip GetChip() => chip;

    protected override void OnCreate() => chip = Host.Get<Chip>()!;
}
