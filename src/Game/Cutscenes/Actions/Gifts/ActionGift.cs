using Gifts;

namespace Brisvale.Game;

/// <summary>Gives a pack of gifts without a word.</summary>
public sealed class GiftActionNode : ActionNode
{
    public GiftsPack? gift;

    /// <summary>In place of a pack of its own, the name of one of the common ones.</summary>
    public string giftsName = "";

    public BasePack? Pack => gift.OrNull() ?? ResourceManager.GetAllGiftsPack().GetPack(giftsName);

    public override ActionBase GetAction(ActionStage parentStage) => Detachable(new ActionGift(this));
}

public sealed class ActionGift(GiftActionNode node) : InstantAction
{
    protected override void Act()
    {
        if (node.Pack is { } pack) pack.ApplyAllGifts();
        else GiveUp($"no gift pack \"{node.giftsName}\"");
    }
}
