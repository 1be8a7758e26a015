namespace Brisvale.Game;

/// <summary>The buttons on the title.</summary>
public sealed class UIStartScreenWindow : UIBaseWindow
{
    // Set by the template.
    public SceneObject FacebookButton;
    public Label versionTextElement;

    public void OnStartButtonClick() => SceneLoader.Instance?.StartGame();

    public override void TryCloseWindowByEscapeButton() => UIMainController.Instance.ShowQuitGameWindow();

    protected override void CreateWindow()
    {
        base.CreateWindow();
        versionTextElement.Text = ResourceManager.GetGeneralSettings().GetVersionText();
    }

    protected override void OnFirstFrame() => FacebookButton.SetActive(!FacebookActions.IsFacebookLoggedIn());
}
