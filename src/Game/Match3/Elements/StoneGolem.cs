namespace Match3Engine;

/// <summary>Hops over the board and leaves stones.</summary>
public sealed class StoneGolem : Collectible
{
    // Set by the template.

    /// <summary>Its look; the skin shows the hits that it still takes.</summary>
    public Puppet ChipSkeleton;

    /// <summary>Hits that it still takes.</summary>
    public int level = 3;

    internal Chip chip = null!;

    public override Chip GetChip() => chip;

    protected override void OnCreate() => chip = Host.Get<Chip>()!;
}
