/*
 * Sets a bool when the machine leaves a group of states, with no counterpart on entering.
 */
namespace Brisvale.Game;

public sealed class SetStateMachineBoolOnExit : StateBehaviour
{
    public string variableName = "";
    public bool variableValue;

    public override void OnGroupExit(MachinePlayer m) => m.Set(variableName, variableValue);
}
