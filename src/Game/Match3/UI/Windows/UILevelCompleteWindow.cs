using System.Linq;
using Match3Engine;
using Match3Level;

namespace Brisvale.Game;

/// <summary>
/// The result of a level that was won. The rewards are the player's already; going on shows them arrive, and leads to the town. Another click
/// leads there at once.
/// </summary>
public sealed class UILevelCompleteWindow : UIBaseWindow
{
    const float startAnimationTime = 0.7f;

    /// <summary>More coins don't fly as more pictures.</summary>
    const int MostFlying = 10;

    const float FlyInterval = 0.1f;
    const float FlyTime = 1;
    const float BurstTime = 0.35f;

    // Set by the template.
    public LevelArt art;
    public LevelKeeper keeper;
    public TweenTools titleTween;

    /// <summary>One of these is said, or of those that belong to the level's goals, in three parts that appear one after the other.</summary>
    public string[] praiseKeys = [];

    /// <summary>More of them, for as long as there is a wind.</summary>
    public string[] windyPraiseKeys = [];

    /// <summary>Where its parts stand.</summary>
    public Label[] praiseParts = [];

    public Label scoreNum;
    public Label bestScoreNum;
    public FriendsRanking friends;

    // One of the two is shown: on to the town, or, where the game is set so, to the next level.
    public SceneObject quitButton;
    public SceneObject nextButton;

    /// <summary>Shown for a new best score.</summary>
    public UISharingFacebookButton ShareButton;

    /// <summary>Copied for each reward but the star.</summary>
    public UICurrencyItem templateReward;

    public Transform rewards;

    /// <summary>Where the coins come from: the win itself, and what was left.</summary>
    public UICurrencyItem[] bonusItems = [];

    /// <summary>Shown on a counter when something arrives.</summary>
    public SceneObject burst;

    /// <summary>The star that a level won brings.</summary>
    public Picture iconStar;

    /// <summary>On the star of an animal area.</summary>
    public SceneObject homePaw;

    /// <summary>Where the pictures are that fly.</summary>
    public Transform CurrencyContainer;

    /// <summary>Takes the click that hurries them.</summary>
    public SceneObject anywhere;

    readonly List<UICurrencyItem> uiRewardsData = [];
    List<LevelReward> rewardsData = [];

    /// <summary>For each reward, until it has arrived.</summary>
    readonly List<(SoftCurrencyType Type, GainOnItsWay Gain)> gains = [];

    LevelTry won = null!;

    /// <summary>The rewards fly to their counters, then the window leads on.</summary>
    Routine? payment;

    UICurrencyItem? StarCounter => won.Area is null ? CounterOf(SoftCurrencyType.Stars) : HUDController.Instance.OrNull()?.homeStars;

    /// <param name="attempt">It has paid all that the window shows.</param>
    /// <param name="levelCoins">The share of the coins that is for the win itself.</param>
    public void SetData(LevelTry attempt, int levelCoins)
    {
        (won, rewardsData) = (attempt, attempt.Rewards);
        CheckMaxLevel();
        ClearUIRewards();
        CreateUIRewards();
        var hasStar = attempt.Type == Match3Type.Area || rewardsData.Exists(x => x.type == SoftCurrencyType.Stars);
        iconStar.Host.SetActive(hasStar);
        iconStar.Transform.Parent!.Host.SetActive(hasStar);
        homePaw.SetActive(attempt.Type == Match3Type.Area);
        bonusItems[0].SetText(Text(levelCoins));
        bonusItems[1].SetText(Text(attempt.Coins - levelCoins));
        if (GameController.HasInstance) gains.AddRange(rewardsData.ConvertAll(static x => (x.type, GainOnItsWay.Of(x.type, x.count))));
    }

    public override void OpenWindow()
    {
        payment = null;
        anywhere.SetActive(false);
        art.Show();
        ShowScore(HUDController.GetScore());
        ShowPraise();
        base.OpenWindow();
        friends.Show(won.Type, won.Key, won.Level);
        HUDController.ShowInventory(this, ignoreBox: false);
        AudioAssistant.ShotWithFadeMusic("YouWin", 0.5f, 3, -3);
        titleTween.Host.SetActive(false);
        keeper.Play("KEEPER-WIN0");
        Run(StartManSkeletonAnim());
    }

    public void ButtonContinueAction()
    {
        if (!IsWindowVisible()) return;
        if (payment is null)
        {
            anywhere.SetActive(true);
            payment = Run(PlayAnimationsRoutine());
            return;
        }

        StopAll();
        QuitMatch3();
    }

    /// <summary>On to the window before the next level, without the town between.</summary>
    public void ButtonNextLevelAction()
    {
        if (!IsWindowVisible() || GameController.Instance is not { } game) return;
        // A flight that Escape has begun would end in the town.
        StopAll();
        Leave(game, LoadNextLevel);
    }

    public override void TryCloseWindowByEscapeButton() => ButtonContinueAction();

    void CheckMaxLevel()
    {
        var settings = ResourceManager.GetGameSettings();
        var goesOn = settings.useNextButtonInMatch3 && GameController.HasInstance && won.Level + 1 < settings.GetMaxMatch3Level(won.Type, won.Key);
        nextButton.SetActive(goesOn);
        quitButton.SetActive(!goesOn);
    }

    void ShowScore(int score)
    {
        var best = score;
        var before = GameServer.Instance.Scores.GetMyScore(won.Type, won.Key, won.Level);
        ShareButton.SetLinkMatch3("", won.Type, won.Level);
        ShareButton.Host.SetActive(ShareButton.HasLink && score > before && FacebookActions.IsFacebookLoggedIn());
        // The scores may be another account's already.
        if (GameController.Instance is { IsResetPending: false } game)
        {
            game.ScoreData.SetMyScore(won.Type, won.Key, won.Level, score, needupload: true);
            best = game.ScoreData.GetMyScore(won.Type, won.Key, won.Level);
        }

        scoreNum.Text = TextUtils.WithThousands(score);
        bestScoreNum.Text = TextUtils.WithThousands(best);
    }

    void ShowPraise()
    {
        var goals = (SessionAssistant.logic as CollectLevelLogic)?.GetMainTaskList() ?? [];
        string[] fitting = [.. praiseKeys, .. QuestSystem.IsWindy ? windyPraiseKeys : [], .. goals.SelectMany(static x => ResourceManager.GetTaskSettings()!.GetPraiseKeysByID(x.TargetId))];
        var parts = Language.Get(FreshText.Draw(fitting, "readPraise"), Constants.LOCALIZATION_SHEET_MATCH3).Split('|');
        for (var i = 0; i < praiseParts.Length; i++) praiseParts[i].Text = i < parts.Length ? parts[i] : "";
    }

    void ClearUIRewards()
    {
        foreach (var row in uiRewardsData) Destroy(row.Host);
        uiRewardsData.Clear();
    }

    /// <summary>The star has a picture of its own; its row stays hidden.</summary>
    void CreateUIRewards()
    {
        foreach (var reward in rewardsData)
        {
            var row = Clone(templateReward, rewards);
            row.SetType(reward.type);
            row.SetText(Text(reward.count));
            row.Host.SetActive(reward.type != SoftCurrencyType.Stars && reward.count > 0);
            uiRewardsData.Add(row);
        }
    }

    Steps StartManSkeletonAnim()
    {
        yield return Wait.Seconds(startAnimationTime);
        titleTween.Host.SetActive(true);
        titleTween.PlayGradientTweenForward(null);
        keeper.Play("KEEPER-WIN1", "KEEPER-WIN2", "KEEPER-WIN2-cycle");
    }

    Steps PlayAnimationsRoutine()
    {
        yield return Wait.Seconds(0.3f);
        for (var i = 0; i < rewardsData.Count; i++)
        {
            if (!uiRewardsData[i].Host.Active) continue;
            yield return Run(FlyReward(rewardsData[i], uiRewardsData[i]));
        }

        if (iconStar.Host.Active && StarCounter is { } stars)
        {
            Fly(iconStar, Middle(stars));
            iconStar.Host.SetActive(false);
            yield return Wait.Seconds(0.8f);
            if (won.Area is { } area) stars.SetAmount(area.currentCoins);
            else Land(SoftCurrencyType.Stars);
            if (AudioManager.Instance is { } sounds) sounds.PlayCachedSound("addstar", 1);
            yield return Wait.Seconds(0.3f);
        }

        QuitMatch3();
    }

    Steps FlyReward(LevelReward reward, UICurrencyItem row)
    {
        if (CounterOf(reward.type) is not { } counter) yield break;
        var pictures = Math.Min(reward.count, MostFlying);
        Tween.Value(reward.count, 0, pictures * FlyInterval, x => row.SetText(Text((int)x)), row).Eased(Ease.Linear);
        Run(LandFirst(reward.type));
        for (var i = 0; i < pictures; i++)
        {
            Fly(row.GetIcon(), Middle(counter), ResourceManager.GetCurrencySettings().FindEffect(reward.type));
            AudioAssistant.Shot(Match3Engine.Constants.COINS_ADD_SOUND);
            yield return Wait.Seconds(FlyInterval);
        }

        yield return Wait.Seconds(FlyTime);
    }

    /// <summary>The counter goes up while the others land.</summary>
    Steps LandFirst(SoftCurrencyType type)
    {
        yield return Wait.Seconds(FlyTime);
        Land(type);
    }

    /// <summary>A copy of the picture goes to the counter on an arc.</summary>
    void Fly(Picture icon, Vector3 to, SceneObject? effect = null)
    {
        if (effect != null) Fly(Clone(effect, CurrencyContainer), icon.UiRect.Center, to);
        Fly(Clone(icon.Host, CurrencyContainer), icon.UiRect.Center, to);
        Run(Burst(to));
    }

    static void Fly(SceneObject copy, Vector3 from, Vector3 to)
    {
        ((UiRect)copy.Transform).Pivot = new Vector2(0.5f);
        copy.Transform.Position = from;
        Tween.MoveX(copy.Transform, to.X, 0.8f);
        Tween.MoveY(copy.Transform, to.Y, FlyTime);
        Tween.Scale(copy.Transform, 0.6f, FlyTime);
        Destroy(copy, FlyTime);
    }

    static Vector3 Middle(UICurrencyItem counter) => counter.GetIcon().UiRect.Center;

    Steps Burst(Vector3 at)
    {
        yield return Wait.Seconds(FlyTime);
        Destroy(Clone(burst, CurrencyContainer, at), BurstTime);
    }

    /// <summary>The counters have it from now on.</summary>
    void Land(SoftCurrencyType type)
    {
        foreach (var (_, gain) in gains.FindAll(x => x.Type == type)) gain.Dispose();
        gains.RemoveAll(x => x.Type == type);
    }

    void QuitMatch3()
    {
        if (GameController.Instance is { } game)
        {
            Leave(game, game.QuitMatch3Level);
            return;
        }

        // A level that was opened by itself can only be played again, or edited.
        CloseWindow();
        if (LevelTester.IsTesting) LevelTester.Leave();
        else LevelWindows.Open(UIConstants.WINDOW_TRY_LEVEL_AGAIN);
    }

    /// <summary>The popups that belong to the win come first.</summary>
    void Leave(GameController game, Action next)
    {
        while (gains.Count > 0) Land(gains[0].Type);
        CloseWindow();
        ShowSharePopup(game, () =>
        {
            if (!TryOpenUnlockBoosterPopup(game, _ => next())) next();
        });
    }

    void LoadNextLevel()
    {
        LevelLoadController.SetCurrentLevelNum();
        LevelWindows.Open(UIConstants.WINDOW_TASK_FOR_LEVEL);
    }

    /// <summary>For a level that is worth telling of; else it goes on at once.</summary>
    void ShowSharePopup(GameController game, Action next)
    {
        var share = LevelLoadController.currLevelBalance is { share: true } && game.GameSettings.sharingSettings.enableMatch3Share;
        var popup = share ? UIMainController.Instance.GetWindow<UIMatch3FBSharingWindow>(UIConstants.WINDOW_MATCH3_FB_SHARE) : null;
        if (popup != null && popup.SetLevelInfo(won.Key, won.Type, won.Level)) popup.OpenPopup(_ => next());
        else next();
    }

    /// <summary>False when the new level brings no booster.</summary>
    static bool TryOpenUnlockBoosterPopup(GameController game, Action<PopupCallbackParameters> callback)
    {
        if (LevelLoadController.Match3Type != Match3Type.Default || !game.BoostersSettings.IsNewBoosterUnlocked(game.GetMatch3Level(), out var type))
            return false;
        if (UIMainController.Instance.GetWindow<UIBoosterUnlockedWindow>(UIConstants.WINDOW_BOOSTER_UNLOCKED) is not { } popup) return false;
        Achievements.Instance?.BoosterUnlocked(type);
        popup.SetData(type).OpenPopup(callback, queue: false);
        return true;
    }

    static UICurrencyItem? CounterOf(SoftCurrencyType type) => HUDController.Instance is { } hud ? hud.currencyController.GetCurrencyItem(type) : null;

    static string Text(int number) => TextUtils.WithThousands(number);
}
