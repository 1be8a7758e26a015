/*
 * Keeps the lives display in step with GameController and fills in the currency amounts once.
 * WatchPlayer draws the current state and subscribes two handlers, which ForgetPlayer removes.
 * Both handlers end in the same timer label and updater, which show either the time left of
 * unlimited lives or the time until the next life.
 */
using System.Globalization;
using Brisvale.Game;

namespace Match3Engine;

/// <summary>The player's lives and coins, shown beside the windows of a level.</summary>
public sealed partial class HUDController
{
    // Set by the scene.
    public UICurrencyController currencyController;
    public Label heartsCountTextElement;
    public Label heartsTimerTextElement;

    /// <summary>Repeats the countdown to the next life.</summary>
    public UIUpdater timerUpdater;

    /// <summary>In place of the number while lives are unlimited.</summary>
    public SceneObject infinityLivesIcon;

    void WatchPlayer()
    {
        var game = GameController.Instance!;
        // Called directly because the subscriptions below report only later changes.
        OnInfiniteLivesChanged(game.IsInfiniteLives);
        game.HeartsChanged += OnHeartsChanged;
        game.OnIsInfiniteLivesChange += OnInfiniteLivesChanged;
        currencyController.GenerateCurrency();
        foreach (var (type, item) in currencyController.items) item.SetText(game.GetCurrency(type).ToString(CultureInfo.InvariantCulture));
    }

    /// <summary>
    /// Needs the same instance that WatchPlayer subscribed to; on another one, the removals do
    /// nothing.
    /// </summary>
    void ForgetPlayer(GameController game)
    {
        game.HeartsChanged -= OnHeartsChanged;
        game.OnIsInfiniteLivesChange -= OnInfiniteLivesChanged;
    }

    void OnHeartsChanged(ValueChangedArgs<int> args) => UpdateHeartsCount();

    void OnInfiniteLivesChanged(bool infiniteLives)
    {
        infinityLivesIcon.SetActive(infiniteLives);
        heartsCountTextElement.Host.SetActive(!infiniteLives);
        if (infiniteLives) CountDown(GameController.Instance!.GetInfinityLivesTimeLeft);
        else UpdateHeartsCount();
    }

    void UpdateHeartsCount()
    {
        if (GameController.Instance is not { } game) return;
        heartsCountTextElement.Text = game.GetHearts().ToString(CultureInfo.InvariantCulture);
        if (!game.IsHeartsLimitReached())
        {
            CountDown(game.GetHeartRecoveryTimeLeft);
            return;
        }

        // Stopped before the text is set, or a later tick would write a countdown over it.
        timerUpdater.StopUpdater();
        heartsTimerTextElement.Text = Language.Get("HUD.HeartsFull", Brisvale.Game.Constants.LOCALIZATION_SHEET_COMMON);
    }

    /// <summary>
    /// Takes a function, not a number, so that each write reads the remaining time afresh.
    /// </summary>
    void CountDown(Func<int> secondsLeft)
    {
        timerUpdater.StartUpdater(Write, 1);
        Write();

        void Write() => heartsTimerTextElement.Text = UIGameWindow.GetTimeFormat(secondsLeft());
    }
}
