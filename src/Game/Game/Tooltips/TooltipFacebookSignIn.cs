/*
 * Queues the login popup after a fitting level, unless the player can log out already.
 */
using Brisvale.Game;

namespace Tooltips;

public sealed class TooltipFacebookSignIn : TooltipData
{
    public override bool IsReady(int wonLevel) => !FacebookActions.CanLogOut && base.IsReady(wonLevel);

    public override void Show() => Queue(UIConstants.POPUP_FB_LOGIN);
}
