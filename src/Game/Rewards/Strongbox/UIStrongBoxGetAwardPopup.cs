namespace Brisvale.Game;

/// <summary>Shows a level's coins falling into the strongbox, and goes by itself or with a click.</summary>
public sealed class UIStrongBoxGetAwardPopup : UIRewardWindow
{
    public const string WindowName = "StrongBoxGetAwardPopup";

    const string FullBox = "full strongbox";

    const float CountDelay = 0.35f;
    const float CountSeconds = 1;
    const float StaySeconds = 2;

    // Set by the template.
    public UiPuppet skeleton;
    public SceneObject countUIRoot;
    public Label coinCount;
    public SceneObject fullImage;
    public SceneObject fullHint;

    /// <summary>Adds the coins and shows that.</summary>
    public void OpenPopup(int addCoin, Action? showBlackCallback)
    {
        var before = Strongbox.Coins;
        Strongbox.Add(addCoin);
        ShowDrop(before, showBlackCallback);
    }

    /// <summary>After a level. False when there is nothing new to see: a box that was full before shows itself once a day.</summary>
    /// <param name="oriCoin">What it held before.</param>
    public bool TryShowDrop(int oriCoin)
    {
        if (oriCoin < Strongbox.Capacity)
        {
            if (Strongbox.Coins <= oriCoin) return false;
        }
        else
        {
            if (!OnceADay.IsDue(FullBox)) return false;
            OnceADay.Note(FullBox);
        }

        ShowDrop(oriCoin, null);
        return true;
    }

    /// <summary>For coins that are in it already.</summary>
    /// <param name="oriCoin">What it held before.</param>
    /// <param name="showBlackCallback">Runs at the closing.</param>
    public void ShowDrop(int oriCoin, Action? showBlackCallback)
    {
        SetCallback(showBlackCallback);
        OpenPopup();
        Run(Drop(oriCoin));
    }

    /// <summary>A click anywhere.</summary>
    public void OnSkipClick()
    {
        if (IsWindowVisible()) CloseWindow();
    }

    Steps Drop(int oriCoin)
    {
        var isInMaxValue = oriCoin >= Strongbox.Capacity;
        countUIRoot.SetActive(false);
        coinCount.Text = TextUtils.WithThousands(oriCoin);
        coinCount.Host.SetActive(!isInMaxValue);
        fullImage.SetActive(isInMaxValue);
        fullHint.SetActive(isInMaxValue);
        if (!isInMaxValue) AudioManager.Instance?.PlayCachedSound("safecoinsdrop", 1);
        var dropped = false;
        UtilityTools.ShowSkeletonAnimationWithIndex(skeleton,
            [new() { animName = isInMaxValue ? "animation2" : "animation", callback = () => dropped = true }]);
        yield return Wait.Until(() => dropped);

        countUIRoot.SetActive(true);
        TweenPlayer.Restart(countUIRoot);
        yield return Wait.Seconds(CountDelay);
        if (!isInMaxValue)
        {
            AudioManager.Instance?.PlayCachedSound("safecoinscount", 1);
            Tween.Value(oriCoin, Strongbox.Coins, CountSeconds, x => coinCount.Text = TextUtils.WithThousands((int)MathF.Round(x)), coinCount);
        }
        yield return Wait.Seconds(StaySeconds - CountDelay);
        CloseWindow();
    }
}
