namespace Brisvale.Game;

/// <summary>A gesture of a whole group of states.</summary>
public sealed class CallEventStateMachine : GestureBehaviour
{
    public override void OnGroupEnter(MachinePlayer m) => Begin(m);

    public override void OnGroupExit(MachinePlayer m) => End(m);
}
