using System.Runtime.CompilerServices;
using static Brisvale.Game.RequestInfo;

namespace Brisvale.Game;

/// <summary>The rows of the inbox. Its own template is the row of a friend's life.</summary>
public sealed class UILivesInboxContainer : UIContainer<UIRequestItem, RequestInfo>
{
    // Set by the template.
    public UIRequestItem requestItem;
    public UIGiftRequestItem giftItem;

    /// <summary>For the thanks for an invitation.</summary>
    public UIGiftRequestItem giftItem2;

    readonly ConditionalWeakTable<RequestInfo, string> keys = [];
    int lastKey;

    public List<UIRequestItem> Rows => [.. GetAllItems().Values];

    /// <summary>Two entries that look alike are two rows.</summary>
    public override string GetKey(RequestInfo origin) => keys.GetValue(origin, _ => (++lastKey).ToString());

    /// <summary>The game's own gifts are told by where they are kept: a friend may have any name.</summary>
    public override UIRequestItem GetInstance(RequestInfo origin) => Clone(origin.Type switch
    {
        RequestType.InviteGift => giftItem2,
        _ when RequestsManager.Instance!.requests.Contains(origin) => giftItem,
        RequestType.Request => requestItem,
        _ => elementTemplate,
    });

    public void UpdateContainer(List<RequestInfo> list)
    {
        foreach (var row in Rows) Remove(row);
        Init(list);
    }
}
