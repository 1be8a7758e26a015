namespace Brisvale.Game;

/// <summary>The letter and the lives of friends, while some wait.</summary>
public sealed class UINotificationsPanel : Behaviour
{
    // Set by the template.
    public SceneObject mailNotificationElement;

    public SceneObject heartsNotificationElement;

    // PENDING(social): UIHeartsNotificationElement on "inbox" in hud.xml, UpdateHeartsNotifications and its subscriptions

    MailManager? mailbox;

    public void UpdateMailNotifications() => mailNotificationElement.SetActive(mailbox != null && mailbox.mails.Count > 0);

    /// <summary>Follows the mailbox of the present game.</summary>
    public void Listen()
    {
        StopListening();
        mailbox = MailManager.HasInstance ? MailManager.Instance : null;
        if (mailbox != null)
        {
            mailbox.OnAddMail += UpdateMailNotifications;
            mailbox.OnRemoveMail += UpdateMailNotifications;
        }

        UpdateMailNotifications();
    }

    protected override void OnDestroy() => StopListening();

    void StopListening()
    {
        if (mailbox is null) return;
        mailbox.OnAddMail -= UpdateMailNotifications;
        mailbox.OnRemoveMail -= UpdateMailNotifications;
    }
}
