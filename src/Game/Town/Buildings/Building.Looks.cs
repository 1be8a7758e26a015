namespace Brisvale.Game;

/// <summary>The looks that the player chooses and buys.</summary>
public sealed partial class Building
{
    public void MakeCustomizeable() => SetInitialState(State.Customizeable);

    public void ChangeCustomizeSkin(string name, BuildingTransitionType transition)
    {
        if (!SkinOptions.ContainsKey(name)) return;
        CurrentSkin = name;
        UpdateHolonCurrentSkin(transition);
    }

    /// <summary>Without dust, and with no way back to the look before.</summary>
    public void SetCustomizeSkin(string name)
    {
        CurrentSkin = name;
        ChangeCustomizeSkin(name, BuildingTransitionType.None);
    }

    public void ChangeToLastSkin()
    {
        MakeCustomizeable();
        ChangeCustomizeSkin(LastSkin, BuildingTransitionType.None);
    }

    /// <summary>A long press on it.</summary>
    public void StartBuildingCustomize()
    {
        if (IsCustomizable()) UIGameWindow.Current?.OpenCustomizeBuildingWindow(this, null, freeCustomization: false);
    }

    public void GetFreeCustomization(BuildingSkinOption option)
    {
        if (!IsCustomizable()) return;
        option.Purchased = true;
        ChangeCustomizeSkin(option.Name, BuildingTransitionType.FreeCustomization);
        Save();
    }

    /// <summary>Pays for a look without putting it on; false with too few coins.</summary>
    public bool BuyCustomiazation(BuildingSkinOption option)
    {
        if (!IsCustomizable() || GameController.Instance is not { } game || !game.TrySpendCoins(option.Price)) return false;
        option.Purchased = true;
        Changed?.Invoke(this);
        Save();
        AnalyticsController.Instance?.TrackCoinsSpent(option.Price, new TrackCoinsData($"{option.BuildingId}.{option.Name}", "building"));
        return true;
    }

    /// <summary>Puts on a look that the player owns.</summary>
    public bool TryUpdateCustomization(BuildingSkinOption option)
    {
        if (!IsCustomizable() || !option.Purchased) return false;
        ChangeCustomizeSkin(option.Name, BuildingTransitionType.FromCustomize);
        Save();
        return true;
    }

    static void Save() => StorageController.Instance?.SaveAll(fromMatch3: false);
}
