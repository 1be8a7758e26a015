using Match3Engine;

namespace Brisvale.Game;

/// <summary>Something that takes a number of steps. A step is a level of its series, won or paid for.</summary>
public class UpgradableItem : IOfSeries
{
    public int currentProgress;

    /// <summary>Steps in all.</summary>
    [Within(1, 100), Names(typeof(Level))] public int progress;

    public Match3Type match3Type;
    [Names(typeof(LevelSeries))] public string match3TypeKey = "";

    public LevelSeries Series => new(match3Type, match3TypeKey);

    public bool HasStepsLeft => currentProgress < progress;

    public virtual void PlayLevel(Action? onPlay)
    {
        if (!HasStepsLeft || UIGameWindow.Current is not { } hud) return;
        hud.OnStartMatch3ButtonClick(match3Type, match3TypeKey);
        onPlay?.Invoke();
    }

    /// <summary>A level of that series was won.</summary>
    public virtual void TryIncreaseProgressByLevelComplete(Match3Type type, string key, Action? onLevel)
    {
        if (!HasStepsLeft || type != match3Type || key != match3TypeKey) return;
        currentProgress++;
        onLevel?.Invoke();
    }

    /// <summary>The step counts as a level of the series, too.</summary>
    public virtual void TryIncreaseProgressByBuy(Price price, Action? onBuy)
    {
        if (!HasStepsLeft || GameController.Instance is not { } game || !game.TrySubstractCurrency(price.value, price.currencyType)) return;
        currentProgress++;
        onBuy?.Invoke();
        game.GetMatch3Data(match3TypeKey, match3Type).level++;
        StorageController.Instance!.SaveAll(fromMatch3: false);
    }
}
