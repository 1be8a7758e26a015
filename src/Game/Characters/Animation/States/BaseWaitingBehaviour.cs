namespace Brisvale.Game;

/// <summary>Acts when the machine has been in the state for a while.</summary>
public abstract class BaseWaitingBehaviour : StateBehaviour
{
    public bool loop;
    public float waitingTime = 10;

    float m_Time;
    bool m_Finished;

    public override void OnEnter(MachinePlayer m) => (m_Time, m_Finished) = (waitingTime, false);

    public override void OnUpdate(MachinePlayer m)
    {
        if (m_Finished || (m_Time -= Clock.Delta) > 0) return;
        Action(m);
        (m_Time, m_Finished) = (waitingTime, !loop);
    }

    protected abstract void Action(MachinePlayer m);
}
