namespace Brisvale.Game;

/// <summary>Before it fires, it draws which of several states comes.</summary>
public sealed class WaitAndSetRandomInt : WaitAndSetTrigger
{
    public string intParameterName = "";
    public int numberOfStates;

    protected override void Action(MachinePlayer m)
    {
        m.Set(intParameterName, Rand.Looks.Int(0, numberOfStates));
        base.Action(m);
    }
}
