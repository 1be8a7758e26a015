namespace Match3Engine;

/// <summary>Sticks to a cell and grows.</summary>
public sealed class HoneyAbility : Ability
{
    // Set by the template.
    public BorderedTile border;

    public void Initialize() { }
}
