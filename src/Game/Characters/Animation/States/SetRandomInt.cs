namespace Brisvale.Game;

/// <summary>Draws which of several states comes next, from 0 on.</summary>
public sealed class SetRandomInt : StateBehaviour
{
    public string intParameterName = "";
    public int numberOfStates;

    public override void OnEnter(MachinePlayer m) => m.Set(intParameterName, Rand.Looks.Int(0, numberOfStates));
}
