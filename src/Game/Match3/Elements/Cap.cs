namespace Match3Engine;

/// <summary>Holds free moves.</summary>
public sealed class Cap : ChipBehaviour
{
    // Set by the template.
    /// <summary>Shows the number of moves.</summary>
    public Label m_text;

    internal int MovesCount;
    internal Chip chip = null!;

    public override Chip GetChip() => chip;

    protected override void OnCreate() => chip = Host.Get<Chip>()!;

    /// <summary>Shows its moves.</summary>
    public void Initialize() { }
}
