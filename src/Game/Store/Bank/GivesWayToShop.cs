namespace Brisvale.Game;

/// <summary>What a shop that opens over it would show twice or leave half covered.</summary>
public sealed class GivesWayToShop : Behaviour
{
    /// <summary>Set by the template: only this shop, and not before it stands; without a name, any that opens.</summary>
    public string shop = "";

    bool isHidden;

    bool IsCovered => shop.Length == 0 ? UIShopWindow.IsAnyOpen : UIMainController.Instance.FindWindow(shop) is { } window && window.IsWindowCompletelyOpen();

    protected override void OnLateTick()
    {
        if (isHidden == IsCovered) return;
        isHidden = !isHidden;
        Host.Get<UiGroup>()!.Alpha = isHidden ? 0 : 1;
    }
}
