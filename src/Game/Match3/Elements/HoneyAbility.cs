namespace Match3Engine;

/// <summary>Sticks to a cell and grows.</summary>
public sealed class HoneyAbility : Ability
{
    public void Initialize() { }
}
