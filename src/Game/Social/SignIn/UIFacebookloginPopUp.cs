namespace Brisvale.Game;

/// <summary>Invites the player to sign in, for coins. A login closes it.</summary>
public sealed class UIFacebookloginPopUp : UIBaseWindow
{
    // Set by the template.
    public Label _rewardMoneyLabel;
    public Label text;

    /// <summary>Not promised to a player who has had it. Who signs in may have had it in a town of their own.</summary>
    public SceneObject reward;

    bool _needShowButton;

    public override void OpenWindow()
    {
        base.OpenWindow();
        _rewardMoneyLabel.Text = TextUtils.WithThousands(ResourceManager.GetGameSettings().facebook_login_reward_coins);
        reward.SetActive(!StorageController.Instance!.Progress.GiveFBGift);
        text.Text = SocialTexts.Get(!GameServer.HasAddress ? "SignInPopup.TextAlone" : reward.Active ? "SignInPopup.TextFirst" : "SignInPopup.Text");
    }

    /// <summary>As a reminder: when it closes, the town gets a button for later.</summary>
    public void OpenWindowWithShowButton()
    {
        _needShowButton = true;
        OpenWindow();
    }

    public void FbLoginButtonAction() => FacebookActions.LoginToFbWithInternetChecking(FacebookActions.FbLoginRewardedType.RewardedCoins);

    public void ClickCloseButton()
    {
        FacebookActions.ClearInternalFbCallBack();
        CloseWindow();
    }

    public override void TryCloseWindowByEscapeButton() => ClickCloseButton();

    public override void CloseWindow()
    {
        if (_needShowButton) FacebookActions.CallFbReminderCb();
        _needShowButton = false;
        base.CloseWindow();
    }
}
