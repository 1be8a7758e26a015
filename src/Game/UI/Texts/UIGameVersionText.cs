namespace Brisvale.Game;

/// <summary>Shows which build this is.</summary>
public sealed class UIGameVersionText : Behaviour
{
    public Label text;

    protected override void OnFirstFrame() => text.Text = ResourceManager.GetGeneralSettings().GetVersionText();
}
