/*
 * Fires its trigger once waitingTime has run out, and after each further wait if loop is set.
 */
namespace Brisvale.Game;

public class WaitAndSetTrigger : BaseWaitingBehaviour
{
    public string trigger = "";

    protected override void Action(MachinePlayer m) => m.Fire(trigger);
}
