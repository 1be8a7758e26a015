namespace Brisvale.Game;

public sealed partial class GameController
{
    /// <summary>None before the first reset of a run is over.</summary>
    public SpecialOffersController? SpecialOffers { get; private set; }

    public void UpdateTimedOffers() => SpecialOffers?.UpdateTimedOffers();

    void OpenStore()
    {
        var offers = SpecialOffers = new SpecialOffersController();
        IapController.Instance.Purchased += offers.TellOfChange;
        offers.Load();
        InvokeHelper.Invoke(WatchOffers());
    }

    /// <summary>Offers end by the clock, and those that are due have their badges whenever the player comes back to the town, from a scene too.</summary>
    Steps WatchOffers()
    {
        for (var wasInTown = false; ;)
        {
            yield return Wait.Seconds(1);
            UpdateTimedOffers();
            var isInTown = CalmTown.IsNow && IapController.Instance.IsInitialized();
            if (isInTown && !wasInTown) SpecialOffers!.ShowSpecialOfferNotificationOnLocation();
            wasInTown = isInTown;
            SpecialOffers!.FollowUp();
        }
    }
}
