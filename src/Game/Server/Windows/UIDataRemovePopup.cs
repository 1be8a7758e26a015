namespace Brisvale.Game;

/// <summary>Removes all of the player's data, on the server and here, once the word for it is typed.</summary>
public sealed class UIDataRemovePopup : UIBaseWindow
{
    public const string NameId = "DataRemovePopup";

    public Label text;
    public TextField inputField;
    public SceneObject GrayButton;
    public SceneObject OkButton;

    /// <summary>Lies over everything here while the server thinks: nobody closes the window, and hears then that all is gone.</summary>
    public SceneObject waiting;

    static UILostConnectionPopup? Message => UILostConnectionPopup.Instance;

    public override void OpenWindow()
    {
        base.OpenWindow();
        text.Text = TellWhatGoes(GlobalStorageController.Instance.LocalStorage.GetLocalSaves().progressData);
        // The word has to be typed every time.
        inputField.Text = "";
        inputField.Selected = true;
    }

    public void OnValueChanged(string text)
    {
        OkButton.SetActive(IsTheWord(text));
        GrayButton.SetActive(!IsTheWord(text));
    }

    public void OnConfirmClick()
    {
        if (waiting.Active) return;
        if (!IsTheWord(inputField.Text)) Message?.OpenPopupConfirmStr(null);
        else if (!GameServer.HasAddress) RemoveLocalData();
        else NetworkUtilities.CheckInternetConnection(AskServer);
    }

    public void OnCloseButtonClick() => CloseWindow();

    static bool IsTheWord(string text) => text.Equals("confirm", StringComparison.OrdinalIgnoreCase);

    /// <summary>The server removes what lies under a name only for who has signed in with that.</summary>
    static string TellWhatGoes(ProgressData town)
    {
        var (level, coins, owner) = (town.Match3Level, TextUtils.WithThousands(town.SavedCoins), Markup.Escape(town.owner));
        if (owner == "") return RewardTexts.Get("DataRemovePopup.Text", level, coins);
        return GameServer.HasAddress && FacebookActions.IsFacebookLoggedIn()
            ? RewardTexts.Get("DataRemovePopup.TextSignedIn", level, coins, owner)
            : RewardTexts.Get("DataRemovePopup.TextSignedOut", level, coins, owner);
    }

    static void RemoveLocalData()
    {
        GameServer.Instance.StopSettling();
        if (PlayerFiles.Wipe() is { } stayed) Message?.ShowNotAllGone(stayed, _ => Device.Quit());
        else Message?.OpenPopupReStartGameHint(_ => Device.Quit());
    }

    void AskServer(bool online)
    {
        if (!online)
        {
            Message?.OpenPopupCheckConnection(TryAgain);
            return;
        }

        ShowWaiting(true);
        GameServer.Instance.DataRemove(reply =>
        {
            ShowWaiting(false);
            if (reply.IsOk) RemoveLocalData();
            // Else the player might think that the data is gone.
            else Message?.OpenPopupNothingRemoved(null);
        });
    }

    void ShowWaiting(bool isOn)
    {
        waiting.SetActive(isOn);
        PreventWindowEscape(isOn);
    }

    /// <summary>In the next frame, when the message has closed. Escape leads out.</summary>
    void TryAgain(PopupCallbackParameters answer)
    {
        if (answer.CallbackType == PopupCallbackType.Accepted) InvokeHelper.Invoke(OnConfirmClick, Wait.Frame);
    }
}
