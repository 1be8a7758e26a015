using Gifts;

namespace Brisvale.Game;

/// <summary>Welcomes a player back with gifts to choose from.</summary>
public sealed class UIMissingForNDaysPopup : UIAdvertisementPopup
{
    /// <summary>The player was away for longer than so many days.</summary>
    public int rewardDay;

    public double absenceTotalDays;

    public override string PackName => $"MissingFor{rewardDay}DaysGifts";

    protected override void NoteTaken() => StorageController.Instance!.Progress.ReturnGiftDay = 0;

    protected override void TrackCoinsAnalytics(GiftNode gift) =>
        AnalyticsController.Instance?.TrackCoinsReceived(gift.Value, new TrackCoinsData("missing_days", "location"));
}
