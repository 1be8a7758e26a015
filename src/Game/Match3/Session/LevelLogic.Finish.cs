using Brisvale.Game;

namespace Match3Engine;

public partial class LevelLogic
{
    const int RainbowCoins = 4;

    /// <summary>The slot of the goal panel that counts coins at the end.</summary>
    const int CoinSlot = (int)Constants.ChipType.Coin;

    /// <summary>By bomb radius.</summary>
    static readonly int[] coinsForBombsMap = [1, 1, 2, 3];

    Routine? bonusPhase;

    /// <summary>What the level pays by its moves, its reward and the special chips that are left.</summary>
    int _collectedCoinsCount;

    /// <summary>The reward, and the coins that have flown to the panel.</summary>
    int _collectedCoinsCountForLeftPanelDisplay;

    /// <summary>The win is in the player's record.</summary>
    bool _applyProgress;

    /// <summary>What was paid in the end.</summary>
    public int coinsFinal { get; private set; }

    /// <summary>Somebody tries the level out.</summary>
    internal bool __debugMode;

    /// <summary>Off in such a play, the end of the level is skipped.</summary>
    internal bool __showStageComplete = true;

    /// <summary>Nothing follows the last goal or move but a second of waiting.</summary>
    protected bool SkipsEnd => __debugMode && !__showStageComplete;

    /// <summary>Ends the bonus phase; what it would have brought is paid all the same.</summary>
    public void OnClickTapToSkip() => bonusPhase?.Finish();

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

        ControlAssistant.LockInput(false);
        HUDController.SetMoveAnimatior();
        HUDController.HideLightingButton();
        HUDController.HiddenLockBoosterButton(true);
        NoteStarted(false);

        CountCoins();
        HUDController.ResetProgress();
        HUDController.AddSlotToCollectPanel(CoinSlot);
        HUDController.SetCollectPanelSlotData(CoinSlot, _collectedCoinsCountForLeftPanelDisplay);

        yield return Wait.Until(SessionAssistant.main.CanIFinish);
        limitRoutine?.Stop();
        limitRoutine = null;
        bonusPhase = Run(IsTimerSession ? ConvertLeftTimeToPowerups() : ConvertLastMovesToPowerups());
        yield return bonusPhase;
        HUDController.HideTapToSkipButton();
        yield return Run(AfterTapToSkipProcedure());
    }

    /// <summary>Gives the player what the level pays, and the next level; once, however it ends.</summary>
    public void ApplyProgress()
    {
        if (!IsComplete || !IsFirstMoveMaked || _applyProgress || GameController.Instance is not { } game) return;
        _applyProgress = true;
        if (!IsFinished) CountCoins();
        CoinReward.count = Math.Max(_collectedCoinsCount, _collectedCoinsCountForLeftPanelDisplay);
        game.Match3LevelStarted(false);
        game.CompleteMatch3Level(rewards);
        StorageController.Instance!.SaveAll(fromMatch3: true);
    }

    /// <summary>Who leaves the game during the celebration has won all the same.</summary>
    protected override void OnAppQuit() => ApplyProgress();

    void CountCoins()
    {
        _collectedCoinsCountForLeftPanelDisplay = CoinReward.count * RewardFactor();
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
        if (StorageController.Instance is not { } storage || storage == null) return 1;
        if (storage.Progress.MaxMatch3Level != LevelLoadController.GetCurrentLevelNum(1)) return 0;
        return LevelLoadController.currFieldData?.difficulty is 2 or 3 ? LevelLoadController.currFieldData.difficulty : 1;
    }

    Steps AfterTapToSkipProcedure()
    {
        HUDController.DisableButtons(true);
        FieldCamera.HideField();
        HUDController.HideHUD();
        coinsFinal = CoinReward.count = Math.Max(_collectedCoinsCount, _collectedCoinsCountForLeftPanelDisplay);
        yield return Wait.Seconds(0.08f);
        SessionAssistant.main.EndSession();
        yield return Wait.Seconds(0.5f);
        if (LevelWindows.Get<UILevelCompleteWindow>(UIConstants.WINDOW_COMPLETE_LEVEL) is not { } window) yield break;
        window.SetData(rewards);
        window.OpenWindow();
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
        Destroy(coin);
    }
}
