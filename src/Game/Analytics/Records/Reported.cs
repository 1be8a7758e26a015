using System.Linq;
using Match3Engine;

namespace Brisvale.Game;

/// <summary>What many reports tell of the player; nothing while no save is loaded.</summary>
public static class Reported
{
    public static int Level => Progress?.Match3Level ?? 0;

    public static int MaterialsLevel => Progress?.GetMatch3Data(AnalyticsConstants.MATERIALS_KEY, Match3Type.Additional).level ?? 0;

    public static int Coins => Progress?.GetCurrency(SoftCurrencyType.Coins) ?? 0;

    /// <summary>The player has bought something in the store.</summary>
    public static bool IsDepositor => Purchases?.IsDepositor() ?? false;

    public static IAPHistory? Purchases => Progress is null ? null : IAPHistory.Current;

    static ProgressData? Progress => StorageController.HasInstance && StorageController.Instance!.isReady ? StorageController.Instance.Progress : null;

    /// <summary>A copy of the amounts, by the number of their currency.</summary>
    public static Dictionary<int, int> Currencies() => Progress is { } progress ? progress.Currency.ToDictionary(x => (int)x.Key, x => x.Value) : [];

    public static Dictionary<BoosterType, int> Boosters() => GameController.HasInstance && Progress != null ? GameController.Instance!.GetBoosters() : [];
}
