using Match3Engine;

namespace Brisvale.Game;

/// <summary>What a step of a lesson shows over the level: veil, text, pointers, and the buttons to go on and to skip.</summary>
public sealed class UIMatch3FUEWindow : UIBaseWindow
{
    // Set by the template.

    // The two places of the text, measured from the middle of the upper and of the lower edge.
    public Vector2 fixedTopPos;
    public Vector2 fixedBottomPos;

    public UiRect textPanel;
    public Label textElement;

    /// <summary>Ends a step that only explains.</summary>
    public SceneObject closeButton;

    /// <summary>Holds the pointers of the step.</summary>
    public SceneObject root;

    /// <summary>The pointer of steps that bring none.</summary>
    public SceneObject dir;

    public UIFUEMaskController mask;

    // Each is raised once, by the button that ends the step.
    public event Action? onComplete;
    public event Action? onClose;

    public override void OpenWindow()
    {
        base.OpenWindow();
        ClearFUEAdditionObj();
    }

    public override void CloseWindow()
    {
        base.CloseWindow();
        mask.Show(new FUEMaskProperties(), 0, 0, 1, 1, 0);
    }

    /// <summary>Goes on where the step only explains. What is to be done is neither done nor skipped by it.</summary>
    public override void TryCloseWindowByEscapeButton()
    {
        if (closeButton.Active) CloseWindowByButton();
    }

    public void ClearFUEAdditionObj() => UtilityTools.ClearChild(root.Transform);

    public void ShowTextBox(string localizationTextKey, bool atTop)
    {
        textPanel.Place(atTop ? "top" : "bottom", atTop ? fixedTopPos : fixedBottomPos);
        textPanel.Host.SetActive(true);
        textElement.Text = Language.Get(localizationTextKey, Constants.LOCALIZATION_SHEET_FUE);
    }

    public void HideTextBox() => textPanel.Host.SetActive(false);

    /// <summary>The window stays until the step has faded.</summary>
    public void CloseWindowByButton()
    {
        var (complete, close) = (onComplete, onClose);
        ForgetListeners();
        complete?.Invoke();
        close?.Invoke();
    }

    public void ForgetListeners() => onComplete = onClose = null;

    public void SkipFUE() => SessionAssistant.main.StopFUE();
}
