namespace Brisvale.Game;

/// <summary>The pieces of an area's thing come together. It only shows: the win has booked that already.</summary>
public sealed class UIFragmentFixPopup : UIBaseWindow
{
    public const string NameId = "FragmentFixPopup";

    const float MendSeconds = 2.5f;

    // Set by the template.
    public UiPuppet unlockSkeleton;
    public Label title;

    /// <summary>Appears when it can be closed.</summary>
    public SceneObject hint;

    Action? showBlackCallback;
    bool closeSignal;

    /// <summary>Ends when the player has seen it; at once after a level that mends nothing.</summary>
    public static Steps Play(int level)
    {
        if (ResourceManager.GetDialogueResource() is not { } dialogues || !dialogues.CanICombine(level, StartOrEnd.End)) yield break;
        if (!UIMainController.HasInstance || UIMainController.Instance.GetWindow<UIFragmentFixPopup>(NameId) is not { } popup) yield break;
        popup.title.Text = dialogues.GetDialogueData(UtilityTools.GetAreaType(level), DebrisType.DebrisThree, StartOrEnd.End)?.DebrisFixName ?? "";
        popup.OpenPopup(dialogues.GetDebrisFixAnimName(level), null);
        while (popup.IsWindowVisible()) yield return Wait.Frame;
    }

    public void OpenPopup(string skin, Action? callback)
    {
        OpenWindow();
        (showBlackCallback, closeSignal) = (callback, false);
        hint.SetActive(false);
        unlockSkeleton.SetSkin(skin);
        UtilityTools.ShowSkeletonAnimationWithIndex(unlockSkeleton, [new SkeletonAnimData { animName = "animation1" }]);
        AudioManager.Instance?.PlayDefaultUISound(AudioClipType.Reward);
        StopAll();
        Run(LetItMend());
    }

    /// <summary>A tap; it doesn't count before the thing is whole.</summary>
    public void OnShowBlackCallback()
    {
        if (!closeSignal || !IsWindowVisible()) return;
        var callback = showBlackCallback;
        showBlackCallback = null;
        callback?.Invoke();
        CloseWindow();
    }

    public override void TryCloseWindowByEscapeButton() => OnShowBlackCallback();

    Steps LetItMend()
    {
        yield return Wait.Seconds(MendSeconds);
        closeSignal = true;
        hint.SetActive(true);
    }
}
