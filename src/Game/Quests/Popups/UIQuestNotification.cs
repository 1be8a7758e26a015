namespace Brisvale.Game;

/// <summary>A card with a quest's icon and title that slides in at an upper corner of the town's HUD, and out again.</summary>
public sealed class UIQuestNotification : Behaviour
{
    // Set by the template.
    public Picture questIconImage;
    public Label textElement;
    public Vector2 rightActivePosition;
    public Vector2 rightHiddenPosition;
    public Vector2 leftActivePosition;
    public Vector2 leftHiddenPosition;
    public UiRect elementRectTransform;
    public float animDuration;

    Motion? _tweener;
    float _duration;

    /// <param name="quest">Its icon and title are shown.</param>
    /// <param name="duration">Seconds between the two slides.</param>
    /// <param name="right">Else on the left.</param>
    public void ShowNotification(Quest quest, float duration, bool right)
    {
        Host.SetActive(true);
        questIconImage.Show(StoryPictures.QuestIcon(quest));
        textElement.Text = quest.LocalizedTitle;
        _duration = duration;
        if (right) ShowNotificationRight();
        else ShowNotificationLeft();
    }

    public void ShowNotificationRight() => SlideIn(Vector2.One, rightHiddenPosition, rightActivePosition, HideNotificationRight);

    public void ShowNotificationLeft() => SlideIn(Vector2.UnitY, leftHiddenPosition, leftActivePosition, HideNotificationLeft);

    public void HideNotificationRight() => Slide(rightHiddenPosition, SetHolonNotActive);

    public void HideNotificationLeft() => Slide(leftHiddenPosition, SetHolonNotActive);

    public bool IsTweenerPlaying() => _tweener is { Playing: true };

    public void SetHolonNotActive() => Host.SetActive(false);

    void SlideIn(Vector2 corner, Vector2 hidden, Vector2 shown, Action hide)
    {
        elementRectTransform.AnchorMin = elementRectTransform.AnchorMax = corner;
        elementRectTransform.AnchoredPosition = hidden;
        Slide(shown, () =>
        {
            if (Host.ActiveInScene) Run(After(_duration, hide));
            else SetHolonNotActive();
        });
    }

    void Slide(Vector2 to, Action then)
    {
        _tweener?.Kill();
        _tweener = Tween.Place(elementRectTransform, to, animDuration).OnDone(then);
    }

    static Steps After(float seconds, Action action)
    {
        yield return Wait.Seconds(seconds);
        action();
    }
}
