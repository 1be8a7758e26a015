namespace Brisvale.Game;

/// <summary>A row of the inbox: a friend's life, or a friend's ask for one.</summary>
public class UIRequestItem : UIObject<RequestInfo>
{
    // Set by the template.
    public Picture iconImage;
    public Label OperationTextElement;
    public Label NameTextElement;
    public Label SendHint;
    public UiGroup canvasGroup;
    public SceneObject waitIcon;

    /// <summary>False while its request is under way, or waits for its turn.</summary>
    public bool IsInteractable => canvasGroup.Interactable;

    public void SetInteractable(bool value)
    {
        (canvasGroup.Interactable, canvasGroup.Alpha) = (value, value ? 1 : UIConstants.NOT_INTERACTABLE_ALPHA);
        waitIcon.SetActive(!value);
    }

    public void OnButtonClick() => Origin.OnItemClick?.Invoke(this);

    protected override void OnOriginSet()
    {
        var (sender, isGift) = (Origin.Sender!, Origin.Type == RequestInfo.RequestType.Gift);
        NameTextElement.Text = Markup.Escape(sender.Name);
        OperationTextElement.Text = SocialTexts.Get(isGift ? "LivesInbox.ItemAcceptLabel" : "LivesInbox.ItemSendLabel");
        SendHint.Text = SocialTexts.Get(isGift ? "LivesInbox.Sent" : "LivesInbox.Asks", Markup.Escape(sender.FirstName));
        UtilityTools.ShowUserImage(iconImage, sender);
    }
}
