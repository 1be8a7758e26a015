using Brisvale.Game;

namespace Gifts;

/// <summary>Gives one of its gifts, drawn by weight.</summary>
public sealed class WeightedGiftsPack : BasePack
{
    public List<WeightedGiftNode> giftList = [];

    WeightedCollection<WeightedGiftNode>? gifts;

    public WeightedCollection<WeightedGiftNode> Gifts => gifts ??= new() { Collection = [.. giftList] };

    /// <summary>A drawn one for a position that isn't there.</summary>
    public override GiftNode? GetGift(int index)
    {
        if (index >= 0 && index < giftList.Count) return giftList[index];
        if (giftList.Count > 0) TellOfMissing(index);
        return Draw(out _);
    }

    /// <summary>None from an empty pack.</summary>
    public WeightedGiftNode? Draw(out int index)
    {
        if (giftList.Count > 0) return Gifts.GetRandomWeightedItem(out index);
        Log.Error($"[Warning] Empty gift list in [{giftsName}].");
        index = -1;
        return null;
    }

    public override void ApplyAllGifts() => Draw(out _)?.ApplyGift();

    /// <summary>Into the inbox instead.</summary>
    public void SendRequestAllGifts()
    {
        if (Draw(out var index) != null) SendRequest(index);
    }
}
