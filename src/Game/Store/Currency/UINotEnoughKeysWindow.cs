using Match3Engine;

namespace Brisvale.Game;

/// <summary>Says which currency a quest lacks, and leads to the levels that pay it.</summary>
public sealed class UINotEnoughKeysWindow : UIBaseWindow
{
    // Set by the template.
    public Label title;
    public Label description;
    public Picture icon;

    /// <summary>On the star of an animal area.</summary>
    public SceneObject homePaw;

    AnimalAreaData? area;

    public SoftCurrencyType currencyType { get; set; }

    /// <param name="type">What is missing.</param>
    /// <param name="area">When it is that animal area's own stars.</param>
    public static void Open(SoftCurrencyType type, AnimalAreaData? area = null)
    {
        if (UIMainController.Instance.GetWindow<UINotEnoughKeysWindow>(UIConstants.WINDOW_NOT_ENOUGH_KEYS) is not { } window) return;
        (window.currencyType, window.area) = (type, area);
        window.OpenWindow();
    }

    public override void OpenWindow()
    {
        base.OpenWindow();
        title.Text = Language.Get($"NotEnoughKeysWindow.Title.{currencyType}", Constants.LOCALIZATION_SHEET_COMMON);
        description.Text = Language.Get($"NotEnoughKeysWindow.Description.{(area is null ? currencyType : "Area")}", Constants.LOCALIZATION_SHEET_COMMON);
        homePaw.SetActive(area is not null);
        var settings = ResourceManager.GetCurrencySettings();
        icon.Show(settings.HasItem(currencyType) ? settings.Find(currencyType).sprite : settings.FindSprite(currencyType));
    }

    public void ButtonContinueAction()
    {
        if (!IsWindowVisible()) return;
        CloseWindow();
        if (UIGameWindow.Current is not { } hud) return;
        if (area != null) hud.OnStartMatch3ButtonClick(Match3Type.Area, area.key);
        // Coins have no series of their own: every level pays some.
        else if (currencyType is SoftCurrencyType.Stars or SoftCurrencyType.Coins) hud.OnStartMatch3ButtonClick(Match3Type.Default);
        else if (currencyType is SoftCurrencyType.Materials or SoftCurrencyType.Food) hud.OnStartMatch3ButtonClick(Match3Type.Additional, $"{currencyType}");
        else GameController.Instance!.EventController.LeadTo(currencyType);
    }

    public void ButtonCloseAction() => CloseWindow();
}
