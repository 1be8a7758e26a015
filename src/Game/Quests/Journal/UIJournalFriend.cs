namespace Brisvale.Game;

/// <summary>A friend's face, name and a line about them.</summary>
public sealed class UIJournalFriend : UIObject<JournalFriend>
{
    // Set by the template.
    public Picture photoImage;
    public Label textElement;
    public Label description;

    protected override void OnOriginSet()
    {
        photoImage.Show(StoryPictures.Get(Constants.PATH_TO_JOURNAL_FRIENDS, Origin.CurrentSpriteName));
        textElement.Text = Origin.Unlocked ? Origin.LocalizedName : Origin.UnavailableName;
        description.Text = Origin.Unlocked ? Origin.LocalizedDescription : "";
    }
}
