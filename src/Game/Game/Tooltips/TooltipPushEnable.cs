/*
 * Queues the push popup; the level condition alone decides when.
 */
using Brisvale.Game;

namespace Tooltips;

public sealed class TooltipPushEnable : TooltipData
{
    public override void Show() => Queue(UIConstants.POPUP_PUSH_ENABLE);
}
