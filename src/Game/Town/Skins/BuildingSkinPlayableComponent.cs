// No building of the game has it; the scene TownDemo shows it.
namespace Brisvale.Game;

/// <summary>A skin with a machine, which stands still once the skin is set. It passes the events of its clips on.</summary>
public sealed class BuildingSkinPlayableComponent : BuildingSkinTimedComponent
{
    // Set by the template.

    /// <summary>Only a forced change hides it.</summary>
    public bool onlyActivate;

    public MachinePlayer? m_Animator;
    public List<NamedEvent> events = [];

    public override void SetSkin(bool value, BuildingTransitionType type)
    {
        if (value || !onlyActivate) ForceSetSkin(value);
    }

    public override void OnComplete()
    {
        base.OnComplete();
        if (m_Animator != null) m_Animator.Enabled = false;
    }

    /// <summary>Lets the machine run again; without one it takes that of its object.</summary>
    public void UpdateAnimator()
    {
        if (m_Animator == null) m_Animator = Host.Get<MachinePlayer>() ?? Host.Add<MachinePlayer>();
        m_Animator.Enabled = true;
    }

    /// <summary>Clips call it.</summary>
    public void Event(string name) => events.Find(x => x.name == name)?.m_event.Raise();

    public sealed class NamedEvent
    {
        public string name = "";
        public Signal m_event = new();
    }
}
