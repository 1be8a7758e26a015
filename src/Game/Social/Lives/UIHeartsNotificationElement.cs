namespace Brisvale.Game;

/// <summary>The town's button for the inbox. Where no friends can write, it shows only while something waits.</summary>
public sealed class UIHeartsNotificationElement : Behaviour
{
    // Set by the template.
    public Label heartsMessagesTextElement;
    public SceneObject badge;

    PassingNote? note;

    /// <summary>The player is being told of what has just landed here.</summary>
    public bool IsTelling => note != null;

    public void UpdateElement(int count)
    {
        heartsMessagesTextElement.Text = count.ToString();
        badge.SetActive(count > 0);
        // A gift may still be flying to it.
        Host.SetActive(count > 0 || RequestsManager.Instance is { requests.Count: > 0 } || GameServer.HasAddress && FacebookActions.IsFacebookLoggedIn());
    }

    /// <summary>So many gifts have just landed, which a player may look for in the bag.</summary>
    public void TellOf(int gifts)
    {
        // They may have been taken out again at once.
        if (RequestsManager.Instance is { requests.Count: > 0 }) note = PassingNote.Show(this, RewardTexts.Count("Letterbox.Landed", gifts));
    }

    public void OnButtonClick()
    {
        if (UIMainController.Instance.GetWindow<UILivesInboxPopup>(UIConstants.POPUP_REQUESTS) is not { } inbox) return;
        inbox.OpenPopup();
        UIGameWindow.Current?.HideBehind(inbox);
    }
}
