// No building of the game has it; the scene TownDemo shows it.
namespace Brisvale.Game;

/// <summary>A skin whose object is switched only when its change is complete.</summary>
public abstract class BuildingSkinTimedComponent : BuildingSkinComponent
{
    /// <summary>Whether the skin is to show.</summary>
    protected bool Value { get; set; }

    public override void ForceSetSkin(bool value)
    {
        Value = value;
        base.ForceSetSkin(value);
    }

    public override void OnComplete() => Host.SetActive(Value);
}
