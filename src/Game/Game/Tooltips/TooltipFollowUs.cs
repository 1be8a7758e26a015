using Brisvale.Game;

namespace Tooltips;

public sealed class TooltipFollowUs : TooltipData
{
    public override bool IsReady() => HasWebSite && !TooltipsController.Instance!.EverFollowUs && base.IsReady();

    public override void Show() => Queue(UIConstants.POPUP_FOLLOW_US);
}
