namespace Brisvale.Game;

/// <summary>The windows in which looks are tried on. The town stays in sight, and the HUD's lower panels make room.</summary>
public sealed partial class UIGameWindow
{
    public UIBuildingIconsContainer? iconsContainer;

    /// <param name="building">Has looks to choose from.</param>
    /// <param name="callback">Runs when the window closes, in whatever way.</param>
    /// <param name="freeCustomization">The story grants one look.</param>
    public void OpenCustomizeBuildingWindow(Building building, Action<PopupCallbackParameters>? callback, bool freeCustomization)
    {
        if (UIMainController.Instance.GetWindow<UICustomizeBuildingWindow>(UIConstants.WINDOW_CUSTOMIZE_BUILDING) is not { } window)
        {
            callback?.Invoke(new PopupCallbackParameters { CallbackType = PopupCallbackType.Denied });
            return;
        }

        window.OpenCustomizeBuildingWindow(building, answer =>
        {
            callback?.Invoke(answer);
            ShowAfterTryOn();
        }, freeCustomization);
        HideBottomElements();
        if (!freeCustomization) Tutorials.CountAsLearnt(window.nameId);
    }

    /// <summary>The building wears the look already.</summary>
    public void OpenCustomizeShopBuildingWindow(Building building, Action<PopupCallbackType> callback)
    {
        if (UIMainController.Instance.GetWindow<UICustomizeBuildingShopWindow>(UIConstants.WINDOW_CUSTOMIZE_BUILDING_SHOP) is not { } window)
        {
            callback(PopupCallbackType.Denied);
            return;
        }

        if (building.Object != null) building.Object.ShowAboveWindow();
        window.OpenBuildingShopWindow(answer =>
        {
            callback(answer);
            ShowAfterTryOn();
        });
        HideBottomElements();
    }

    // A cutscene brings the HUD back by itself, at its end.
    void ShowAfterTryOn()
    {
        if (!ActionManager.IsPlaying) ShowDefaultPanel();
    }
}
