/*
 * Queues the rating popup while a website is set and the player hadn't rated at game start.
 */
using Brisvale.Game;

namespace Tooltips;

public sealed class TooltipRateUs : TooltipData
{
    public override bool IsReady(int wonLevel) => HasWebSite && !TooltipsController.Instance!.EverRatedUs && base.IsReady(wonLevel);

    public override void Show()
    {
        // Set before the popup is queued, so it is there when the window opens.
        UIMainController.Instance.GetWindow<UIRateUsPopup>(UIConstants.POPUP_RATE_US)
            ?.SetScreenSource(AnalyticsConstants.RATE_APP_SCREEN_SOURCE_LEVEL_FINISHED, AnalyticsConstants.RATE_APP_TRIGGERED_BY_USER);
        Queue(UIConstants.POPUP_RATE_US);
    }
}
