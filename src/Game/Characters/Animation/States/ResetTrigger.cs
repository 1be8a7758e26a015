/*
 * Takes back the listed triggers either on entering the state or on leaving it, never both, as
 * onEnter chooses.
 */
namespace CharacterSystem.AnimatorStateMachine;

public sealed class ResetTrigger : StateBehaviour
{
    public string[] resetTriggers = [];

    /// <summary>Else when the state is left.</summary>
    public bool onEnter = true;

    public override void OnEnter(MachinePlayer m)
    {
        if (onEnter) Array.ForEach(resetTriggers, m.Reset);
    }

    public override void OnExit(MachinePlayer m)
    {
        if (!onEnter) Array.ForEach(resetTriggers, m.Reset);
    }
}
