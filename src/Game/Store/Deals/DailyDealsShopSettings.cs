using Gifts;

namespace Brisvale.Game;

/// <summary>What the second shop sells for coins.</summary>
public sealed class DailyDealsShopSettings : DataAsset
{
    public DailyDealsShopSettingsFreeItem freeItem = new();

    /// <summary>One of them is the deal of the day.</summary>
    public DailyDealsShopSettingsDiscountItem[] discountItem = [];

    /// <summary>Always on sale.</summary>
    public DailyDealsShopSettingsItem[] listItems = [];
}

public class DailyDealsShopSettingsItem
{
    /// <summary>Names its text and its picture.</summary>
    public string name = "";

    public List<GiftNode> listGiftNode = [];

    /// <summary>Coins.</summary>
    [Within(0, 999)] public int price;

    /// <summary>So many times each gift.</summary>
    [Within(1, 99)] public int num = 1;

    public virtual List<BaseReward> GetRewards() => UtilityTools.GiftNodeToReward(listGiftNode, num);
}

/// <summary>Once a day, one of its gifts.</summary>
public sealed class DailyDealsShopSettingsFreeItem : DailyDealsShopSettingsItem
{
    public override List<BaseReward> GetRewards() => UtilityTools.GiftNodeToReward([listGiftNode[Rand.Int(0, listGiftNode.Count)]], num);
}

public sealed class DailyDealsShopSettingsDiscountItem : DailyDealsShopSettingsItem
{
    /// <summary>Only shown; 0.3 is 30 percent.</summary>
    [Within(0, 0.99)] public float discount;
}
