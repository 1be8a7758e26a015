namespace Brisvale.Game;

/// <summary>The bool is set while the machine is in the group.</summary>
public sealed class SetStateMachineBool : StateBehaviour
{
    public string variableName = "";

    public override void OnGroupEnter(MachinePlayer m) => m.Set(variableName, true);

    public override void OnGroupExit(MachinePlayer m) => m.Set(variableName, false);
}
