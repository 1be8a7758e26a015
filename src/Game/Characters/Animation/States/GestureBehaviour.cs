namespace Brisvale.Game;

/// <summary>Marks where a gesture begins and ends: its prop shows meanwhile, and whoever waits for it goes on afterwards.</summary>
public abstract class GestureBehaviour : StateBehaviour
{
    public string AnimationName = "";

    /// <summary>It goes on in another state, which ends it.</summary>
    public bool onlyActivate;

    protected void Begin(MachinePlayer m) => m.Host.Get<AnimationObjectsActivator>()?.SetActiveHolon(AnimationName, true);

    protected void End(MachinePlayer m)
    {
        if (onlyActivate) return;
        m.Host.Get<CharacterAnimatorController>()?.AnimationEnd();
        m.Host.Get<AnimationObjectsActivator>()?.SetActiveHolon(AnimationName, false);
    }
}
