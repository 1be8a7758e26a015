namespace Brisvale.Game;

/// <summary>Tells for a moment that something was copied: the player's id, unless told otherwise.</summary>
public sealed class UICopyIDPopup : UIPopupWindow
{
    // Set by the template.
    public float timeToClose;
    public Label text;

    public static void Tell(string message)
    {
        if (UIMainController.Instance.GetWindow<UICopyIDPopup>(UIConstants.POPUP_COPY_ID) is not { } popup) return;
        popup.OpenWindow();
        popup.text.Text = message;
    }

    public override void OpenWindow()
    {
        base.OpenWindow();
        text.Text = SocialTexts.Get("GetFacebookId", Markup.Escape(GameServer.Instance.GetActualId));
        Run(CloseLater());
    }

    Steps CloseLater()
    {
        yield return Wait.Seconds(timeToClose);
        CloseWindow();
    }
}
