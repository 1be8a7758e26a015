/*
 * Shows the player's own code for sharing or copying, and redeems a friend's code once per save. A
 * claim passes local checks, then the server, then Response, which picks a message or calls Claim.
 * Progress.EverInputInviteCode records the success and hides the claim tab from then on.
 */
namespace Brisvale.Game;

/// <summary>One tab shows the player's code, the other takes a friend's, once.</summary>
public sealed class UIInviteFriendsWithCodePopup : UIPopupWindow
{
    public const string WindowName = "InviteFriendsWithCodePopup";

    // Set by the template.
    public UISharingFacebookButton ButtonShareFacebook;
    public Label TextMyIDCode;
    public Toggle InviteFriendTap;
    public Toggle ClaimRewardsTap;
    public SceneObject invitePage;
    public SceneObject claimPage;
    public TextField InputInviteID;

    /// <summary>
    /// Not reset on opening, so closing and reopening the popup during a request can't start a
    /// second claim.
    /// </summary>
    bool isClaiming;

    static string OwnCode => GameServer.Instance.GetCurrentSessionId();

    static ProgressData Progress => StorageController.Instance!.Progress;

    static UILostConnectionPopup Message => UILostConnectionPopup.Instance!;

    public static void Open() => UIMainController.Instance.GetWindow<UIInviteFriendsWithCodePopup>(WindowName)?.OpenPopup();

    public override void OpenWindow()
    {
        base.OpenWindow();
        ButtonShareFacebook.SetLinkCode(OwnCode);
        ButtonShareFacebook.Host.SetActive(ButtonShareFacebook.HasLink);
        TextMyIDCode.Text = OwnCode;
        if (Progress.EverInputInviteCode) InviteFriendTap.Value = true;
        ClaimRewardsTap.Host.SetActive(!Progress.EverInputInviteCode);
        // Called directly, so the pages fit the tabs even if no toggle has changed.
        OnTabChanged();
    }

    public void OnTabChanged()
    {
        // Both pages follow ClaimRewardsTap alone, so one shows and the other doesn't.
        invitePage.SetActive(!ClaimRewardsTap.Value);
        claimPage.SetActive(ClaimRewardsTap.Value);
        InputInviteID.Selected = ClaimRewardsTap.Value;
    }

    public void OnCopyButtonClick()
    {
        Device.Clipboard = OwnCode;
        UICopyIDPopup.Tell(SocialTexts.Get("Code.Copied"));
    }

    public void OnClaimButtonClick()
    {
        if (isClaiming) return;
        // "AB 12" becomes "AB12", and a text of nothing but spaces counts as empty.
        var code = InputInviteID.Text.Replace(" ", "");
        if (code == "")
        {
            Message.OpenPopupEmptyCode(null);
        }
        else if (code == OwnCode)
        {
            Message.OpenPopupUserSelf(null);
        }
        else
        {
            isClaiming = true;
            GameServer.Instance.InviteClaimReward(code, reply => GameController.Instance!.Receive(() => Response(reply)));
        }
    }

    void Response(InviteClaimRewardResponse reply)
    {
        // Cleared for every reply, so a refused code can be corrected and sent again.
        isClaiming = false;
        if (reply.code == GameServerResponseStatuses.ONLY_ONCE_ERROR) Message.OpenPopupCodeUsedUp(null);
        else if (reply.Status == GameServerResponseStatus.GameError) Message.OpenPopupCheckConnection(null);
        else if (!reply.IsOk) Message.OpenServerError(null);
        else if (reply.data!.code == InviteClaimRewardData.AlreadyInvitedByMe) Message.OpenHasInputUserCode(null);
        else if (reply.data.code == InviteClaimRewardData.NoSuchCode) Message.OpenPopupUserInvalid(null);
        else Claim();
    }

    void Claim()
    {
        // The flag is checked again here, so a late reply can't bring the reward twice.
        if (Progress.EverInputInviteCode) return;
        // Set before Give, which saves.
        Progress.EverInputInviteCode = true;
        InputInviteID.Text = "";
        // The player may have closed the popup during the request; the reward comes all the same.
        if (IsWindowVisible()) CloseWindow();
        InviteReward.Give(SocialTexts.Get("Code.Fits"));
    }
}
