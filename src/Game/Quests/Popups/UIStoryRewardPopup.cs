using Gifts;

namespace Brisvale.Game;

/// <summary>
/// Shows the gifts for a day or a chapter. They are granted once, as it opens: a cutscene that was skipped is saved while
/// the popup still stands. However it closes, its opener hears "Accepted".
/// </summary>
public abstract class UIStoryRewardPopup : UIAnsweringPopup
{
    string shownPack = "";

    // The counters show it when the popup closes.
    GainOnItsWay? gain;

    /// <summary>Its id; the opener sets it.</summary>
    public string chapter { get; set; } = "";

    public abstract string PackName { get; }

    protected override PopupCallbackType ClosingAnswer => PopupCallbackType.Accepted;

    public GiftsPack? GiftsPack => GameController.Instance!.AllGiftsPacks.GetPack(PackName) as GiftsPack;

    public override void OpenWindow()
    {
        if (IsWindowVisible() && shownPack == PackName) return;
        shownPack = PackName;
        base.OpenWindow();
        var gifts = GiftsPack?.giftList ?? [];
        if (gifts.Count == 0) Log.Warning($"the gift pack \"{PackName}\" is missing or empty", this);
        gain?.Dispose();
        gain = GainOnItsWay.Grant(() => Grant(gifts));
        Show(gifts);
        if (AudioManager.Instance is { } audio) audio.PlayDefaultUISound(AudioClipType.Reward);
    }

    public override void CloseWindow()
    {
        if (IsWindowVisible()) base.CloseWindow();
    }

    public override void TryCloseWindowByEscapeButton()
    {
        if (IsWindowCompletelyOpen()) CloseWindow();
    }

    protected override void OnDisable() => gain?.Dispose();

    protected abstract void Grant(List<GiftNode> gifts);

    protected abstract void Show(List<GiftNode> gifts);

    protected static void TrackCoins(GiftNode gift, string item) =>
        AnalyticsController.Instance?.TrackCoinsReceived(gift.Value, new TrackCoinsData(item, "location"));
}
