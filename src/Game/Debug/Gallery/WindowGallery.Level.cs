/*
 * Plays one level and pictures its windows on the way. EnterLevel goes from the town to a board
 * that takes moves, and WinLevel goes from there to the result and back to the town, so the two
 * belong together as a pair; the methods between them need the running session that Level reads.
 * VisitLevel makes the full round with an empty state, and other visits can repeat the pair under
 * a state of their own, which keeps their pictures apart.
 */
using Match3Engine;

namespace Brisvale.Game;

// A level from its start to its result, and whatever may open over its board.
public sealed partial class WindowGallery
{
    /// <summary>
    /// Read anew at each use, as it belongs to the running session. The cast throws if the
    /// session's logic is of another kind than collecting.
    /// </summary>
    static CollectLevelLogic Level => (CollectLevelLogic)SessionAssistant.logic!;

    void VisitLevel()
    {
        EnterLevel("");
        ShowLevelHud();
        ShowOverBoard();
        ShowLosses();
        WinLevel("");
    }

    void EnterLevel(string state)
    {
        Hud.OnStartMatch3ButtonClick();
        game.Play(SettleSeconds);
        Take("TasksForLevel", state);
        Get<UIMatch3TaskWindow>("TasksForLevel").StartLevel();
        SitThroughTalkUntil("TaskPanel");
        game.Play(0.8f);
        Take("TaskPanel", state);
        Get<UITaskPanelWindow>("TaskPanel").OnTapAction();
        // The panel's tap doesn't free the board at once. Boosters, losses and the win all build
        // on a board that is unlocked and at rest.
        game.Until(() => !ControlAssistant.IsLocked, "the board takes no move");
        game.Play(SettleSeconds);
    }

    /// <summary>Some levels begin or end with a few words, and every tenth one mends a thing.</summary>
    void SitThroughTalkUntil(string nameId) => game.Until(() =>
    {
        // This runs at each check, not once, so a talk that opens after another was closed is
        // closed as well. The wait ends when the scene is at rest and the wanted window is
        // visible.
        foreach (var talk in (ReadOnlySpan<string>)["CharacterDialogue", "FragmentFixPopup"])
            if (Windows.IsWindowVisible(talk))
                Windows.FindWindow(talk)!.TryCloseWindowByEscapeButton();
        return SceneLoader.IsAtRest && Windows.IsWindowVisible(nameId);
    }, $"{nameId} doesn't open", seconds: 90);

    void ShowLevelHud()
    {
        var hud = HUDController.Instance!;
        HUDController.AddBoughtBooster(BoosterType.TwoBombs);
        HUDController.AddBoughtBooster(BoosterType.Lightning);
        HUDController.AddBoughtBooster(BoosterType.DynamiteAndLightning);
        // The panel is shown for this one picture and hidden again, so that it doesn't stand in
        // those that follow.
        hud.BoughtBoosterPanelTrans.ShowElement(UIAnimationMode.Default);
        game.Play(SettleSeconds);
        Take(hud.Host.Find<UIMatch3Window>()!);
        hud.BoughtBoosterPanelTrans.HideElement(UIAnimationMode.Default);
    }

    void ShowOverBoard()
    {
        Show("SelectLevel");
        Show<UIMatch3StartWindow>(UIConstants.WINDOW_STARTMATCH3, x =>
        {
            // One row is enough for the picture, so just the first goal of the level is added,
            // with the amount that it needs.
            var goal = Level.GetMainTaskList()[0];
            GoalRows.Add(x.TasksListContainer, x.TaskElevent.Get<UICollectTaskInfo>()!, goal.TargetId).SetData(goal.Need);
            x.OpenWindow();
        });
        Show<UIBuyBoosterWindow>("BuyBooster", x => x.SetData("match3", "", BoosterType.Hammer, 1900).OpenPopup());
        Show<UIBuyBoosterWindow>("NoobHelp", x =>
        {
            // The same part carries both window classes. The button is switched off on the second
            // before the first opens it.
            x.Host.Get<UINoobHelpWindow>()!.useButton.SetActive(false);
            x.SetData("match3", "", BoosterType.DynamiteAndLightning, 900).OpenPopup();
        });
        Show<UIBoosterUnlockedWindow>("BoosterUnlocked", x => x.SetData(BoosterType.DynamiteAndLightning).OpenPopup());
        Show<UITresureFlyPopup>("TresureFlyPopup", x => x.OpenPopup(3));
        Show<UIMatch3ToScreenWindow>("Match3ToScreen", x =>
        {
            x.SetData("Well done", 50, 7, 12);
            x.OpenWindow();
        });
        Show<UIMatch3LinnetWindow>("Match3Linnet", x =>
        {
            x.OpenWindow();
            x.ShowLinnet(happy: true);
        });
        Show<UIMatch3FUEWindow>("Match3FUE", x =>
        {
            x.OpenWindow();
            x.ShowTextBox("first_swap.1", atTop: false);
        });
    }

    void ShowLosses()
    {
        // First nothing is at stake, then three wins in a row, then a life, too.
        ShowQuestion("free");
        game.Progress.WinningStreak = 3;
        ShowWarnings("streak");
        // Ends the unlimited lives, so that from here on a loss costs a life. The second played
        // next lets the game notice it.
        StorageController.Instance!.Progress.InfinityLivesFinishTime = 0;
        game.Play(1);
        foreach (var nameId in (ReadOnlySpan<string>)["OutOfMoves", "TimeUp", "LizardRunAway"])
            Show<UIFailOfferWindow>(nameId, x => x.SetData(Level.GetMainTaskList(), failNumber: 0).OpenWindow());
        ShowWarnings("life-and-streak");
        // Without the streak, the question that follows warns of the life alone.
        game.Progress.WinningStreak = 0;
        ShowQuestion("");
        ShowOverLoss("BankShopPopup", () => UIBankShopPopup.Open("match3", ""));
        ShowOverLoss("Film", Get<UIBaseWindow>("Film").OpenWindow);
        Show("TryLevelAgain");
        HUDController.HideInventory();
        HUDController.ShowHUD();
    }

    void ShowQuestion(string state) =>
        Show<UIQuitMatch3Window>("QuitMatch3PopUp", x => x.SetData(Level.GetMainTaskList()).OpenWindow(), state);

    /// <summary>What giving up would cost now, and the dearest offer against it.</summary>
    void ShowWarnings(string state)
    {
        ShowQuestion(state);
        Show<UIFailOfferWindow>("OutOfMoves", x =>
        {
            x.SetData(Level.GetMainTaskList(), failNumber: int.MaxValue).OpenWindow();
            // Closing the offer is how a player gives up, so the picture shows the window's answer
            // to that, not the offer itself.
            x.OnButtonCloseClick();
        }, state);
    }

    /// <summary>Nothing of the lost level's window may lie over what it opens.</summary>
    void ShowOverLoss(string nameId, Action open) => Show<UIBaseWindow>(nameId, _ =>
    {
        // The lost level's window opens first and settles, then the other one opens over it. The
        // picture goes by the name of the second.
        Get<UIFailOfferWindow>("OutOfMoves").SetData(Level.GetMainTaskList(), failNumber: 0).OpenWindow();
        game.Play(SettleSeconds);
        open();
    }, "over-level");

    void WinLevel(string state)
    {
        Level.MovesCount = 3;
        // Wins without a move by lowering each goal to what is already there: with 6 of 20
        // collected, the need becomes 6. The three moves set above are what remains at the end.
        foreach (var task in Level.GetMainTaskList()) task.Need = task.Collected;
        SitThroughTalkUntil("LevelFinish");
        game.Play(SettleSeconds);
        Take("LevelFinish", state);
        // The bonus phase is pictured in the plain round alone; with another state the wait for
        // LevelComplete simply runs through it.
        if (state == "")
        {
            game.Until(() => Windows.skip!.Active, "the bonus phase doesn't come");
            game.Play(SettleSeconds);
            Take(HUDController.Instance!.Host.Find<UIMatch3Window>()!, "bonus");
        }

        SitThroughTalkUntil("LevelComplete");
        game.Play(3);
        Take("LevelComplete", state);
        // The windows are cleared before the level is quit, and the method returns only when the
        // town is there, so the next visit can start from it.
        Clear();
        game.Game.QuitMatch3Level();
        game.Until(() => game.IsInTown, "the town doesn't come");
    }
}
