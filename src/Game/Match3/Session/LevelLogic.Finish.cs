using Brisvale.Game;
using Match3Level;

namespace Match3Engine;

public partial class LevelLogic
{
    const int RainbowCoins = 4;

    /// <summary>What the smallest blast scores.</summary>
    const int PointsForBomb = 300;

    /// <summary>The slot of the goal panel that counts coins at the end.</summary>
    const int CoinSlot = (int)Constants.ChipType.Coin;

    /// <summary>By bomb radius.</summary>
    static readonly int[] coinsForBombsMap = [1, 1, 2, 3];

    Routine? bonusPhase;
    BonusClock? bonusClock;

    /// <summary>What the level pays by its moves, its reward and the special chips that are left.</summary>
    int _collectedCoinsCount;

    /// <summary>The reward, and the coins that have flown to the panel.</summary>
    int _collectedCoinsCountForLeftPanelDisplay;

    /// <summary>What was paid in the end.</summary>
    public int coinsFinal { get; private set; }

    /// <summary>The coins for the win itself, without those for moves and special chips.</summary>
    public int RewardForLevelComplete => CoinReward.count * RewardFactor();

    /// <summary>Somebody tries the level out.</summary>
    internal bool __debugMode;

    /// <summary>Off in such a play, the end of the level is skipped.</summary>
    internal bool __showStageComplete = true;

    /// <summary>Nothing follows the last goal or move but a second of waiting.</summary>
    protected bool SkipsEnd => __debugMode && !__showStageComplete;

    /// <summary>What a win is worth, however it was played.</summary>
    public static int GetStarsCount() => 1;

    /// <summary>A payment by chance for what is left: 1.2 to 2 coins for each move and special chip.</summary>
    public static int GetCoinsCount(int movesCount, int powerupCount) => (int)MathF.Round((movesCount + powerupCount) * Rand.Between(1.2f, 2));

    /// <summary>Ends the bonus phase; what it would have brought is paid all the same.</summary>
    public void OnClickTapToSkip()
    {
        if (bonusPhase is not { Running: true }) return;
        var bombs = Math.Max(0, IsTimerSession ? (int)MathF.Ceiling(TimeLeft / SecondsForBomb) : MovesCount) + FindRainbows().Count + FindBombs().Count;
        HUDController.SetScoreNum(bombs * PointsForBomb);
        bonusPhase.Finish();
    }

    /// <summary>From the last goal to the result.</summary>
    protected Steps FinishLevelRoutine()
    {
        if (IsFinished) yield break;
        IsFinished = true;
        if (SkipsEnd)
        {
            yield return Wait.Seconds(1);
            yield break;
        }

        HUDController.SetMoveAnimatior();
        HUDController.HideLightingButton();
        HUDController.DropBoughtBoosters();
        HUDController.HiddenLockBoosterButton(true);

        CountCoins();
        HUDController.ResetProgress();
        HUDController.AddSlotToCollectPanel(CoinSlot);
        HUDController.SetCollectPanelSlotData(CoinSlot, _collectedCoinsCountForLeftPanelDisplay);

        yield return Wait.Until(SessionAssistant.main.CanIFinish);
        limitRoutine?.Stop();
        if (AudioAssistant.main != null) AudioAssistant.main.PlayMusic("bonusTimeLoopMusic");
        using (bonusClock = new BonusClock())
        {
            bonusPhase = Run(IsTimerSession ? ConvertLeftTimeToPowerups() : ConvertLastMovesToPowerups());
            yield return bonusPhase;
        }

        HUDController.HideTapToSkipButton();
        yield return Run(AfterTapToSkipProcedure());
    }

    /// <summary>What the win pays as the board lies now. The entries are new ones, and the coins are always among them.</summary>
    internal List<LevelReward> CountRewards()
    {
        CountCoins();
        return rewards.ConvertAll(x => new LevelReward { type = x.type, count = x == CoinReward ? _collectedCoinsCount : x.count });
    }

    void CountCoins()
    {
        _collectedCoinsCountForLeftPanelDisplay = RewardForLevelComplete;
        _collectedCoinsCount = _collectedCoinsCountForLeftPanelDisplay + CountBombToCoins() + (IsTimerSession ? 0 : Math.Max(MovesCount, 0));
    }

    /// <summary>Coins for what the bonus phase will set off.</summary>
    static int CountBombToCoins()
    {
        var coins = FindRainbows().Count * RainbowCoins;
        foreach (var chip in FindBombs()) coins += coinsForBombsMap[chip.Host.Get<Bomb>()!.Radius];
        return coins;
    }

    static int CoinsFor(ChipBehaviour source) => source is Bomb bomb ? coinsForBombsMap[bomb.Radius] : RainbowCoins;

    /// <summary>Hard levels pay more, those won before nothing.</summary>
    static int RewardFactor()
    {
        if (LevelTry.Current is { IsFirstWin: false }) return 0;
        return LevelLoadController.currFieldData?.difficulty is 2 or 3 ? LevelLoadController.currFieldData.difficulty : 1;
    }

    Steps AfterTapToSkipProcedure()
    {
        HUDController.DisableButtons(true);
        FieldCamera.HideField();
        HUDController.HideHUD();
        var attempt = LevelTry.Current!;
        attempt.RaiseCoins(Math.Max(_collectedCoinsCount, _collectedCoinsCountForLeftPanelDisplay));
        coinsFinal = attempt.Coins;
        yield return Run(attempt.TryPlayStrongBoxSkeleton());
        yield return Wait.Seconds(0.08f);
        SessionAssistant.main.EndSession();
        yield return Wait.Seconds(0.5f);
        OpenCompleteLevelWindow(attempt);
    }

    void OpenCompleteLevelWindow(LevelTry attempt)
    {
        if (LevelWindows.Get<UILevelCompleteWindow>(UIConstants.WINDOW_COMPLETE_LEVEL) is not { } window) return;
        window.SetData(attempt, RewardForLevelComplete);
        HUDController.ShowInventory(window, ignoreBox: false);
        HUDController.HiddenLockBoosterButton(false);
        FieldAssistant.main.HideSlotRenderer(() =>
        {
            window.OpenWindow();
            AudioAssistant.SwitchMusic2(false);
        });
    }

    void CollectCoinsFromBombs(Vector3 from, int count)
    {
        if (HUDController.GetCollectPanelSlotPos(CoinSlot) is not { } to) return;
        for (var i = 0; i < count; i++) Run(FlyCoin(from, to));
    }

    Steps FlyCoin(Vector3 from, Vector3 to)
    {
        var coin = ContentAssistant.main.GetItem(Constants.FLY_COIN, from);
        coin.Transform.LocalScale = new Vector3(0.2f);
        var punch = Utils.Rotate2DVec(-Vector3.UnitY, Rand.Int(0, 360)) * 2;
        var flight = AnimationAssistant.main.CollectCoinFlyTo(coin.Transform, to, punch, 7.5f);
        yield return Wait.Seconds(flight - 0.25f);
        SessionAssistant.main.Pool.Show("FlyCoin_Down", to);
        AudioAssistant.Shot(Constants.COINS_ADD_SOUND);
        HUDController.SetCollectPanelSlotData(CoinSlot, ++_collectedCoinsCountForLeftPanelDisplay);
        // Its trail fades out behind it.
        coin.Find<SpriteView>()!.Enabled = false;
        coin.Find<Particles>()?.Stop();
        Destroy(coin, 0.5f);
    }
}
