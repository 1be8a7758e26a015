using System.Linq;
using Gifts;

namespace Brisvale.Game;

/// <summary>The figures for the counters: a gain counts there once it has landed. OnUpdateCurrencyChanged tells of that.</summary>
public sealed partial class GameController
{
    public AllGiftsPacks AllGiftsPacks => ResourceManager.GetAllGiftsPack();

    public EventController EventController { get; } = new();

    public bool ShowsInfiniteLives => IsInfiniteLives && !GainsOnTheirWay.Exists(static x => x.StartsInfiniteLives);

    internal List<GainOnItsWay> GainsOnTheirWay { get; } = [];

    public int GetShownCurrency(SoftCurrencyType type) => Math.Max(0, GetCurrency(type) - GainsOnTheirWay.Sum(x => x.Currency(type)));

    public int GetShownHearts() => Math.Max(0, GetHearts() - GainsOnTheirWay.Sum(static x => x.Hearts));

    public int GetShownInfinityLivesTimeLeft() => Math.Max(0, GetInfinityLivesTimeLeft() - GainsOnTheirWay.Sum(static x => x.MoreInfiniteLives));

    /// <summary>An award has yet to show this gift of the inbox.</summary>
    public bool IsOnItsWay(RequestInfo gift) => GainsOnTheirWay.Exists(x => x.InboxGifts.Contains(gift));

    /// <summary>Before a record is applied.</summary>
    void MakeRewards()
    {
        GainsOnTheirWay.Clear();
        RequestsManager.CreateInstance(dontDestroyOnLoad: true);
        DailyBonusController.CreateInstance(dontDestroyOnLoad: true);
        MapBoxController.CreateInstance(dontDestroyOnLoad: true).MapBoxInit();
    }

    void CheckBagUnlock()
    {
        if (Progress.BagUnlock || Progress.MaxMatch3Level <= General.BagOpenLevel) return;
        Progress.BagUnlock = true;
        // A save that is far beyond it needs no introduction.
        if (Progress.MaxMatch3Level == General.BagOpenLevel + 1) CalmTown.Open(UIBackPackUnlockedWindow.WindowName);
    }
}
