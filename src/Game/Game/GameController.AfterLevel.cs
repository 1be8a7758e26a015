using Match3Engine;
using Tooltips;

namespace Brisvale.Game;

/// <summary>What the town shows after a won level, one thing after the other. Each step hands over to the next.</summary>
public sealed partial class GameController
{
    // Seconds.
    const float AfterPlayButton = 0.3f;
    const float TurnplateDelay = 3.5f;
    const int Day = 86400;

    /// <summary>The level just won, and the next one.</summary>
    ValueChangedArgs<int> _tempArgs = new(0, 0);

    /// <summary>Nobody had won it before.</summary>
    bool isNewLevel;

    /// <summary>The lucky wheel is about to open by itself.</summary>
    bool waitTurnplate;

    /// <summary>From a win until the last step has been taken; popups may still wait in line then.</summary>
    public bool IsShowingWin { get; private set; }

    static GeneralSettings General => ResourceManager.GetGeneralSettings();

    public void CheckTurnplate()
    {
        if (UIGameWindow.Current is not { } hud) return;
        waitTurnplate = isNewLevel && Progress.MaxMatch3Level == General.TurnplateOpenLevel + 1;
        hud.SetTurnplateHint(waitTurnplate);
        if (waitTurnplate) InvokeHelper.Invoke(OpenTurnplate, TurnplateDelay);
        UpdateTurnplateButton();
    }

    /// <summary>Announces what has begun since the last look, and hands out what a contest that is over has left.</summary>
    /// <param name="OpenWinningStreak">The winning streak has begun anew, with its popup.</param>
    public void CheckActOpen(out bool OpenWinningStreak)
    {
        // PENDING(start): daily bonus, the two acts, the contest's award
        OpenWinningStreak = false;
    }

    /// <summary>It begins still in the level.</summary>
    Steps StartShowCompleteMapLevel(ValueChangedArgs<int> args)
    {
        (_tempArgs, IsShowingWin) = (args, true);
        isNewLevel = args.New <= General.MaxLevelLimit && Progress.MaxMatch3Level < args.New;
        if (isNewLevel)
        {
            Progress.MaxMatch3Level = args.New;
            CheckAbLevelLoader();
        }

        UIGameWindow.Current?.CheckHideOrShowTaskBtn();
        do yield return Wait.Frame;
        while (SceneLoader.IsInLevel || !SceneLoader.IsAtRest || waitTurnplate);

        var jumping = UIGameWindow.Current != null;
        UIGameWindow.Current?.DoPlayBtnTween(() => jumping = false);
        while (jumping) yield return Wait.Frame;
        yield return Wait.Seconds(AfterPlayButton);
        yield return Run(UntilTownIsFree());

        CheckTurnplate();
        TooltipsController.Instance?.ShowTooltip();
        if (args.Old == General.DialogWelcomRepeatLevel && !Progress.EverShowInputDialog) yield return Run(Welcome());
        else ShowDebris();
    }

    /// <summary>A quick player may be in the next level already; the town's popups wait for the return.</summary>
    static Steps UntilTownIsFree()
    {
        while (SceneLoader.IsInLevel || !SceneLoader.IsAtRest || ActionManager.IsPlaying) yield return Wait.Frame;
    }

    void InTown(Action step) => InvokeHelper.Invoke(step, UntilTownIsFree());

    void OpenTurnplate() => InTown(() =>
    {
        waitTurnplate = false;
        UIMainController.Instance.GetWindow(UIConstants.WINDOW_TURNPLATE)?.OpenWindowInQueue();
        UIGameWindow.Current?.SetTurnplateHint(false);
    });

    static void UpdateTurnplateButton()
    {
        var isDue = Progress.MaxMatch3Level > General.TurnplateOpenLevel && DateTimeUtils.GetCurrentTime() - Progress.OpenDate >= Day;
        if (isDue) UIGameWindow.Current?.ShowTurnplateBtn();
        else UIGameWindow.Current?.HideTurnplateBtn();
    }

    Steps Welcome()
    {
        // PENDING(social): unless logged in, open "FacebookSignIn" where there is a social network, wait until it has closed and 1 s more;
        // a login counts as a name below
        var hasName = !string.IsNullOrEmpty(GetUserInput("name"));
        CompleteLevel();
        if (ActionManager.Instance is { } cutscenes) yield return Run(cutscenes.StartInputDialogStageLevel8(hasName));
    }

    // PENDING(start): the debris of the old level
    void ShowDebris() => FixFragment();

    // PENDING(start): the area unlock
    void FixFragment() => TryShowWinningStreakHint();

    // PENDING(start): the streak's award
    void TryShowWinningStreakHint() => ShowWalkAnimAndCheckStartNextLevel();

    // PENDING(start): the fireworks
    void ShowWalkAnimAndCheckStartNextLevel() => CompleteLevel();

    void CompleteLevel()
    {
        // PENDING(start): strongbox, the contest's rank
        CheckActOpen(out _);
        GoLevelCallback();
    }

    void GoLevelCallback()
    {
        IsShowingWin = false;
        UIGameWindow.Current?.UpdateElements();
        // A player who has chosen a level meanwhile keeps it.
        if (LevelLoadController.Match3Type != Match3Type.Default || LevelLoadController.CurrentLevel != _tempArgs.Old) return;
        LevelLoadController.SetCurrentLevelNum(General.UseLocalResourcesLevels ? _tempArgs.New : Math.Min(_tempArgs.New, General.MaxLevelLimit));
    }

    // PENDING(social): FacebookActions.CheckForInviteFriendsByLevelCompleted, then TryOpenFacebookReminder, each in Guard
    void CheckForLevelCompletedReminders() { }
}
