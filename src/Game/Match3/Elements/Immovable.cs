namespace Match3Engine;

/// <summary>Something that stays on one cell.</summary>
public abstract class Immovable : ChipBehaviour
{
    /// <summary>Colour or number, as the kind reads it.</summary>
    public int id;

    /// <summary>Called once, when the maker has set the fields.</summary>
    public virtual void Initialize() { }
}
