using Shop;

namespace Brisvale.Game;

/// <summary>Opens, locks or gives away an item of the shop.</summary>
public sealed class SetShopItemStatusNode : ActionNode
{
    public string ShopItemKey = "";
    public Status Status;

    public override ActionBase GetAction(ActionStage parentStage) => Detachable(new ActionShopItemStatusSet(this));
}

public sealed class ActionShopItemStatusSet(SetShopItemStatusNode node) : InstantAction
{
    protected override void Act() => ShopController.Instance?.SetShopItemStatus(node.ShopItemKey, node.Status);
}
