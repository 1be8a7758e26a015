using Brisvale.Game;

namespace Gifts;

/// <summary>Gifts under a name. The inbox keeps name and position, so new gifts go to the end.</summary>
public abstract class BasePack : DataAsset
{
    [Unique] public string giftsName = "Gifts";

    public abstract GiftNode? GetGift(int index);

    public abstract void ApplyAllGifts();

    protected void SendRequest(int index) => RequestsManager.AddGift(giftsName, index);

    protected void TellOfMissing(int index) => Log.Error($"[Warning] There is no index [{index}] in [{giftsName}] gift.");
}
