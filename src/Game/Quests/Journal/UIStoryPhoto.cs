namespace Brisvale.Game;

/// <summary>A chapter's photo in its frame, or the empty frame.</summary>
public sealed class UIStoryPhoto : UIObject<StoryPhoto>
{
    // Set by the template.
    public Picture photoImage;
    public Label? textElement;
    public SceneObject goLocked;

    protected override void OnOriginSet()
    {
        photoImage.Show(Origin.Unlocked ? StoryPictures.Get(Constants.PATH_TO_STORY_PHOTOS, Origin.SpriteName) : null);
        goLocked.SetActive(!Origin.Unlocked);
        if (textElement != null) textElement.Text = Language.Get(Origin.TextKey, JournalController.Sheet);
    }
}
