using Match3Engine;

namespace Brisvale.Game;

/// <summary>Tells where a currency comes from and what it is for, and leads to the levels that pay it.</summary>
public sealed class UIReceiveCurrencyPopup : UIBaseWindow
{
    // Set by the template.
    public Picture[] currencyIcons = [];
    public Label[] currencyReceiveTexts = [];
    public Label[] currencyCompleteTasksTexts = [];

    /// <summary>They pop in one after the other, within a second.</summary>
    public Transform[] toTween = [];

    Sequence? tween;

    public SoftCurrencyType currencyType { get; set; }

    public override void OpenWindow()
    {
        base.OpenWindow();
        foreach (var icon in currencyIcons) icon.Show(UIGameWindow.Current?.currencyController.GetCurrencyItem(currencyType).GetIcon().Sprite);
        SetTexts(currencyReceiveTexts, "ReceiveCurrencyPopup.Receive.");
        SetTexts(currencyCompleteTasksTexts, "ReceiveCurrencyPopup.CompleteTasks.");
        SetTween();
    }

    public void OnContinueButtonClick()
    {
        if (!IsWindowVisible()) return;
        CloseWindow();
        if (UIGameWindow.Current is not { } hud) return;
        // Every level of the main series pays coins, too.
        if (currencyType is SoftCurrencyType.Stars or SoftCurrencyType.Coins)
            hud.OnStartMatch3ButtonClick(Match3Type.Default);
        else if (currencyType != SoftCurrencyType.Materials)
            GameController.Instance!.EventController.LeadTo(currencyType);
        else if (GameController.Instance!.Journal.UnlockAnyAnimalArea())
            hud.OnStartMatch3ButtonClick(Match3Type.Additional, $"{currencyType}");
        else
            UIMainController.Instance.GetWindow<UIMaxMatch3LevelPopup>(UIConstants.POPUP_MAX_MATCH3_LEVEL)?.OpenWindow("UnlockMaterialMatch3");
    }

    void SetTexts(Label[] labels, string key)
    {
        foreach (var label in labels) label.Text = Language.Get(key + currencyType);
    }

    void SetTween()
    {
        tween?.Kill();
        tween = new Sequence();
        foreach (var step in toTween)
        {
            step.LocalScale = Vector3.UnitZ;
            tween.Then(Tween.Scale(step, Vector3.One, 1f / toTween.Length));
        }
    }
}
