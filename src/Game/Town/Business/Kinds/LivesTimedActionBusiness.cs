/*
 * Hands out one life per cycle, using the timer of TimedBusinessItem, and opens a popup instead
 * when the lives are full.
 */
using Brisvale.Game;

namespace Business;

public sealed class LivesTimedActionBusinessNode : TimedActionBusinessNode
{
    public override BusinessItem GetBuilding() => new LivesTimedActionBusiness(this);
}

/// <summary>Gives a life. While the player has all, it keeps it.</summary>
public sealed class LivesTimedActionBusiness(LivesTimedActionBusinessNode node) : TimedActionBusiness(node)
{
    public override void Action()
    {
        // Asked before Ready, so that a tap at full lives neither restarts the cycle nor removes
        // the bubble.
        if (Game.IsHeartsLimitReached())
        {
            UIMainController.Instance.GetWindow(UIConstants.POPUP_LIVES_FULL)?.OpenWindow();
        }
        else if (Ready())
        {
            BeginCycle();
            Game.AddHearts(1);
            activeCloud = false;
        }

        // The use is tracked in each case, even when no life was given.
        base.Action();
    }
}
