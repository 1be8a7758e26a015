/*
 * Shows a mail mark and a hearts count, both kept up to date by events of the mailbox and the
 * request inbox. Listen attaches to the present instances and draws the first state at once, since
 * events only tell of later changes. StopListening detaches from the instances remembered in the
 * fields, not from whichever are current by then.
 */
namespace Brisvale.Game;

/// <summary>The letter and the lives of friends, while some wait.</summary>
public sealed class UINotificationsPanel : Behaviour
{
    // Set by the template.
    public UISaleNotificationContainer saleNotificationContainer;
    public SceneObject mailNotificationElement;

    public UIHeartsNotificationElement heartsNotificationElement;

    MailManager? mailbox;
    RequestsManager? inbox;

    public void UpdateHeartsNotifications(int count) => heartsNotificationElement.UpdateElement(count);

    public void UpdateMailNotifications() => mailNotificationElement.SetActive(mailbox != null && mailbox.mails.Count > 0);

    /// <summary>Follows the mailbox of the present game.</summary>
    public void Listen()
    {
        // Otherwise a second call would attach the handlers twice, or leave them on an earlier
        // mailbox.
        StopListening();
        mailbox = MailManager.HasInstance ? MailManager.Instance : null;
        if (mailbox != null)
        {
            mailbox.OnAddMail += UpdateMailNotifications;
            mailbox.OnRemoveMail += UpdateMailNotifications;
        }

        UpdateMailNotifications();
        if (RequestsManager.Instance is not { } requests) return;
        inbox = requests;
        inbox.OnAddRequest += UpdateHeartsNotifications;
        UpdateHeartsNotifications(inbox.BadgeCount);
    }

    protected override void OnFirstFrame() => GameServer.Instance.CheckServer();

    protected override void OnDestroy() => StopListening();

    void StopListening()
    {
        inbox.OrNull()?.OnAddRequest -= UpdateHeartsNotifications;
        if (mailbox == null) return;
        mailbox.OnAddMail -= UpdateMailNotifications;
        mailbox.OnRemoveMail -= UpdateMailNotifications;
    }
}
