namespace Match3Engine;

/// <summary>An item that has to reach a collector.</summary>
public sealed class Lamp : Collectible
{
    // Set by the template.
    public SpriteView? Sr;

    internal Chip chip = null!;

    public override Chip GetChip() => chip;

    protected override void OnCreate() => chip = Host.Get<Chip>()!;
}
