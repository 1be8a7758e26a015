namespace Brisvale.Game;

/// <summary>A building's looks as tiles. A tile tries its look on in the town; accepting buys it, unless the story grants it.</summary>
public sealed class UICustomizeBuildingWindow : UIBaseWindow
{
    /// <summary>So many tiles fit into its frame.</summary>
    public const int MostLooks = 3;

    /// <summary>Seconds. The tick comes up where a scene is clicked on, and another look than the first would cost coins later.</summary>
    const double TimeToSeeLooks = 1.5;

    // Set by the template.
    public UICustomizeBuildingElement customizeBuildingTemplate;
    public UiRect customizeBuildingsRoot;
    public UICustomizeBuildingHint hintElement;
    public SceneObject elementsPoolContainer;
    public SceneObject? declineButton;

    /// <summary>Looks that the shop has yet to sell show too, but can't be chosen.</summary>
    public bool includeLockedSkins;

    readonly List<UICustomizeBuildingElement> _list = [];
    UIPool<UICustomizeBuildingElement> _elementsPool;
    Action<PopupCallbackParameters>? _callback;
    Building _targetBuilding = null!;
    BuildingSkinOption _selectedSkin = null!;
    bool _freeCustomization;
    double openedAt;

    /// <summary>The player has pressed a tile since it opened.</summary>
    public bool HasTriedOn { get; private set; }

    public void OpenCustomizeBuildingWindow(Building building, Action<PopupCallbackParameters>? callback, bool freeCustomization)
    {
        OpenWindow();
        (_callback, _targetBuilding, _freeCustomization) = (callback, building, freeCustomization);
        FillTiles();
        Select(building.GetCurrentBuildingSkin());
        if (declineButton != null) declineButton.SetActive(!freeCustomization);
        if (building.Object != null) building.Object.ShowAboveWindow();
    }

    public override void OpenWindow()
    {
        base.OpenWindow();
        HasTriedOn = false;
        openedAt = Clock.RealNow;
        hintElement.HideHint();
    }

    public override void CloseWindow()
    {
        _callback = null;
        base.CloseWindow();
    }

    /// <summary>A new building's first look is free only now, so that choice stays open.</summary>
    public override void TryCloseWindowByEscapeButton()
    {
        if (!_freeCustomization) OnDeclineButtonClick();
    }

    public void SelectBuildingSkin(int index) => OnElementClick(_list[index]);

    public void OnElementClick(UICustomizeBuildingElement element)
    {
        if (!IsWindowVisible()) return;
        HasTriedOn = true;
        hintElement.ShowHint(element, _freeCustomization);
        Select(element.SkinOption);
        _targetBuilding.UpdateHolonSkin(_selectedSkin.Name, BuildingTransitionType.None);
    }

    public void OnAcceptButtonClick()
    {
        if (!IsWindowVisible()) return;
        if (_freeCustomization && !HasTriedOn && Clock.RealNow - openedAt < TimeToSeeLooks) return;
        if (_freeCustomization) _targetBuilding.GetFreeCustomization(_selectedSkin);
        else Buy();
        CloseCustomizeBuildingWindow();
    }

    public void OnDeclineButtonClick()
    {
        if (!IsWindowVisible()) return;
        if (_freeCustomization) _targetBuilding.GetFreeCustomization(_targetBuilding.GetDefaultCustomizeSkin()!);
        else _targetBuilding.UpdateHolonCurrentSkin(BuildingTransitionType.None);
        CloseCustomizeBuildingWindow();
    }

    protected override void CreateWindow()
    {
        base.CreateWindow();
        _elementsPool = new UIPool<UICustomizeBuildingElement>(customizeBuildingTemplate, customizeBuildingsRoot, MostLooks, elementsPoolContainer);
    }

    void FillTiles()
    {
        _elementsPool.DestroyAll();
        _list.Clear();
        foreach (var skin in _targetBuilding.SkinOptions.Values)
        {
            if (skin.status == Shop.Status.locked && !includeLockedSkins) continue;
            var tile = _elementsPool.Get(createWhenNoneLeft: true)!;
            tile.SetSkin(skin, OnElementClick);
            _list.Add(tile);
        }

        Layout.Now(customizeBuildingsRoot);
    }

    void Select(BuildingSkinOption skin)
    {
        _selectedSkin = skin;
        foreach (var tile in _list) tile.ShowChosen(tile.SkinOption == skin);
    }

    void Buy()
    {
        if (_selectedSkin.Purchased || _targetBuilding.BuyCustomiazation(_selectedSkin))
        {
            _targetBuilding.TryUpdateCustomization(_selectedSkin);
            return;
        }

        _targetBuilding.UpdateHolonCurrentSkin(BuildingTransitionType.None);
        UIBankShopPopup.Open("buildings", "customization");
    }

    // Always as accepted: a cutscene that waits for it goes on.
    void CloseCustomizeBuildingWindow()
    {
        if (!IsWindowVisible()) return;
        var callback = _callback;
        CloseWindow();
        callback?.Invoke(new PopupCallbackParameters { CallbackType = PopupCallbackType.Accepted });
    }
}
