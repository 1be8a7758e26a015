namespace Brisvale.Game;

/// <summary>One language in the menu.</summary>
public sealed class UILanguageButton : Behaviour
{
    // Set by the template.
    public Button button;
    public Picture icon;
    public Label text;

    /// <summary>Shown on the current language.</summary>
    public SceneObject toggle;
}
