namespace Match3Engine;

/// <summary>Where stone golems climb onto the board.</summary>
public sealed class StoneGolemHole : Immovable
{
    public bool random;

    internal Slot slot = null!;

    /// <summary>Climbers are born here beside those of the level's count.</summary>
    internal bool plus;

    internal int color;

    public override Chip? GetChip() => slot.GetChip();
}
