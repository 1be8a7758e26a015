namespace Brisvale.Game;

/// <summary>On a switch of the interface: lets it snow in the town, and remembers that.</summary>
public sealed class UISnowTrigger : Behaviour
{
    public const string key = "nysnow";

    /// <summary>What the player chose last, in any run.</summary>
    public static bool IsWanted => !Prefs.Has(key) || Prefs.Int(key) == 1;

    /// <summary>Brings back what was chosen last, whenever it is shown.</summary>
    public bool setOnEnable;

    /// <summary>On the town's camera; none without a town.</summary>
    public static ParticleTrigger? Snow => CameraController.Instance?.Host.Get<ParticleTrigger>();

    public void OnPress(bool state)
    {
        if (Snow is not { } snow) return;
        snow.Trigger(state);
        Prefs.Set(key, state ? 1 : 0);
        Prefs.Save();
    }

    /// <summary>For this run only.</summary>
    public void Flip() => Snow?.Trigger();

    protected override void OnEnable()
    {
        if (setOnEnable && Prefs.Has(key)) Snow?.Trigger(Prefs.Int(key) == 1);
    }
}
