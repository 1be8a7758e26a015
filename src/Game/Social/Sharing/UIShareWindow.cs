namespace Brisvale.Game;

/// <summary>Shows a picture, and offers to share it.</summary>
public abstract class UIShareWindow : UIBaseWindow
{
    // Set by the template.
    public Picture mainImage;
    public Label titleText;
    public SceneObject sharingButton;
    public SceneObject sharingToFacebookButton;

    /// <summary>Where the picture lies, for who has no program that shows the folder.</summary>
    public Label place;

    string body = "";

    /// <summary>Of the picture, in the player's folder.</summary>
    protected string Path { get; private set; } = "";

    public void SetData(SharingItem item)
    {
        titleText.Text = SocialTexts.Get(item.title);
        (body, Path) = (SocialTexts.Get(item.body), item.imagePath);
    }

    public virtual void OnShareButtonAction() => Run(ShowFolder());

    public void OnPostToFacebookButtonAction() => SharingManager.Instance.PostToFaceBook(body, Path, _ => CloseWindow());

    public void OnDeclineButtonAction() => CloseWindow();

    /// <param name="texture">The picture.</param>
    /// <param name="isSaved">One that isn't on the disk can only be looked at.</param>
    protected void ShowPicture(Texture texture, bool isSaved)
    {
        mainImage.Texture = texture;
        place.Host.SetActive(false);
        var switches = ResourceManager.GetGameSettings().sharingSettings;
        sharingButton.SetActive(isSaved && switches.enableShare);
        sharingToFacebookButton.SetActive(isSaved && switches.enableFBShare);
    }

    Steps ShowFolder()
    {
        bool? shown = null;
        SharingManager.Instance.Share(Path, answer => shown = answer);
        // The answer may take as long as the player looks at the folder.
        while (shown is null) yield return Wait.Frame;
        if (shown.Value)
        {
            CloseWindow();
            yield break;
        }

        place.Text = SocialTexts.Get("Share.Place", Markup.Escape(SharingManager.GetFullPath(Path)));
        place.Host.SetActive(true);
    }
}
