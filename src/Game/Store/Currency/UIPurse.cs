using System.Globalization;

namespace Brisvale.Game;

/// <summary>The player's lives and currencies. It follows every change.</summary>
public sealed class UIPurse : Behaviour
{
    // Set by the template.
    public UICurrencyController currencyController;
    public Label heartsCountTextElement;
    public Label heartsTimerTextElement;

    /// <summary>Repeats the countdown to the next life.</summary>
    public UIUpdater timerUpdater;

    /// <summary>In place of the number while lives are unlimited.</summary>
    public SceneObject infinityLivesIcon;

    /// <summary>On it, how long they still are.</summary>
    public Label infinityTimeTextElement;

    bool listens;

    /// <summary>What changed while it was hidden shows now.</summary>
    protected override void OnEnable()
    {
        if (listens) UpdateAll();
    }

    protected override void OnFirstFrame()
    {
        if (GameController.Instance is not { } game) return;
        listens = true;
        game.HeartsChanged += OnHeartsChanged;
        game.OnIsInfiniteLivesChange += OnInfiniteLivesChanged;
        game.OnUpdateCurrencyChanged += UpdateAll;
        UpdateAll();
    }

    protected override void OnDestroy()
    {
        if (GameController.Instance is not { } game) return;
        game.HeartsChanged -= OnHeartsChanged;
        game.OnIsInfiniteLivesChange -= OnInfiniteLivesChanged;
        game.OnUpdateCurrencyChanged -= UpdateAll;
    }

    void UpdateAll()
    {
        var game = GameController.Instance!;
        if (!game.IsProgressLoaded()) return;
        currencyController.ShowAmounts();
        OnInfiniteLivesChanged(game.IsInfiniteLives);
    }

    void OnHeartsChanged(ValueChangedArgs<int> args) => UpdateHeartsCount();

    void OnInfiniteLivesChanged(bool infiniteLives)
    {
        infiniteLives &= GameController.Instance!.ShowsInfiniteLives;
        infinityLivesIcon.SetActive(infiniteLives);
        heartsCountTextElement.Host.SetActive(!infiniteLives);
        heartsTimerTextElement.Host.SetActive(!infiniteLives);
        if (infiniteLives) CountDown(infinityTimeTextElement, GameController.Instance!.GetShownInfinityLivesTimeLeft);
        else UpdateHeartsCount();
    }

    void UpdateHeartsCount()
    {
        var game = GameController.Instance!;
        heartsCountTextElement.Text = game.GetShownHearts().ToString(CultureInfo.InvariantCulture);
        if (!game.IsHeartsLimitReached())
        {
            CountDown(heartsTimerTextElement, game.GetHeartRecoveryTimeLeft);
            return;
        }

        timerUpdater.StopUpdater();
        // Lives that are still on their way to the counter haven't filled it yet.
        if (game.GetShownHearts() < game.GameSettings.maxHearts) return;
        heartsTimerTextElement.Text = Language.Get("HUD.HeartsFull", Constants.LOCALIZATION_SHEET_COMMON);
    }

    void CountDown(Label label, Func<int> secondsLeft)
    {
        timerUpdater.StartUpdater(Write, 1);
        Write();

        void Write() => label.Text = UIGameWindow.GetTimeFormat(secondsLeft());
    }
}
