using Brisvale.Game;

namespace Tooltips;

public sealed class TooltipFacebookSignIn : TooltipData
{
    public override bool IsReady() => !FacebookActions.IsFacebookLoggedIn() && base.IsReady();

    public override void Show() => Queue(UIConstants.POPUP_FB_LOGIN);
}
