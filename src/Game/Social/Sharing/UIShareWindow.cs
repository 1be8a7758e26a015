namespace Brisvale.Game;

/// <summary>Shows a picture, and offers to share it.</summary>
public abstract class UIShareWindow : UIBaseWindow
{
    // Set by the template.
    public Picture mainImage;
    public Label titleText;
    public SceneObject sharingButton;
    public SceneObject sharingToFacebookButton;

    string body = "";

    /// <summary>Of the picture, in the player's folder.</summary>
    protected string Path { get; private set; } = "";

    public void SetData(SharingItem item)
    {
        titleText.Text = SocialTexts.Get(item.title);
        (body, Path) = (SocialTexts.Get(item.body), item.imagePath);
    }

    public virtual void OnShareButtonAction() => SharingManager.Instance.Share(Path, CloseWindow);

    public void OnPostToFacebookButtonAction() => SharingManager.Instance.PostToFaceBook(body, Path, _ => CloseWindow());

    public void OnDeclineButtonAction() => CloseWindow();

    /// <param name="texture">The picture.</param>
    /// <param name="isSaved">One that isn't on the disk can only be looked at.</param>
    protected void ShowPicture(Texture texture, bool isSaved)
    {
        mainImage.Texture = texture;
        var switches = ResourceManager.GetGameSettings().sharingSettings;
        sharingButton.SetActive(isSaved && switches.enableShare);
        sharingToFacebookButton.SetActive(isSaved && switches.enableFBShare);
    }
}
