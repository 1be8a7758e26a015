using Gifts;

namespace Brisvale.Game;

/// <summary>A gift with the time that it lasts.</summary>
public sealed class UIUnlimitedLivesGift : UIBaseGift
{
    public override GiftNode Origin
    {
        set
        {
            base.Origin = value;
            UpdateText();
        }
    }

    public void UpdateText() => text.Text = UnlimitedLivesReward.GetLeftTime(Origin.Value);
}
