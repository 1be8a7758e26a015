namespace Brisvale.Game;

/// <summary>The town's button for the inbox. Where no friends can write, it shows only while something waits.</summary>
public sealed class UIHeartsNotificationElement : Behaviour
{
    // Set by the template.
    public Label heartsMessagesTextElement;
    public SceneObject badge;

    public void UpdateElement(int count)
    {
        heartsMessagesTextElement.Text = count.ToString();
        badge.SetActive(count > 0);
        // A gift may still be flying to it.
        Host.SetActive(count > 0 || RequestsManager.Instance is { requests.Count: > 0 } || GameServer.HasAddress && FacebookActions.IsFacebookLoggedIn());
    }

    public void OnButtonClick()
    {
        if (UIMainController.Instance.GetWindow<UILivesInboxPopup>(UIConstants.POPUP_REQUESTS) is not { } inbox) return;
        inbox.OpenPopup();
        UIGameWindow.Current?.HideBehind(inbox);
    }
}
