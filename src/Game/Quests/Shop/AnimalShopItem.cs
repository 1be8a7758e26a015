using Brisvale.Game;

namespace Shop;

/// <summary>A guest who moves in. There is nothing to try on, so it is paid as its cutscene starts.</summary>
public sealed class AnimalShopItem : ShopItem
{
    public override string LocalizedBoughtText => Language.Get("Animals.Bought", Sheet);

    protected override bool ShowCutsene()
    {
        // Nothing is saved until the scene has ended, so only the file remembers who was on the way.
        var storage = StorageController.Instance!;
        storage.Progress.BegunGuest = key;
        storage.SaveAll(fromMatch3: false);
        storage.Progress.BegunGuest = "";
        return SideCutscene.Play(ActionManager.QuestFolder, cutsceneObjectName);
    }

    protected override void ShowPopup() => Complete();
}
