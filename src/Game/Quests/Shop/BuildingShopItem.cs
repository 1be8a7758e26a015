using Brisvale.Game;

namespace Shop;

/// <summary>A look of a building. Its cutscene shows it in the town, and it is paid when the player keeps it.</summary>
public sealed class BuildingShopItem : ShopItem
{
    // Set by the settings.
    public string buildingName = "";
    public string skinName = "";

    public override string LocalizedBoughtText => Language.Get("Buildings.Bought", Sheet);

    /// <summary>The player's answer, when the thing stands in the town.</summary>
    public void OnChoise(PopupCallbackType type)
    {
        if (type == PopupCallbackType.Accepted) Complete();
        else Cancel();
    }

    public override bool Complete()
    {
        if (!base.Complete()) return false;
        if (UnlockSkin())
            AnalyticsController.Instance?.TrackCoinsSpent(m_Price.value, new TrackCoinsData($"{buildingName}.{skinName}", "shop"));
        return true;
    }

    /// <summary>The building may wear it from now on; false when the town has no such look.</summary>
    public bool UnlockSkin()
    {
        if (Building.Named(buildingName) is not { } building || !building.SkinOptions.TryGetValue(skinName, out var skin)) return false;
        skin.status = Status.unlocked;
        skin.Purchased = true;
        return true;
    }

    protected override bool ShowCutsene() => SideCutscene.Play(Constants.PATH_TO_SHOP_CUTSCENE_ACTIONS, cutsceneObjectName);

    protected override void ShowPopup() => ShopController.Instance!.AwaitChoice(this);

    protected override void TrackItem() => AnalyticsController.Instance?.TrackShop(new TrackShopData
    {
        itemId = key,
        spentCount = m_Price.value,
        currencyType = m_Price.currencyType,
        categoryId = "buildings",
    });

    /// <summary>Nobody is to talk about what isn't there: of the cutscene only the last stage remains, which ends it.</summary>
    static void Cancel()
    {
        while (ActionManager.Instance is { StageQueue.Count: > 1 } manager) manager.NextStage();
    }
}
