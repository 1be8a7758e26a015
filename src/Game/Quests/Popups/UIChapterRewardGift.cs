namespace Brisvale.Game;

/// <summary>The view of a chapter's gift, which knows the chapter's picture.</summary>
public sealed class UIChapterRewardGift : UIBaseGift
{
    // Set by the template.
    public string iconPath = "";

    public Sprite? ChapterImage => StoryPictures.At(iconPath);
}
