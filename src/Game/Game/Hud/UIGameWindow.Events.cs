/*
 * Keeps the buttons of timed contests, boxes, the wheel and the strongbox in step with their
 * state. UpdateEvents draws everything when the lower panels return, then starts a timer that
 * repeats only UpdateTimes; the level box and the strongbox are redrawn by their own methods.
 * ShowAct is the shared way to show a timed act, and HasBox the shared question about the level
 * box. Clicks open a window through Open, or take a reward and redraw its button at once.
 */
using System.Globalization;
using Match3Engine;

namespace Brisvale.Game;

/// <summary>The buttons of what runs by the clock or by levels: contests, boxes, the wheel, the strongbox.</summary>
public sealed partial class UIGameWindow
{
    // Set by the template.
    public UIUpdater eventsTimer;
    public SceneObject WinningStreakBtn;
    public Label winningStreakTimeText;
    public SceneObject FireworkBtn;
    public Label FireworkTimeText;
    public ClipPlayer fireworkFly;
    public Label fireworkFlyCount;
    public SceneObject FreeBoxRoot;
    public SceneObject FreeBoxTimeBtn;
    public SceneObject FreeBoxGetBtn;
    public Label FreeBoxTimeText;
    public Picture FreeBoxScroll;
    public SceneObject BtnBoxGet;
    public SceneObject BtnBoxReach;
    public Label textBoxNextLevel;
    public Picture boxScrollbar;
    public UiPuppet skeletonBoxGet;
    public UiPuppet skeletonBoxWait;
    public SceneObject buttonStrongBox;
    public Label StrongBoxCoinCount;

    static GeneralSettings General => ResourceManager.GetGeneralSettings();

    /// <summary>The highest level that is won.</summary>
    static int MaxUnlockedLevel => Progress.NewestLevel - 1;

    public void UpdateWinningStreakTime()
    {
        var streak = ResourceManager.GetWinningStreakAwardSettings();
        // Comes before ShowAct, which reads whether the act is open and how long it has left.
        streak.Begin();
        ShowAct(streak, WinningStreakBtn, winningStreakTimeText);
    }

    public void UpdateFireworkTime()
    {
        var contest = ResourceManager.GetFireworkSettings();
        // Remembered before the redraw below, so that the change from shown to hidden can be
        // noticed. On the next tick this is false, and AwaitPrize isn't called every second.
        var ran = FireworkBtn.Active;
        contest.Join();
        ShowAct(contest, FireworkBtn, FireworkTimeText);
        // Until the last run is paid, it would show that one's ranking.
        if (!contest.IsJoined) FireworkBtn.SetActive(false);
        if (ran && !FireworkBtn.Active) GameController.Instance!.AwaitPrize();
    }

    public void UpdateFreeBoxTime()
    {
        // No free box before the first level is won.
        FreeBoxRoot.SetActive(MaxUnlockedLevel > 0);
        if (!FreeBoxRoot.Active) return;
        var box = ResourceManager.GetFreeBoxSettings();
        var left = box.GetSecondsLeft();
        FreeBoxTimeBtn.SetActive(left > 0);
        FreeBoxGetBtn.SetActive(left <= 0);
        // A ready box has no countdown, so its text and bar are left as they were.
        if (left <= 0) return;
        FreeBoxTimeText.Text = RewardTexts.TimeLeft(left);
        // The bar fills as time passes: with a duration of 3600 and 900 left, it stands at 0.75.
        FreeBoxScroll.Fill = 1 - (float)left / box.GetDuration();
    }

    /// <summary>The box on the way: ready, or how many levels are still before it.</summary>
    public void BoxDataUpdate()
    {
        var canGet = HasBox(out var nextLevel, out var type);
        BtnBoxGet.SetActive(canGet);
        // HasBox gives -1 as the next level when there is no box controller, which hides this
        // button too.
        BtnBoxReach.SetActive(!canGet && nextLevel > 0 && MaxUnlockedLevel > 0);
        var interval = General.MapBoxIntervalLevel;
        // Levels done in the present interval: with an interval of 10, the next box at 30 and 24
        // won, 24 + 10 - 30 gives 4, shown as "4/10" with the bar at 0.4.
        var done = MaxUnlockedLevel + interval - nextLevel;
        textBoxNextLevel.Text = string.Create(CultureInfo.InvariantCulture, $"{done}/{interval}");
        boxScrollbar.Fill = (float)done / interval;

        var puppet = canGet ? skeletonBoxGet : skeletonBoxWait;
        puppet.SetSkin(type == MapBoxType.Gift ? "Giftbox" : "Box");
        // Queued only when nothing plays, as repeated updates would otherwise pile up loops.
        if (canGet && puppet.Current == null) puppet.Queue("animation", loop: true);
    }

    public void UpdateStrongBoxUI()
    {
        buttonStrongBox.SetActive(Strongbox.IsOpen);
        StrongBoxCoinCount.Text = Strongbox.IsFull ? RewardTexts.Get("Strongbox.Full") : TextUtils.WithThousands(Strongbox.Coins);
    }

    public bool IsFirework() => FireworkBtn.Active;

    public void ShowFireworkFly() => fireworkFly.Host.SetActive(true);

    public void HideFireworkFly() => fireworkFly.Host.SetActive(false);

    /// <summary>The fireworks of a level fly to the contest's button.</summary>
    public void PlayFireworkFlyAni(int count)
    {
        fireworkFlyCount.Text = count.ToString(CultureInfo.InvariantCulture);
        fireworkFly.Play("FrwBombFly");
    }

    public void OnWinningStreakClick() => Open("WinningStreakPopup");

    public void OnGuyFawkesNightClick() => Open("GuyFawkesNightPopup");

    public void OnStrongBoxClick() => Open("StrongboxPopup");

    public void OnBoxFreeClick() => Open("BoxFreeBoxPopup");

    public void OnGetBoxFreeClick()
    {
        ResourceManager.GetFreeBoxSettings().Take();
        // Shows the new countdown now instead of at the next tick of the timer.
        UpdateFreeBoxTime();
    }

    public void OnBoxReachClick()
    {
        if (UIMainController.Instance.GetWindow<UIBoxIntroPopup>("BoxIntroPopup") is not { } popup) return;
        // Only the two out values matter here; the popup tells of the box whether or not it can be
        // taken.
        HasBox(out var nextLevel, out var type);
        popup.OpenPopup(type, nextLevel, null);
        HideBehind(popup);
    }

    public void OnBoxGetClick()
    {
        MapBoxController.Instance?.TryUnlockBox(Match3Type.Default, "", MaxUnlockedLevel, null);
        // The box may be gone now, so the button and the count to the next one are worked out
        // again.
        BoxDataUpdate();
    }

    /// <summary>
    /// The preset values of -1 and Gift stand only when there is no controller; otherwise its
    /// answer replaces both.
    /// </summary>
    static bool HasBox(out int nextLevel, out MapBoxType type)
    {
        (nextLevel, type) = (-1, MapBoxType.Gift);
        return MapBoxController.HasInstance && MapBoxController.Instance!.CheckHasUnlockBox(Match3Type.Default, "", MaxUnlockedLevel, out nextLevel, out type);
    }

    static void ShowAct(TimedAct act, SceneObject button, Label time)
    {
        button.SetActive(act.ActIsOpen());
        // The time is written only for an open act; a hidden button keeps its old text.
        if (button.Active) time.Text = RewardTexts.TimeLeft(act.GetSecondsLeft());
    }

    /// <summary>Boxes, contests and bonuses.</summary>
    public void UpdateEvents()
    {
        BoxDataUpdate();
        UpdateStrongBoxUI();
        UpdateTimes();
        eventsTimer.StartUpdater(UpdateTimes, 1);
    }

    /// <summary>Once a second, so that what begins or comes back shows without a visit to a level.</summary>
    void UpdateTimes()
    {
        // The timer goes on calling, so the player is checked for on each call.
        if (!HasPlayer) return;
        UpdateWinningStreakTime();
        UpdateFireworkTime();
        UpdateFreeBoxTime();
        var isSpinFree = Progress.MaxMatch3Level > General.TurnplateOpenLevel && TurnplateSetting.IsReady;
        // The wheel's button and its hint go together: both show only while a spin is ready, and
        // both vanish once it is used.
        turnplateBtn.SetActive(isSpinFree);
        SetTurnplateHint(isSpinFree);
    }
}
