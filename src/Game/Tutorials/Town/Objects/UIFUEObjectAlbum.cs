/*
 * Leads to one album of the journal. Opening shows the journal's quest tab, and the click closes
 * the tutorial before the subclass opens its album.
 */
namespace Brisvale.Game;

/// <summary>Opens the journal, and points at the button of one of its albums.</summary>
public abstract class UIFUEObjectAlbum : UIFUEObject
{
    public override void OnOpen(UIGameFUEWindow fueWindow)
    {
        base.OnOpen(fueWindow);
        OpenJournal();
        Journal.OpenQuestTab(true);
    }

    public void OnCloseButtonClick()
    {
        Close();
        // Guarded adds a window only while the tutorial is visible, so using Journal after Close
        // doesn't lock it again.
        Open(Journal.album);
    }

    protected abstract void Open(UIJournalAlbum album);
}

public sealed class UIFUEObjectStoryPhotos : UIFUEObjectAlbum
{
    protected override void Open(UIJournalAlbum album) => album.OpenPhotos();
}

public sealed class UIFUEObjectJournalFriends : UIFUEObjectAlbum
{
    protected override void Open(UIJournalAlbum album) => album.OpenFriends();
}

public sealed class UIFUEObjectHistoryPhotos : UIFUEObjectAlbum
{
    protected override void Open(UIJournalAlbum album) => album.OpenHistoricalPhotos();
}
