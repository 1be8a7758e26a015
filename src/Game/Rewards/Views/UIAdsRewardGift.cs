/*
 * Fills the label whenever a gift is assigned: currency with its thousands separated, anything
 * else through TextUtils.Times.
 */
using Gifts;

namespace Brisvale.Game;

/// <summary>A gift with its amount.</summary>
public sealed class UIAdsRewardGift : UIBaseGift
{
    public override GiftNode Origin
    {
        set
        {
            base.Origin = value;
            text.Text = value is ICurrencyGift ? TextUtils.WithThousands(value.Value) : TextUtils.Times(value.Value);
        }
    }
}
