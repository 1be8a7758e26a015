/*
 * Hands out its whole list, either at once or as one inbox entry for each gift, which keeps the
 * pack's name and the position.
 */
namespace Gifts;

/// <summary>Gives all its gifts.</summary>
public sealed class GiftsPack : BasePack
{
    public List<GiftNode> giftList = [];

    public override GiftNode? GetGift(int index)
    {
        // A position outside the list is logged and gives null, so callers have to check.
        if (index >= 0 && index < giftList.Count) return giftList[index];
        TellOfMissing(index);
        return null;
    }

    public override void ApplyAllGifts()
    {
        foreach (var gift in giftList) gift.ApplyGift();
    }

    /// <summary>Into the inbox instead.</summary>
    public void SendRequestAllGifts()
    {
        for (var i = 0; i < giftList.Count; i++) SendRequest(i);
    }
}
