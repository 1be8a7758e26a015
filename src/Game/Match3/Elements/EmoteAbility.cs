namespace Match3Engine;

/// <summary>Shows on a cell that the hammer would win here.</summary>
public sealed class EmoteAbility : Ability
{
    internal Slot slot = null!;

    public Chip? GetChip() => slot.GetChip();

    public void Initialize() { }

    /// <summary>Takes it off the cell.</summary>
    public void DestroyEmote() { }
}
