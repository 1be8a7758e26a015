namespace Match3Engine;

/// <summary>Where creatures climb onto the board.</summary>
public abstract class ClimberHole : Immovable
{
    public bool random;

    internal Slot slot = null!;

    /// <summary>Climbers are born here beside those of the level's count.</summary>
    internal bool plus;

    /// <summary>Of those that are born here; −1 is any.</summary>
    internal int color;

    public override Chip? GetChip() => slot.GetChip();

    protected override void OnCreate() => FieldAssistant.main.CacheItem(this);

    protected override void OnDestroy() => FieldAssistant.main.RemoveCachedItem(this);
}
