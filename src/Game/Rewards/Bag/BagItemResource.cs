namespace Brisvale.Game;

/// <summary>The pictures of the parts that levels give.</summary>
public sealed class BagItemResource : DataAsset
{
    public List<BagData> bagData = [];

    /// <summary>Chequers for a part without a picture.</summary>
    public Sprite GetSpriteByID(int id)
    {
        if (bagData.Find(x => x.id == id) is { } data) return data.icon;
        Log.Error($"the bag has no picture for part {id}");
        return Assets.NoPicture;
    }

    public sealed class BagData
    {
        [Unique] public int id;
        public Sprite icon;
    }
}
