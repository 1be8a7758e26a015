/*
 * One click closes the tutorial, then opens the bag window.
 */
namespace Brisvale.Game;

/// <summary>Opens the bag.</summary>
public sealed class UIFUEObjectOpenJournal : UIFUEObject
{
    public void OnJournalButtonClick()
    {
        Close();
        GameUI.OpenBagWindow();
    }
}
