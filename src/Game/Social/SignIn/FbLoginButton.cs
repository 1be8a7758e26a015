namespace Brisvale.Game;

/// <summary>Shows its button from a reminder to sign in until the player has done so.</summary>
public sealed class FbLoginButton : Behaviour
{
    // Set by the template.
    public FacebookActions.FbLoginRewardedType _rewardedType;
    public SceneObject button;

    public void ClickButtonAction() => FacebookActions.LoginToFbWithInternetChecking(_rewardedType);

    protected override void OnEnable()
    {
        button.SetActive(false);
        FacebookActions.OnCallFbReminder += ActivateButton;
    }

    protected override void OnDisable()
    {
        FacebookActions.OnCallFbReminder -= ActivateButton;
        FacebookActions.OnFbLogin -= FbLoginCallBack;
    }

    void ActivateButton()
    {
        button.SetActive(!FacebookActions.IsFacebookLoggedIn());
        FacebookActions.OnFbLogin -= FbLoginCallBack;
        if (button.Active) FacebookActions.OnFbLogin += FbLoginCallBack;
    }

    /// <summary>After an attempt that failed it listens for the next.</summary>
    void FbLoginCallBack(bool succes) => ActivateButton();
}
