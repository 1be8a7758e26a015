namespace Brisvale.Game;

/// <summary>Draws one of several even steps from 0 to 1.</summary>
public sealed class SetRandomFloat : StateBehaviour
{
    public string floatParameterName = "";
    public int numberOfStates;

    public override void OnEnter(MachinePlayer m) =>
        m.Set(floatParameterName, numberOfStates < 2 ? 0 : Rand.Looks.Int(0, numberOfStates) / (numberOfStates - 1f));
}
