namespace Brisvale.Game;

/// <summary>The texts and file names of shared pictures.</summary>
public sealed class SharingSettings : DataAsset
{
    /// <summary>Of the tutorial that shows how to share.</summary>
    public string fueName = "sharing_fue";

    public List<SharingItem> items = [];

    public SharingItem? GetItem(SharingManager.SharingType type) => items.Find(x => x.type == type);
}

public sealed class SharingItem
{
    [Unique] public SharingManager.SharingType type;

    // Keys of texts.
    public string title = "";
    public string subject = "";
    public string body = "";

    /// <summary>In the player's folder.</summary>
    public string imagePath = "";
}
