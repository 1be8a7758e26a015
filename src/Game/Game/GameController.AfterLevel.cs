using Match3Engine;
using Tooltips;

namespace Brisvale.Game;

/// <summary>What the town shows after a won level, one thing after the other. All of it was booked and saved before.</summary>
public sealed partial class GameController
{
    // Seconds.
    const float AfterPlayButton = 0.3f;
    const float TurnplateDelay = 3.5f;
    const float AfterSignIn = 1;
    const float NewArea = 1;
    const float FireworksFlight = 1.56f;

    /// <summary>Of the newest win. A quick player may win again before it is through.</summary>
    Routine? road;

    /// <summary>The player went on before all that a win brings had come. Until it has, there is nothing in between that is only to be looked at.</summary>
    bool isInHurry;

    /// <summary>The part that the player has seen last since the town opened, or is about to see.</summary>
    int shownDebris;

    /// <summary>From a win until the last step has been taken; popups may still wait in line then.</summary>
    public bool IsShowingWin => road is { Running: true };

    static GeneralSettings General => ResourceManager.GetGeneralSettings();

    bool HasNewDebris => Progress.NewDebris > 0 && Progress.NewDebris != shownDebris;

    /// <summary>Presents the winning streak after the newest win, unless a morning did, and the contest after the win that unlocks it.</summary>
    /// <param name="reached">The level after that win.</param>
    /// <param name="OpenWinningStreak">The winning streak is announced, with its popup.</param>
    public void CheckActOpen(int reached, out bool OpenWinningStreak)
    {
        OpenWinningStreak = reached == Progress.MaxMatch3Level && ResourceManager.GetWinningStreakAwardSettings().TryAnnounce(isAfterWin: true);
        var contest = ResourceManager.GetFireworkSettings();
        contest.Check();
        if (reached == General.FireworkOpenLevel) contest.TryAnnounce();
    }

    /// <summary>Still in the level.</summary>
    void BeginRoad(ValueChangedArgs<int> args)
    {
        var isNewLevel = args.New <= General.MaxLevelLimit && Progress.MaxMatch3Level < args.New;
        if (isNewLevel)
        {
            Progress.MaxMatch3Level = args.New;
            if (ResourceManager.GetDebrisDataBase()?.TryGetDebrisData(Match3Type.Default, "", args.Old) is { } part) Progress.NewDebris = part.id;
            CheckAbLevelLoader();
        }

        UploadToGameCenter(args.Old);
        isInHurry |= IsShowingWin;
        road = Run(StartShowCompleteMapLevel(args, isNewLevel, road));
    }

    /// <param name="args">The level just won, and the next one.</param>
    /// <param name="isNewLevel">The player hadn't won it before.</param>
    /// <param name="earlier">The road of the win before.</param>
    Steps StartShowCompleteMapLevel(ValueChangedArgs<int> args, bool isNewLevel, Routine? earlier)
    {
        do yield return Wait.Frame;
        while (!CalmTown.IsNow);
        if (isInHurry) UIGameWindow.Current!.DoUpdatePlayBtnLevelUI();
        // What the last win has brought comes before the player is gone again.
        while (earlier is { Running: true }) yield return Wait.Frame;

        if (!isInHurry) yield return Run(CelebrateOnPlayButton());
        yield return UntilTownIsFree();
        if (isNewLevel) yield return Run(CheckTurnplate(args.New));
        TooltipsController.Instance?.ShowTooltip(args.Old);
        // The game may have ended before the question was answered.
        var isWelcome = args.Old >= General.DialogWelcomRepeatLevel && !Progress.EverShowInputDialog;
        if (isNewLevel)
        {
            Progress.EverShowFirstOpenDebris |= ResourceManager.GetDebrisDataBase()?.TryGetDebrisData(Match3Type.Default, "", args.New) is not null;
            yield return Run(ShowDebris());
        }

        yield return Run(AreaUnlockPopup(args.New));
        if (isWelcome) yield return Run(Welcome());
        else if (isNewLevel) yield return Run(TryShowWinningStreakHint(args.New));
        if (!isInHurry) yield return Run(FlyFireworks());
        yield return UntilTownIsFree();
        CompleteLevel(args, isNewLevel);
    }

    /// <summary>The player has closed what was open, and isn't in the next level already.</summary>
    static Wait UntilTownIsFree() => Wait.Until(static () => CalmTown.IsFree);

    /// <summary>Something to look at. A click ends the wait, and nothing else.</summary>
    Steps Look(float seconds)
    {
        for (; seconds > 0 && !isInHurry && !Pointer.Down; seconds -= Clock.Delta) yield return Wait.Frame;
    }

    Steps CelebrateOnPlayButton()
    {
        UIGameWindow.Current!.DoPlayBtnTween(null);
        // Nobody shall outrun a part that a lesson speaks of.
        return Look(FUE.HasOneAboutParts ? 0 : UIGameWindow.Current.playBtnTween.Motion.Length + AfterPlayButton);
    }

    /// <summary>Once the wheel is unlocked it is pointed at, and then opens by itself.</summary>
    Steps CheckTurnplate(int reached)
    {
        if (reached != General.TurnplateOpenLevel + 1) yield break;
        var hud = UIGameWindow.Current!;
        hud.ShowTurnplateBtn();
        hud.SetTurnplateHint(true);
        if (reached == Progress.MaxMatch3Level) yield return Run(Look(TurnplateDelay));
        yield return UntilTownIsFree();
        // The player may have followed the hint meanwhile.
        if (TurnplateSetting.IsReady) hud.OpenTurnplateWindow();
    }

    /// <summary>The part that a win has brought, and then the lesson that speaks of it.</summary>
    Steps ShowDebris()
    {
        if (!HasNewDebris || ResourceManager.GetDebrisDataBase()?.listDebrisChip.Find(static x => x.id == Progress.NewDebris) is not { } part) yield break;
        yield return UntilTownIsFree();
        shownDebris = part.id;
        var progress = Progress;
        new Award(new DebrisReward(part.id, 1))
        {
            Title = EM_ShowGetAwardTitleType.congratulation,
            Skin = Award.Giftbox,
            Hint = RewardTexts.Get(part.debrisType == DebrisType.DebrisTwo ? "FragmentFix.FoundTwo" : "FragmentFix.Found"),
            OnClosed = () =>
            {
                progress.NewDebris = 0;
                Storage.SaveAll(fromMatch3: true);
            },
        }.Show();
        yield return UntilTownIsFree();
        FUE.TryShowScheduledFUE(aboutParts: true);
        // Who is in a hurry would be gone by then.
        yield return Wait.Until(() => progress.NewDebris == 0 || isInHurry);
    }

    Steps AreaUnlockPopup(int level)
    {
        if (AreaController.Instance?.ChekcUnlockArea(Match3Type.Default, "", level) is null) yield break;
        yield return UntilTownIsFree();
        UIMainController.Instance.GetWindowSearchBundle<UIAreaUnlockPopup>(UIAreaUnlockPopup.NameId)?.OpenPopup();
        yield return UntilTownIsFree();
        AreaController.Instance?.TryUnlockArea(Match3Type.Default, "", level);
        yield return Run(Look(Valley.OpeningSeconds + NewArea));
    }

    Steps Welcome()
    {
        yield return UntilTownIsFree();
        if (!FacebookActions.CanLogOut && UIMainController.Instance.GetWindow(UIConstants.POPUP_FB_LOGIN) is { } signIn)
        {
            signIn.OpenWindow();
            yield return Wait.While(signIn.IsWindowVisible);
            yield return Wait.Seconds(AfterSignIn);
            yield return UntilTownIsFree();
        }

        var hasName = FacebookActions.IsFacebookLoggedIn() || FacebookActions.Player is not null || !string.IsNullOrEmpty(GetUserInput(Constants.USER_INPUT_NAME));
        if (ActionManager.Instance is { } cutscenes) yield return Run(cutscenes.StartInputDialogStageLevel8(hasName));
    }

    /// <summary>The row of wins is worth a window when the help for the next level has grown with it since the player was told.</summary>
    Steps TryShowWinningStreakHint(int reached)
    {
        yield return UntilTownIsFree();
        CheckActOpen(reached, out _);
        if (!ResourceManager.GetWinningStreakAwardSettings().TryTellStep()) yield break;
        var popup = UIMainController.Instance.GetWindowSearchBundle<UIShowWinningStreakAwardPopup>(UIShowWinningStreakAwardPopup.WindowName);
        popup?.SetData(Progress.WinningStreak, null);
        popup?.OpenWindowInQueue();
    }

    Steps FlyFireworks()
    {
        if (FireworkFlyCount <= 0 || !ResourceManager.GetFireworkSettings().ActIsOpen()) yield break;
        yield return UntilTownIsFree();
        var hud = UIGameWindow.Current!;
        hud.ShowFireworkFly();
        hud.PlayFireworkFlyAni(FireworkFlyCount);
        FireworkFlyCount = 0;
        yield return Run(Look(FireworksFlight));
        hud.HideFireworkFly();
    }

    void CompleteLevel(ValueChangedArgs<int> args, bool isNewLevel)
    {
        if (isNewLevel && args.New == General.StrongBoxOpenLevel) CalmTown.Open(UIConstants.POPUP_STRONGBOX);
        ShowContestRankChange();
        CheckActOpen(args.New, out _);
        UIGameWindow.Current?.UpdateElements();
        // A player who has chosen another level meanwhile keeps it.
        if (LevelLoadController.Match3Type != Match3Type.Default || LevelLoadController.CurrentLevel != args.Old) return;
        LevelLoadController.SetCurrentLevelNum(General.UseLocalResourcesLevels ? args.New : Math.Min(args.New, General.MaxLevelLimit));
    }

    void CheckForLevelCompletedReminders()
    {
        if (isLevelWon != true) return;
        Guard(FacebookActions.CheckForInviteFriendsByLevelCompleted);
        // One prompt at a time: the other is still due after the next level.
        if (UIMainController.Instance.IsScreenFree()) Guard(FacebookActions.TryOpenFacebookReminder);
    }
}
