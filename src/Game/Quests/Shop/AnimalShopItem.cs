using Brisvale.Game;

namespace Shop;

/// <summary>A guest who moves in. There is nothing to try on, so it is paid as its cutscene starts.</summary>
public sealed class AnimalShopItem : ShopItem
{
    public override string LocalizedBoughtText => Language.Get("Animals.Bought", Sheet);

    protected override bool ShowCutsene() => SideCutscene.Play(ActionManager.QuestFolder, cutsceneObjectName);

    protected override void ShowPopup() => Complete();
}
