namespace Brisvale.Game;

public sealed class SpecialEventSettings : DataAsset
{
    public List<EventItem> items = [];

    /// <summary>A copy that the caller may change.</summary>
    public EventItem? GetItem(string id) => items.Find(x => x?.id == id)?.Clone() as EventItem;

    public bool TryGetItem(string id, out EventItem item) => (item = GetItem(id)!) != null;
}
