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

    /// <summary>Slides it out again; none while it slides.</summary>
    Action? leave;

    /// <param name="quest">Its icon and title are shown.</param>
    /// <param name="duration">Seconds between the two slides, with nothing over it.</param>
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

    protected override void OnTick()
    {
        // Its time runs while it can be read. A scene needs the whole picture.
        if (leave is null || !ActionManager.IsPlaying && (!CalmTown.IsQuiet || (_duration -= Clock.Delta) > 0)) return;
        leave();
        leave = null;
    }

    void SlideIn(Vector2 corner, Vector2 hidden, Vector2 shown, Action hide)
    {
        elementRectTransform.AnchorMin = elementRectTransform.AnchorMax = corner;
        elementRectTransform.AnchoredPosition = hidden;
        leave = null;
        Slide(shown, () => leave = hide);
    }

    void Slide(Vector2 to, Action then)
    {
        _tweener?.Kill();
        _tweener = Tween.Place(elementRectTransform, to, animDuration).OnDone(then);
    }
}
