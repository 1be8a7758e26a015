/*
 * Queues the follow popup while a website is set and the player hadn't followed at game start.
 */
using Brisvale.Game;

namespace Tooltips;

public sealed class TooltipFollowUs : TooltipData
{
    public override bool IsReady(int wonLevel) => HasWebSite && !TooltipsController.Instance!.EverFollowUs && base.IsReady(wonLevel);

    public override void Show() => Queue(UIConstants.POPUP_FOLLOW_US);
}
