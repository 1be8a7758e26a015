using Match3Engine;

namespace Brisvale.Game;

public sealed partial class GameController
{
    /// <summary>In a gift, and for one price.</summary>
    public const int BoostersInPack = 3;

    /// <summary>For the next level; never saved.</summary>
    readonly List<BoosterType> _selectedBoosters = [];

    public int GetBoosterCount(BoosterType type) => Progress.GetBooster(type);

    /// <summary>Any sign; saves nothing.</summary>
    public void AddBooster(BoosterType type, int amount) => Progress.AddBooster(type, amount);

    public bool UseBooster(BoosterType type)
    {
        if (GetBoosterCount(type) < 1) return false;
        AddBooster(type, -1);
        Storage.SaveAll(fromMatch3: true);
        return true;
    }

    /// <summary>One price for the whole pack.</summary>
    public bool TryBuy3Boosters(BoosterType type, bool fromMatch3, int boosterCount) =>
        TryBuy3Boosters(type, fromMatch3, boosterCount, BoostersSettings.GetBoosterPrice(type));

    /// <summary>At the price of an offer.</summary>
    public bool TryBuy3Boosters(BoosterType type, bool fromMatch3, int boosterCount, int price)
    {
        if (!TrySpendCoins(price)) return false;
        AddBooster(type, boosterCount);
        Storage.SaveAll(fromMatch3);
        Match3AnalyiticsController.Current?.OnBuyBooster(type);
        AnalyticsController.Instance?.TrackCoinsSpent(price, new TrackCoinsData(type.ToString(), "boosters"));
        return true;
    }

    /// <summary>The stock of each that can be owned.</summary>
    public Dictionary<BoosterType, int> GetBoosters()
    {
        var counts = new Dictionary<BoosterType, int>();
        foreach (var booster in Booster.All) counts.Add(booster.Type, GetBoosterCount(booster.Type));
        return counts;
    }

    public bool IsAnyBoosterExists() => Progress.HasAnyBooster();

    public bool IsBoosterLocked(BoosterType type) => GetMatch3Level() < BoostersSettings.GetBoosterMinMatch3Level(type);

    public void SelectBooster(BoosterType type)
    {
        if (!IsBoosterSelected(type)) _selectedBoosters.Add(type);
    }

    public void DeselectBooster(BoosterType type) => _selectedBoosters.Remove(type);

    public bool IsBoosterSelected(BoosterType type) => _selectedBoosters.Contains(type);

    public bool IsAnyBoosterSelected() => _selectedBoosters.Count > 0;

    public void ClearSelectedBoosters() => _selectedBoosters.Clear();

    /// <summary>The level just reached may give a booster, with a tutorial for it.</summary>
    public void AddBoostersReward()
    {
        if (LevelLoadController.Match3Type != Match3Type.Default) return;
        if (!BoostersSettings.IsNewBoosterUnlocked(GetMatch3Level(), out var type)) return;
        AddBooster(type, BoostersInPack);
        FUE.ScheduleFUE(FUEController.GetUnlockBoosterFUEKey(type));
    }

    /// <summary>It will lie on the board when the level begins. A hammer that was taken up in the level before may still be selected.</summary>
    internal bool IsTakenAlong(Booster booster) => booster.Lays.Length > 0 && GetBoosterCount(booster.Type) > 0 && IsBoosterSelected(booster.Type);
}
