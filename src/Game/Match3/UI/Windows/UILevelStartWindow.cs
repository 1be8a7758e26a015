using Match3Engine;

namespace Brisvale.Game;

/// <summary>What stands before a level: its goals, the best score so far, and boosters to take along.</summary>
public abstract class UILevelStartWindow : UIBaseWindow
{
    // Set by the template.
    public LevelArt art;
    public Label LevelNum;
    public Label goalsTitle;
    public Transform LevelTasksContainer;

    /// <summary>Copied for each goal.</summary>
    public UICollectTaskInfo LevelTaskTemplate;

    public Label scoreText;
    public FriendsRanking friends;

    /// <summary>Shown once there is a best score.</summary>
    public SceneObject LeftScoreObejct;

    /// <summary>The cards of its template.</summary>
    public readonly List<UIBoosterElement> boosterElements = [];

    /// <summary>The level's title, with a place for its number.</summary>
    protected abstract string TitleOfMain(string level);

    /// <summary>Names the place where boosters are offered.</summary>
    protected abstract string SourceID { get; }

    // The cards of those that there were from the beginning.

    public void BuyBoostA() => OnBoosterButtonClick(BoosterType.TwoBombs);

    public void BuyBoostB() => OnBoosterButtonClick(BoosterType.Lightning);

    public void BuyBoostC() => OnBoosterButtonClick(BoosterType.DynamiteAndLightning);

    /// <summary>Chooses a booster or puts it back; one that the player doesn't have is offered.</summary>
    public void OnBoosterButtonClick(BoosterType type)
    {
        if (!IsWindowVisible() || GameController.Instance is not { } game || game.IsBoosterLocked(type)) return;
        if (game.GetBoosterCount(type) == 0)
        {
            var popup = UIMainController.Instance.GetWindow<UIBuyBoosterWindow>(UIConstants.WINDOW_BUY_BOOSTER);
            if (popup == null) return;
            popup.SetData("match3", SourceID, type, game.BoostersSettings.GetBoosterPrice(type))
                .OpenPopup(answer => ProcessBuyPopupCallback(type, answer), queue: false);
            return;
        }

        if (game.IsBoosterSelected(type)) game.DeselectBooster(type);
        else game.SelectBooster(type);
        UpdateBoosters();
    }

    public UIBoosterElement? GetBoosterElementByType(BoosterType type) => boosterElements.Find(x => x.boosterType == type);

    public void UpdateBoosters()
    {
        foreach (var element in boosterElements) element.UpdateElement();
    }

    protected override void CreateWindow()
    {
        base.CreateWindow();
        Host.FindAll(boosterElements, inactive: true);
    }

    /// <summary>Shows the level that the player has reached.</summary>
    protected void ShowLevel()
    {
        var level = LevelLoadController.GetCurrentLevelNum(LevelLoadController.CurrentLevel);
        ShowGoals(LevelLoadController.GetLevelTasks(level));
        goalsTitle.Text = GoalsTitle();
        art.Show();
        LevelNum.Text = WithHardness(TitleOf(level));
        var best = GameController.Instance?.ScoreData.GetMyScore(LevelLoadController.Match3Type, LevelLoadController.LevelKey, level) ?? 0;
        LeftScoreObejct.SetActive(best > 0);
        scoreText.Text = Language.Format("BestScore", Constants.LOCALIZATION_SHEET_MATCH3, TextUtils.WithThousands(best));
        UpdateBoosters();
    }

    /// <summary>Once the window is opening.</summary>
    protected void ShowFriends() =>
        friends.Show(LevelLoadController.Match3Type, LevelLoadController.LevelKey, LevelLoadController.GetCurrentLevelNum(LevelLoadController.CurrentLevel));

    /// <summary>A series that ends tells how far it goes.</summary>
    string TitleOf(int level)
    {
        var (type, key) = (LevelLoadController.Match3Type, LevelLoadController.LevelKey);
        if (type is Match3Type.Default or Match3Type.Additional) return TitleOfMain(" " + level);
        var last = ResourceManager.GetGameSettings().GetMaxMatch3Level(type, key) - 1;
        return Language.Format("PopupTitle.LevelStep", Constants.LOCALIZATION_SHEET_MATCH3, level, last);
    }

    /// <summary>Against the clock, it says how long there is.</summary>
    static string GoalsTitle() => LevelLoadController.currLevelBalance is { steps: < 1, time: > 0 and var seconds }
        ? Language.Format("LevelWindow.TimedGoals", Constants.LOCALIZATION_SHEET_MATCH3, seconds)
        : Language.Get("LevelWindow.Goals", Constants.LOCALIZATION_SHEET_MATCH3);

    static string WithHardness(string title) => GameController.Instance?.GetCurrentLevelHard() switch
    {
        EM_LevelHard.super => Language.Format("PopupTitle.Super", Constants.LOCALIZATION_SHEET_MATCH3, title),
        EM_LevelHard.hard => Language.Format("PopupTitle.Hard", Constants.LOCALIZATION_SHEET_MATCH3, title),
        _ => title,
    };

    void ShowGoals(List<LevelLoadController.LevelTask> tasks)
    {
        UtilityTools.ClearChild(LevelTasksContainer);
        foreach (var task in tasks) GoalRows.Add(LevelTasksContainer, LevelTaskTemplate, task.Id).SetData(task.Amount);
    }

    void ProcessBuyPopupCallback(BoosterType type, PopupCallbackParameters answer)
    {
        if (GameController.Instance is not { } game) return;
        if (answer.CallbackType == PopupCallbackType.Accepted && game.TryBuy3Boosters(type, fromMatch3: SceneLoader.IsInLevel, GameController.BoostersInPack))
            game.SelectBooster(type);
        UpdateBoosters();
    }
}
