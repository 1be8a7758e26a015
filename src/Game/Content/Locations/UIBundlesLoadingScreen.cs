namespace Brisvale.Game;

/// <summary>A line over the town while a part of it is downloaded.</summary>
public sealed class UIBundlesLoadingScreen : UIBaseWindow
{
    // Set by the template.
    public Label progressTextElement;

    protected override void OnTick() => progressTextElement.Text = GameController.Instance?.Locations.GetLoadingProgressString() ?? "";
}
