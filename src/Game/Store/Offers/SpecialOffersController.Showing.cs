using System.Linq;

namespace Brisvale.Game;

/// <summary>The windows, the badges and the pages of the bank.</summary>
public sealed partial class SpecialOffersController
{
    /// <summary>Before it no offer opens by itself, whatever its list says.</summary>
    public const int FirstUnaskedLevel = 15;

    /// <summary>Those that have had a page in this run.</summary>
    readonly HashSet<SpecialOffer> _bankOffers = [];

    /// <summary>In this run. A gift that was left lying comes again at the next start, and not at once.</summary>
    readonly HashSet<SpecialOffer> opened = [];

    /// <summary>The last evening is for the light.</summary>
    static bool MayOpenUnasked => Reported.Level >= FirstUnaskedLevel && QuestSystem.Instance is not { IsLastEvening: true };

    /// <summary>None, and an error in the log, when its file is missing.</summary>
    public static SpecialOfferSO? GetSpecialOfferSO(SpecialOffer offer) => ResourceManager.GetResource<SpecialOfferSO>("UI/SpecialOffer", offer.AssetName);

    /// <summary>False when it has no window. A gift counts as seen only when it is taken.</summary>
    public bool ShowSpecialOffer(SpecialOffer offer)
    {
        if (GetSpecialOfferSO(offer)?.ShowPopup(offer) != true) return false;
        opened.Add(offer);
        if (offer is not GameSpecialOffer { Price: 0 }) IAPHistory.Current.AddOfferView(offer);
        return true;
    }

    /// <summary>The first one that is available there.</summary>
    public bool ShowSpecialOffer(SpecialOfferLocation location) => AvailableOn(location).FirstOrDefault() is { } offer && ShowSpecialOffer(offer);

    public void ShowRandomSpecialOffer(SpecialOfferLocation location)
    {
        if (MayOpenUnasked && GetOfferWithHighestPriority(location) is { } offer) ShowSpecialOffer(offer);
    }

    /// <summary>For a player who leaves a level with nothing to go on with: when the town is back, and free.</summary>
    public void CheckForNoLivesSpecialOffer()
    {
        var game = GameController.Instance!;
        if (game.GetHearts() > 0 || game.IsAnyBoosterExists()) return;
        CalmTown.DoWhenFree(() =>
        {
            if (game.GetHearts() == 0) ShowRandomSpecialOffer(SpecialOfferLocation.NoLives);
        }, once: opened);
    }

    /// <summary>Brings the badges up to date. An offer that the player hasn't seen opens as soon as the town is free.</summary>
    public void UpdateSpecialOfferNotificationOnDefaultLocation()
    {
        ShowSpecialOfferNotificationOnLocation();
        CalmTown.DoWhenFree(TryShowRandomSpecialOfferOnLocation, once: this);
    }

    /// <summary>Whether any badge shows.</summary>
    public bool ShowSpecialOfferNotificationOnLocation()
    {
        if (UIGameWindow.Current is not { } hud) return false;
        var (badges, shown) = (hud.notificationsPanel.saleNotificationContainer, false);
        badges.HideNotification();
        foreach (var location in (ReadOnlySpan<SpecialOfferLocation>)[SpecialOfferLocation.Default, SpecialOfferLocation.Game])
            if (GetOfferWithHighestPriority(location) is { } offer)
                shown |= badges.ShowNotification(offer);
        return shown;
    }

    /// <summary>Gives each available offer of the bank its page, the highest priority first, and takes away the others.</summary>
    public void UpdateBankOffers()
    {
        _bankOffers.UnionWith(AvailableOn(SpecialOfferLocation.DefaultOrNoLives));
        foreach (var offer in _bankOffers.OrderBy(static x => x.IsAvailable).ThenByDescending(static x => x.Priority))
            GetSpecialOfferSO(offer)?.GetSpecialOfferPopup(offer)?.ShowInBank(offer.IsAvailable);
    }

    void TryShowRandomSpecialOfferOnLocation()
    {
        if (MayOpenUnasked && GetOfferWithHighestPriority(SpecialOfferLocation.Town, x => !opened.Contains(x) && !IAPHistory.Current.IsOfferViewed(x)) is { } offer)
            ShowSpecialOffer(offer);
    }
}
