using System.Globalization;
using Match3Engine;

namespace Brisvale.Game;

/// <summary>Leads to the next level of a series other than the main one.</summary>
public sealed class UIAdditionalMatch3Button : Behaviour
{
    // Set by the template, or by the window that shows it.
    public Match3Type type = Match3Type.Additional;
    public string key = "";
    public Button? button;
    public Label? numberText;

    /// <summary>It has led to a level.</summary>
    public event Action? OnClick;

    /// <summary>After the series or its level has changed.</summary>
    public void UpdateNumber()
    {
        if (numberText != null && GameController.Instance is { } game) numberText.Text = game.GetMatch3Level(key, type).ToString(CultureInfo.InvariantCulture);
    }

    public void OnClickButton()
    {
        if (UIGameWindow.Current is { } hud && hud.OnStartMatch3ButtonClick(type, key)) OnClick?.Invoke();
    }

    protected override void OnCreate()
    {
        if (button != null) button.onClick.Add(OnClickButton, this);
    }

    protected override void OnEnable() => UpdateNumber();
}
