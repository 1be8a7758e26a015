namespace Match3Engine;

/// <summary>Sends rockets to the goals.</summary>
public sealed class Firework : ChipBehaviour
{
    internal Chip chip = null!;

    public override Chip GetChip() => chip;

    protected override void OnCreate() => chip = Host.Get<Chip>()!;

    /// <summary>A plain colour.</summary>
    internal int Id;

    internal int colorId;

    public void Initialize() => chip.id = colorId;
}
