namespace Brisvale.Game;

/// <summary>The buttons on the title.</summary>
public sealed class UIStartScreenWindow : UIBaseWindow
{
    // Set by the template.
    public SceneObject FacebookButton;
    public Label versionTextElement;

    /// <summary>Says whose town opens, if it isn't the computer's.</summary>
    public Label townText;

    public void OnStartButtonClick() => SceneLoader.Instance?.StartGame();

    public override void TryCloseWindowByEscapeButton() => UIMainController.Instance.ShowQuitGameWindow();

    protected override void CreateWindow()
    {
        base.CreateWindow();
        versionTextElement.Text = ResourceManager.GetGeneralSettings().GetVersionText();
    }

    protected override void OnFirstFrame()
    {
        FacebookButton.SetActive(!FacebookActions.IsFacebookLoggedIn());
        Run(NameTown());
    }

    /// <summary>The first picture doesn't wait for the record.</summary>
    Steps NameTown()
    {
        yield return Wait.Frame;
        if (GlobalStorageController.Instance.LocalStorage.Owner is not (not "" and var owner)) yield break;
        townText.Text = Language.Format("StartScreen.Town", Constants.LOCALIZATION_SHEET_COMMON, Markup.Escape(owner));
        townText.Transform.Parent!.Host.SetActive(true);
    }
}
