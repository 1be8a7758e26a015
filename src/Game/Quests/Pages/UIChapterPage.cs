namespace Brisvale.Game;

/// <summary>The left page of the quests: which chapter it is, and a photo of where it plays.</summary>
public sealed class UIChapterPage : Behaviour
{
    // Set by the template.
    public Label number;
    public Label title;
    public Picture photo;
    public Label caption;

    /// <summary>At the end of the day's bar: what comes when it is full. A chapter's last day leads to the chapter's own prize.</summary>
    public SceneObject dayGift;

    public SceneObject chapterPrize;

    public void Show(Day day)
    {
        var chapter = day.ParentChapter;
        dayGift.SetActive(!day.IsLast);
        chapterPrize.SetActive(day.IsLast && !QuestSystem.Instance!.IsStoryOver);
        number.Text = Language.Format("Chapter", JournalController.Sheet, chapter.No);
        title.Text = TextOf(chapter.Id, "Name");
        caption.Text = TextOf(chapter.Id, "Line");
        photo.Show(StoryPictures.AreaPhoto($"area{Math.Max(0, chapter.LocationIndex - 1)}"));
    }

    /// <summary>Empty for a chapter that has no such text.</summary>
    public static string TextOf(string chapterId, string what)
    {
        var key = $"Chapter.{chapterId}.{what}";
        return Language.Has(key, JournalController.Sheet) ? Language.Get(key, JournalController.Sheet) : "";
    }
}
