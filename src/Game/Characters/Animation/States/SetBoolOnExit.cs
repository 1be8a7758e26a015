/*
 * Gives a bool its value only when the state is left; entering changes nothing.
 */
namespace Brisvale.Game;

public sealed class SetBoolOnExit : StateBehaviour
{
    public string variableName = "";
    public bool variableValue;

    public override void OnExit(MachinePlayer m) => m.Set(variableName, variableValue);
}
