namespace Brisvale.Game;

/// <summary>A gesture of one state.</summary>
public sealed class CallEvent : GestureBehaviour
{
    public override void OnEnter(MachinePlayer m) => Begin(m);

    public override void OnExit(MachinePlayer m) => End(m);
}
