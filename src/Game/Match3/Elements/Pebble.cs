namespace Match3Engine;

/// <summary>A nut that matches nothing.</summary>
public sealed class Pebble : Collectible
{
    // Set by the template.
    public SpriteView? Sr;

    internal Chip chip = null!;

    public override Chip GetChip() => chip;

    protected override void OnCreate() => chip = Host.Get<Chip>()!;
}
