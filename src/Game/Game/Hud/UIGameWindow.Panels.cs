namespace Brisvale.Game;

/// <summary>The panels are in the picture when they are told to be, and no window that they made room for is still open.</summary>
public sealed partial class UIGameWindow
{
    // Set by the template.
    public UIElementBaseAnimation topElementsAnimation;
    public UIElementBaseAnimation topRightElementsAnimation;
    public UIElementBaseAnimation bottomLeftElementsAnimation;
    public UIElementBaseAnimation bottomRightElementsAnimation;
    public UIElementBaseAnimation eventIconsAnimation;

    /// <summary>What is attached to places of the town; it fades with the top panels.</summary>
    public UiGroup centerMap;

    /// <summary>What is told by the way; it fades with the lower panels.</summary>
    public UiGroup notices;

    /// <summary>Lies over the town until the panels rest: a click or drag where one is still to come was meant for it.</summary>
    public SceneObject shield;

    /// <summary>Covers the button of the area, which stands where the arrow of a talk was: one click too many would open it.</summary>
    public SceneObject arrowShield;

    const float FadeSeconds = 0.25f, ArrowSeconds = 1.5f;

    readonly List<(UIBaseWindow Window, bool HidesTop)> covers = [];
    bool topWanted, bottomWanted;
    Routine? arrowIsForgotten;

    public bool IsTopShown { get; private set; }

    public bool IsBottomShown { get; private set; }

    public void ShowHUD() => Want(top: true, bottom: true);

    public void HideHUD() => Want(top: false, bottom: false);

    public void ShowBottomElements() => Want(topWanted, bottom: true);

    public void HideBottomElements() => Want(topWanted, bottom: false);

    public void ShowTopElements() => Want(top: true, bottomWanted);

    public void HideTopElements() => Want(top: false, bottomWanted);

    /// <summary>Closes the HUD's child windows and gives the town back to the player.</summary>
    public void ShowDefaultPanel()
    {
        SwitchChildWindow("");
        ShowHUD();
    }

    /// <summary>The panels stay away until this window has closed, however that comes about.</summary>
    /// <param name="window">Open, or waiting for its turn.</param>
    /// <param name="keepTop">The buttons at the top stay. The counters fade, as the window has its own.</param>
    public void HideBehind(UIBaseWindow window, bool keepTop = false)
    {
        covers.Add((window, !keepTop));
        Slide();
    }

    protected override void OnTick()
    {
        if (covers.RemoveAll(static x => x.Window == null || !x.Window.IsWindowVisible() && !IsComing(x.Window)) > 0) Slide();
        if (Rest() && covers.Count == 0) Sleep();
    }

    static bool IsComing(UIBaseWindow window) =>
        UIMainController.Instance.IsWaiting(window) || window is UICharacterDialogueWindow && (ActionManager.IsAboutToBegin || ActionManager.LeadsToLevel);

    static void Slide(bool show, params ReadOnlySpan<UIElementBaseAnimation> panels)
    {
        foreach (var panel in panels)
        {
            if (show) panel.ShowElement(UIAnimationMode.Default);
            else panel.HideElement(UIAnimationMode.Default);
        }
    }

    /// <summary>True when they have stopped. A click on a moving panel was meant for what was there before.</summary>
    static bool Rest(bool shown, params ReadOnlySpan<UIElementBaseAnimation> panels)
    {
        var rest = true;
        foreach (var panel in panels)
        {
            var moves = panel.IsAnimationPlaying();
            panel.Host.Get<UiGroup>()!.Interactable = shown && !moves;
            rest &= !moves;
        }

        return rest;
    }

    bool Rest()
    {
        var rest = Rest(IsTopShown, topElementsAnimation, topRightElementsAnimation)
            & Rest(IsBottomShown, bottomLeftElementsAnimation, bottomRightElementsAnimation, eventIconsAnimation);
        if (rest && IsBottomShown && arrowShield.Active && arrowIsForgotten is not { Running: true }) arrowIsForgotten = Run(ForgetArrow());
        // The panels answer at once. The town could be pulled along by a click that was still meant for the talk.
        rest &= !UICharacterDialogueWindow.IsRhythmOn;
        shield.SetActive(!rest);
        return rest;
    }

    Steps ForgetArrow()
    {
        yield return Wait.Seconds(ArrowSeconds);
        arrowShield.SetActive(false);
    }

    void Want(bool top, bool bottom)
    {
        (topWanted, bottomWanted) = (top, bottom);
        Slide();
    }

    void Slide()
    {
        Tween.Fade(topElementsAnimation.Host.Get<UiGroup>()!, covers.Exists(static x => !x.HidesTop) ? 0 : 1, FadeSeconds);
        var top = topWanted && !covers.Exists(static x => x.HidesTop);
        if (top != IsTopShown)
        {
            IsTopShown = centerMap.Interactable = top;
            Slide(top, topElementsAnimation, topRightElementsAnimation);
            Tween.Value(centerMap.Alpha, top ? 1 : 0, FadeSeconds, alpha => centerMap.Alpha = alpha, centerMap);
        }

        var bottom = bottomWanted && covers.Count == 0;
        if (bottom != IsBottomShown)
        {
            IsBottomShown = bottom;
            if (bottom && HasPlayer) UpdateSideButtons();
            Slide(bottom, bottomLeftElementsAnimation, bottomRightElementsAnimation, eventIconsAnimation);
            Tween.Fade(notices, bottom ? 1 : 0, FadeSeconds);
        }

        Rest();
        Wake();
    }
}
