namespace Brisvale.Game;

/// <summary>The envelope on the town's HUD: it opens the oldest letter.</summary>
public sealed class UIMailNotificationElement : Behaviour
{
    /// <summary>A key without a letter just leaves the mailbox.</summary>
    public void OnGetMailButton()
    {
        if (MailManager.Instance is not { mails: [var key, ..] } mailbox) return;
        if (UIMainController.Instance.GetWindow<UIMailPopup>(UIConstants.POPUP_MAIL) is not { } popup || popup.IsWindowVisible()) return;
        popup.origin = ResourceManager.GetAllMails()?.GetMail(key);
        if (popup.origin == null) Log.Warning($"there is no letter \"{key}\"", this);
        popup.OpenWindow();
        mailbox.RemoveMail(key);
    }
}
