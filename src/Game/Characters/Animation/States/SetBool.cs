/*
 * Sets a bool of the machine on entering a state; leaving doesn't undo it.
 */
namespace CharacterSystem.AnimatorStateMachine;

public sealed class SetBool : StateBehaviour
{
    public string name = "";
    public bool value;

    public override void OnEnter(MachinePlayer m) => m.Set(name, value);
}
