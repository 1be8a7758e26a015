// No building of the game has it; the scene TownDemo shows it.
namespace Brisvale.Game;

/// <summary>How one skin of a <see cref="BuildingSmartHolon"/> comes and goes; this one only switches its object. That is named like the skin.</summary>
public class BuildingSkinComponent : Behaviour
{
    /// <summary>Its object shows while the skin doesn't.</summary>
    public bool revert;

    /// <summary>At once, whatever its kind.</summary>
    public virtual void ForceSetSkin(bool value) => Switch(value);

    public virtual void SetSkin(bool value, BuildingTransitionType type) => Switch(value);

    public virtual void OnComplete() { }

    void Switch(bool value)
    {
        Host.SetActive(value != revert);
        OnComplete();
    }
}
