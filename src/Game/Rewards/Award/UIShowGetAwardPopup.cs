/*
 * Keeps awards in line in waiting and moves one at a time into current, which blocks the others
 * until it ends. Show and SetBoxOpenSkeletonData fill the line, OpenNext chooses how the window
 * opens, and OpenWindow takes the award and runs Present. A tap runs Leave, which launches the
 * flights and closes the window. Finish ends the award, called by the first picture's landing or,
 * when nothing flies, by CloseWindow; it then calls OpenNext for the award behind.
 */
using System.Linq;

namespace Brisvale.Game;

/// <summary>Presents awards, one after the other: the box opens, the items appear and, after a tap, fly to the HUD. It grants nothing.</summary>
public sealed class UIShowGetAwardPopup : UIPopupWindow
{
    public const string WindowName = "ShowGetAwardPopup";

    const float SnapBoxSeconds = 1.317f;
    const float GiftSeconds = 1.417f;
    const float ItemSeconds = 0.15f;
    const float GrowSeconds = 0.35f;
    const float snapDeltaTime = 0.4f;
    const float BoxFadeSeconds = 1;
    const float FadeSeconds = 0.25f;
    const float ReadingSeconds = 0.6f;

    // Set by the template.
    public UiPuppet box;
    public UiPuppet gift;
    public UiGroup title;
    public Label titleText;
    public Label HintText;

    /// <summary>The row of all items but coins.</summary>
    public UiRect ItemRoot;

    public UiRect CoinItemRoot;
    public SceneObject TapToContinue;

    readonly List<Award> waiting = [];
    readonly List<(BaseReward Reward, SceneObject View)> items = [];

    /// <summary>From the opening until its items have landed.</summary>
    Award? current;

    /// <summary>
    /// In a level this skips awards that were made outside one, so a level's award can overtake
    /// them; in the town it is simply the first in line.
    /// </summary>
    Award? Next => waiting.Find(static award => award.IsOfLevel || !SceneLoader.IsInLevel);

    /// <summary>
    /// While set, closing the window doesn't end the award; the landing does.
    /// </summary>
    bool flying;
    Vector2 aboveCoins;
    bool isCanHideWindow;

    /// <summary>Opens in its turn.</summary>
    public void Show(Award award)
    {
        award.Under = UIMainController.Instance.GetActiveWindows();
        waiting.Add(award);
        // An award behind others still gets its try when it is the one that may be shown here,
        // such as a level's award behind one of the town. If another is on show, OpenNext does
        // nothing and Finish comes back to it.
        if (waiting.Count == 1 || Next == award) OpenNext();
    }

    /// <summary>The awards in line are never shown.</summary>
    public void DropWaiting()
    {
        // Copied and cleared before the callbacks run, since one of them may show a new award and
        // so change the list.
        var dropped = waiting.ToArray();
        waiting.Clear();
        foreach (var award in dropped) award.Finish();
    }

    /// <summary>Prepares rewards that have been granted; the caller opens the popup.</summary>
    public void SetBoxOpenSkeletonData(List<BaseReward> listBaseReward, EM_ShowGetAwardTitleType titleType, EM_ShowGetAwardSkeletonType skeletonType,
        string skinName, AudioClipType clipType, Action? callback, string hintTextsStr, bool SnapOpen)
    {
        var skin = skeletonType == EM_ShowGetAwardSkeletonType.gift ? Award.Giftbox : skinName;
        waiting.Add(new Award(listBaseReward)
        {
            Title = titleType,
            Skin = skin,
            Sound = clipType,
            OnClosed = callback,
            Hint = hintTextsStr,
            SnapOpen = SnapOpen,
        });
    }

    /// <summary>Prepares rewards that have been granted, and come without a box; the caller opens the popup.</summary>
    public void SetBoxOpenSkeletonData(List<BaseReward> listBaseReward, EM_ShowGetAwardTitleType titleType, AudioClipType clipType, Action? callback,
        string hintTextsStr, bool SnapOpen) =>
        waiting.Add(new Award(listBaseReward) { Title = titleType, Sound = clipType, OnClosed = callback, Hint = hintTextsStr, SnapOpen = SnapOpen });

    public override void OpenWindow()
    {
        if (current is not null) return;
        current = Next;
        if (current is not null) waiting.Remove(current);
        // With no award for this place, or none with anything to draw, the window stays closed.
        // Finish still runs the callback, and the windows queued behind get their turn.
        if (current is null || !current.Rewards.Exists(static x => x.GetUIBlueprintNameLightEffect() is not null))
        {
            Finish();
            UIMainController.Instance.TryOpenWindowFromOpenQueue();
            return;
        }
        base.OpenWindow();
        AudioManager.Instance?.PlayDefaultUISound(current.Sound);
        UIGameWindow.Current?.HideBehind(this);
        Run(Present(current));
    }

    public override void CloseWindow()
    {
        if (!IsWindowVisible()) return;
        StopAll();
        isCanHideWindow = false;
        base.CloseWindow();
        // Closed before the items took off, there is no landing to wait for, so the award ends
        // here and its callback still runs.
        if (!flying) Finish();
    }

    /// <summary>A tap anywhere.</summary>
    public void CloseWindowAction()
    {
        if (!isCanHideWindow) return;
        // Reset at once, so that a second tap can't start Leave again.
        isCanHideWindow = false;
        Run(Leave());
    }

    protected override void CreateWindow()
    {
        // The row's place in the template, read before Prepare moves it for awards without coins.
        aboveCoins = ItemRoot.AnchoredPosition;
        base.CreateWindow();
    }

    void OpenNext()
    {
        if (current is not null || waiting.Count == 0) return;
        // In a level with only the town's awards in line, the window is left to open in the town.
        // An AtOnce award opens directly in a level, or over the windows noted in Under; the rest
        // take their place in the queue.
        if (Next is not { } next) UIMainController.Instance.OpenInTown(this);
        else if (next.AtOnce && (SceneLoader.IsInLevel || UIMainController.Instance.HasOnly(next.Under))) OpenWindow();
        else OpenWindowInQueue();
    }

    void Finish()
    {
        var award = current;
        // Cleared before the callback, so that an award shown from within it can open right away;
        // the OpenNext below then finds current set and returns. The finally keeps the line moving
        // when a callback throws.
        current = null;
        flying = false;
        try
        {
            award?.Finish();
        }
        finally
        {
            OpenNext();
        }
    }

    Steps Present(Award award)
    {
        Prepare(award);
        var puppet = award.SkeletonType == EM_ShowGetAwardSkeletonType.gift ? gift : box;
        // Without a skin both puppets stay hidden, but the fading loop below still runs, as it
        // also times when a tap counts.
        if (award.Skin is not null) yield return OpenBox(puppet, award);

        Tween.Fade(title, 1, FadeSeconds);
        // All have their places from the start, so that the row doesn't shift.
        foreach (var reward in award.Rewards.Order(new ShopBaseRewardComparer())) AddItem(reward);
        foreach (var (_, view) in items)
        {
            view.SetActive(true);
            view.Transform.LocalScale = Vector3.Zero;
            Tween.Scale(view.Transform, Vector3.One, GrowSeconds).Eased(Ease.OutBack);
            // Items follow each other after 0.15 s, so their growth of 0.35 s overlaps; with
            // SnapOpen it is 0.15 + 0.4 = 0.55 s, and each has grown before the next comes.
            yield return Wait.Seconds(award.SnapOpen ? ItemSeconds + snapDeltaTime : ItemSeconds);
        }

        // The last item is still on its way out of the box.
        yield return Wait.Seconds(GrowSeconds - ItemSeconds);
        HintText.Text = award.Hint;
        // Lets the block in the loop run once, when left has gone from 1 down to 0.4, after 0.6 s.
        // Run in each later frame, it would allow taps again after one had started Leave.
        var isReadable = false;
        // Not a tween: that would go on into the next award.
        for (var left = BoxFadeSeconds; left > 0; left -= Clock.Delta)
        {
            // A click that was meant for the box would take the items away unread.
            if (!isReadable && left <= BoxFadeSeconds - ReadingSeconds)
            {
                isReadable = isCanHideWindow = true;
                TapToContinue.SetActive(true);
            }

            puppet.Color = Rgba.White.WithAlpha(left / BoxFadeSeconds);
            yield return Wait.Frame;
        }
        puppet.Host.SetActive(false);
    }

    void Prepare(Award award)
    {
        items.Clear();
        // Removes what the award before left behind. Its pictures that still fly hang under the
        // fly popup's root by now, so they aren't touched.
        UtilityTools.ClearChild(ItemRoot);
        UtilityTools.ClearChild(CoinItemRoot);
        box.Host.SetActive(false);
        gift.Host.SetActive(false);
        TapToContinue.SetActive(false);
        title.Alpha = 0;
        titleText.Text = RewardTexts.Get("Award.Title." + award.Title);
        HintText.Text = "";
        // Without coins below it, the row has the light to itself.
        ItemRoot.AnchoredPosition = award.Rewards.Exists(static x => x is CoinsReward) ? aboveCoins : CoinItemRoot.AnchoredPosition;
    }

    /// <summary>The wait ends when the items may come.</summary>
    Wait OpenBox(UiPuppet puppet, Award award)
    {
        puppet.Host.SetActive(true);
        puppet.Color = Rgba.White;
        puppet.SetSkin(award.Skin!);
        if (puppet == gift)
        {
            UtilityTools.ShowSkeletonAnimationWithIndex(puppet, [new() { animName = "Giftbox1" }]);
            return Wait.Seconds(GiftSeconds);
        }
        if (award.SnapOpen)
        {
            // One box4 for each reward: three rewards play box2, box3 and three times box4, the
            // last two with a timeDelta of 0.2. The wait doesn't cover them all; it has a fixed
            // length.
            var sparks = award.Rewards.Select((_, i) => new SkeletonAnimData { animName = "box4", timeDelta = i == 0 ? 0 : 0.2f });
            UtilityTools.ShowSkeletonAnimationWithIndex(puppet, [new() { animName = "box2" }, new() { animName = "box3" }, .. sparks]);
            return Wait.Seconds(SnapBoxSeconds);
        }
        // Here no fixed time is used: the items come when box3 calls back.
        var open = false;
        UtilityTools.ShowSkeletonAnimationWithIndex(puppet,
            [new() { animName = "box1" }, new() { animName = "box2" }, new() { animName = "box3", callback = () => open = true }]);
        return Wait.Until(() => open);
    }

    void AddItem(BaseReward reward)
    {
        var slot = Templates.Make("AwardSlot", reward is CoinsReward ? CoinItemRoot : ItemRoot);
        if (RewardViews.Make(reward, slot.Transform, light: true) is not { } view)
        {
            // A reward without a view leaves no gap in the row, and isn't in items, so it doesn't
            // fly either.
            Destroy(slot);
            return;
        }
        view.SetActive(false);
        items.Add((reward, view));
    }

    Steps Leave()
    {
        TapToContinue.SetActive(false);
        Tween.Fade(title, 0, FadeSeconds);
        foreach (var (_, view) in items)
            if (view.Find<UiGroup>() is { } light)
                Tween.Fade(light, 0, FadeSeconds);
        yield return Wait.Seconds(FadeSeconds);

        // Must come before CloseWindow: it sets flying, without which closing would end the award
        // before anything has landed.
        Launch();
        if (items.Count > 1) yield return Wait.Seconds(items.Count * 0.05f);
        CloseWindow();
    }

    void Launch()
    {
        // With nothing to carry, flying stays false and CloseWindow ends the award.
        if (items.Count == 0 || UIMainController.Instance.GetWindow<UIFlyToolPopup>(UIFlyToolPopup.WindowName) is not { } flights) return;
        flying = true;
        for (var i = 0; i < items.Count; i++)
        {
            var (reward, view) = items[i];
            // Only the first flight gets Finish, so the award ends once; the flights take equally
            // long. A true fade keeps the picture opaque: of several items all but coins stay so,
            // while coins or a lone item fade out.
            flights.SetData(view, view, HudTargets.Of(reward), i == 0 ? Finish : null, fade: items.Count > 1 && reward is not CoinsReward);
            // SetData holds a single flight, so each must be started before the next is set.
            flights.OpenPopup();
        }
    }
}
