using System.Linq;

namespace Brisvale.Game;

/// <summary>The pages without a tab: photos and friends. They lie over the quests until the player turns back.</summary>
public sealed class UIJournalAlbum : Behaviour
{
    public const string PageSound = "PageTurn";

    const int Columns = 2;

    // Set by the template.
    public SceneObject book;
    public UIStoryPhotosContainer photos;
    public UIJournalFriendsContainer friends;
    public UIHistoricalPhotosContainer historicalPhotos;
    public Label title;

    /// <summary>Hidden while the journal has no such photos.</summary>
    public SceneObject? historicalButton;

    public bool IsOpen => book.Active;

    public void OpenPhotos()
    {
        Open(photos, "Photos");
        photos.UpdateContainer();
        // The newest is what the player has come for.
        var all = GameController.Instance!.Journal.GetAllStoryPhotos().ToList();
        ShowRow(photos, Math.Max(0, all.FindLastIndex(x => x.Unlocked)) / Columns, (all.Count + 1) / Columns);
    }

    public void OpenFriends()
    {
        Open(friends, "Friends");
        friends.UpdateContainer();
        ShowRow(friends, 0, 1);
    }

    public void OpenHistoricalPhotos()
    {
        Open(historicalPhotos, "OldPhotos");
        historicalPhotos.UpdateContainer();
        ShowRow(historicalPhotos, 0, 1);
    }

    public void Close()
    {
        book.SetActive(false);
        if (historicalButton != null) historicalButton.SetActive(GameController.Instance!.Journal.GetAllHistoricalPhotos().Any());
    }

    static void ShowRow(Component page, int row, int rows)
    {
        Layout.Now((UiRect)page.Transform);
        page.Host.Get<ScrollView>()!.Vertical = 1 - row / Math.Max(1f, rows - 1);
    }

    void Open(Component page, string titleKey)
    {
        book.SetActive(true);
        foreach (var other in (ReadOnlySpan<Component>)[photos, friends, historicalPhotos]) other.Host.SetActive(other == page);
        title.Text = Language.Get(titleKey, JournalController.Sheet);
        if (AudioManager.Instance is { } audio) audio.PlayUISound(PageSound);
        Tutorials.CountAsLearnt(titleKey);
    }
}
