/*
 * Gives a bool its value as the state begins, with nothing undone on exit.
 */
namespace Brisvale.Game;

public sealed class SetBoolOnEnter : StateBehaviour
{
    public string variableName = "";
    public bool variableValue;

    public override void OnEnter(MachinePlayer m) => m.Set(variableName, variableValue);
}
