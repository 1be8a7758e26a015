using Gifts;

namespace Brisvale.Game;

/// <summary>The gifts for a day of the story.</summary>
public sealed class UIDayCompletedRewardPopup : UIStoryRewardPopup
{
    // Set by the template.
    public Transform layout;

    public Label text;

    /// <summary>Copied between two gifts.</summary>
    public SceneObject plus;

    /// <summary>The opener sets it.</summary>
    public int day { get; set; }

    public override string PackName => $"{chapter}Day{day}Reward";

    protected override void Grant(List<GiftNode> gifts)
    {
        foreach (var gift in gifts)
        {
            gift.ApplyGift();
            if (gift is ICurrencyGift) TrackCoins(gift, "complete_day");
        }
    }

    protected override void Show(List<GiftNode> gifts)
    {
        text.Text = RewardTexts.Get("DayReward.Text", day);
        GiftRow.Fill(layout, plus, gifts);
    }
}
