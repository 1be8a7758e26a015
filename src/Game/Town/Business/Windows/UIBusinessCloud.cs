/*
 * Shares the item's activeCloud flag with UIBusinessCloudManager. Init raises it, the item lowers
 * it once used, and the next UpdateCloud then destroys the bubble.
 */
using Brisvale.Game;

namespace Business;

/// <summary>Hangs over a business that is ready; a tap uses it.</summary>
public sealed class UIBusinessCloud : UICloud
{
    const float FlightSeconds = 1, Bow = 0.8509035f;

    // Set by the template.
    public Label info;
    public Picture Icon;

    BusinessItem item = null!;

    public void Init(BusinessItem business, BusinessBuilding building)
    {
        item = business;
        item.activeCloud = true;
        info.Text = item.GetCloudInfo();
        // Otherwise the template's own picture stays.
        if (item.storeIcon != null) Icon.Sprite = item.storeIcon;
        SetTarget(building.Transform, building.incomeBtnOffset);
    }

    public override void UpdateCloud()
    {
        if (!item.activeCloud) Destroy(Host);
    }

    public override void Action()
    {
        // The bubble may still be there after its use, until UpdateCloud runs; a second tap in
        // that time does nothing.
        if (!item.activeCloud) return;
        UINotificationController.Current?.RemoveNotifier(UINotificationNames.Names.BusinessNode, item.name);
        item.CloudAction();
        if (item.storeIcon == null && UIGameWindow.Current is { } hud)
            FlyTo((UiRect)hud.currencyController.GetCurrencyItem(item.currencyType).GetIconTransform());
    }

    void FlyTo(UiRect counter)
    {
        Vector3 from = Icon.Transform.Position, to = counter.Position;
        // The copy hangs beside the counter and not in the bubble, so it can finish its flight
        // after the bubble is destroyed.
        var coin = (UiRect)Clone(Icon, counter.Parent).Transform;
        coin.Position = from;
        Tween.Resize(coin, counter.Size, FlightSeconds);
        // The middle point is pulled towards the origin, which bends the path: a midpoint x of
        // 1000 becomes about 851.
        Tween.Path(coin, [from, ((from + to) / 2 * Bow) with { Z = to.Z }, to], FlightSeconds).OnDone(() => Destroy(coin.Host));
    }
}
