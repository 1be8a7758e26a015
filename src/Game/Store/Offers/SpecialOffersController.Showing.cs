using System.Linq;

namespace Brisvale.Game;

/// <summary>The windows, the badges and the pages of the bank.</summary>
public sealed partial class SpecialOffersController
{
    /// <summary>Before it the town has no offers of its own, whatever their list says.</summary>
    public const int FirstTownLevel = 15;

    /// <summary>Those that have had a page in this run.</summary>
    readonly HashSet<SpecialOffer> _bankOffers = [];

    /// <summary>The player has looked at it in this run, and may still want it. Another record's player hasn't.</summary>
    (SpecialOffer Offer, IAPHistory By)? considered;

    /// <summary>It opened by itself, so none follows it.</summary>
    SpecialOffer? uninvited;

    /// <summary>It was closed or has ended, and another one may follow.</summary>
    SpecialOffer? gone;

    /// <summary>None, and an error in the log, when its file is missing.</summary>
    public static SpecialOfferSO? GetSpecialOfferSO(SpecialOffer offer) => ResourceManager.GetResource<SpecialOfferSO>("UI/SpecialOffer", offer.AssetName);

    /// <summary>False when it has no window. A gift counts as seen only when it is taken.</summary>
    public bool ShowSpecialOffer(SpecialOffer offer)
    {
        if (GetSpecialOfferSO(offer)?.ShowPopup(offer) != true) return false;
        if (offer is GameSpecialOffer { Price: 0 }) return true;
        IAPHistory.Current.AddOfferView(offer);
        considered = (offer, IAPHistory.Current);
        return true;
    }

    /// <summary>It is new to the player, or waits for a second look. The next run has another one.</summary>
    public bool IsOpenToPlayer(SpecialOffer offer) => (offer, IAPHistory.Current) == considered || !IAPHistory.Current.IsOfferViewed(offer);

    /// <summary>It was taken.</summary>
    public void MarkTaken(SpecialOffer offer)
    {
        IAPHistory.Current.AddOfferView(offer);
        if (offer == considered?.Offer) considered = null;
    }

    /// <summary>The first one that is available there.</summary>
    public bool ShowSpecialOffer(SpecialOfferLocation location) => AvailableOn(location).FirstOrDefault() is { } offer && ShowSpecialOffer(offer);

    /// <summary>The player has closed it, or its time is over.</summary>
    public void MakeRoom(SpecialOffer offer)
    {
        if (offer != uninvited) gone = offer;
        else uninvited = null;
    }

    /// <summary>Opens one that the player hasn't seen, when room was made for it in the town.</summary>
    public void FollowUp()
    {
        if (SceneLoader.IsInLevel) gone = null;
        if (gone is null || !CalmTown.IsQuiet) return;
        Follow(gone);
        gone = null;
    }

    /// <summary>Once for each offer; after that its badge is enough.</summary>
    public void OfferHelp()
    {
        if (GetHelp(static x => !IAPHistory.Current.IsOfferViewed(x)) is { } help) ShowUninvited(help);
    }

    /// <summary>Brings the badges up to date; true when one shows.</summary>
    public bool ShowSpecialOfferNotificationOnLocation()
    {
        if (UIGameWindow.Current is not { } hud) return false;
        var (badges, shown) = (hud.notificationsPanel.saleNotificationContainer, false);
        badges.HideNotification();
        foreach (var offer in OffersWithBadge()) shown |= badges.ShowNotification(offer);
        return shown;
    }

    /// <summary>Gives each available offer of the bank its page, the highest priority first, and takes away the others.</summary>
    public void UpdateBankOffers()
    {
        _bankOffers.UnionWith(AvailableOn(SpecialOfferLocation.DefaultOrNoLives));
        foreach (var offer in _bankOffers.OrderBy(static x => x.IsAvailable).ThenByDescending(static x => x.Priority))
            GetSpecialOfferSO(offer)?.GetSpecialOfferPopup(offer)?.ShowInBank(offer.IsAvailable);
    }

    IEnumerable<SpecialOffer> OffersWithBadge()
    {
        // The last evening is for the light.
        if (QuestSystem.IsLastEvening) yield break;
        if (GetOfferWithHighestPriority(SpecialOfferLocation.Default) is { } sale) yield return sale;
        if (GetOfferWithHighestPriority(SpecialOfferLocation.Game) is { } second) yield return second;
        if (Reported.Level < FirstTownLevel) yield break;
        if (GetOfferWithHighestPriority(SpecialOfferLocation.Town, IsOpenToPlayer) is { } own) yield return own;
        if (GetHelp() is { } help) yield return help;
    }

    /// <summary>For a player without lives and boosters.</summary>
    SpecialOffer? GetHelp(Predicate<SpecialOffer>? predicate = null) =>
        GameController.Instance is not { } game || game.GetHearts() > 0 || game.IsAnyBoosterExists() || Reported.Level < FirstTownLevel || QuestSystem.IsLastEvening
            ? null
            : GetOfferWithHighestPriority(SpecialOfferLocation.NoLives, predicate);

    void Follow(SpecialOffer last)
    {
        if (Reported.Level < FirstTownLevel || QuestSystem.IsLastEvening) return;
        if (GetOfferWithHighestPriority(SpecialOfferLocation.Town, x => x != last && !IAPHistory.Current.IsOfferViewed(x)) is not { } next) return;
        // Nobody has asked for one when another has just run out.
        if (last.Expired) GameController.Instance!.OpenUnasked(() => ShowUninvited(next));
        else ShowUninvited(next);
    }

    void ShowUninvited(SpecialOffer offer)
    {
        if (ShowSpecialOffer(offer)) uninvited = offer;
    }
}
