/*
 * Shows a button for a waiting video on the story and area pages, and starts that video's business
 * when pressed. The state is looked up afresh at each update and press, and nothing is stored.
 */
using Business;
using Tabs = Brisvale.Game.UIQuestJournalWindow.Tabs;

namespace Brisvale.Game;

/// <summary>A button above the pages of quests, while the player's business for videos has one waiting.</summary>
public sealed class UIJournalAdvertismentHelper : UIBaseJournalHelper
{
    static AdsTimedActionBusiness? ReadyBusiness =>
        BuildManager.Current?.items.Find(x => x is AdsTimedActionBusiness) is AdsTimedActionBusiness business && business.Ready() ? business : null;

    public override void UpdateConditions() => UpdateHelper();

    public override void UpdateHelper()
    {
        // Both tabs need the ready business: "or" belongs to the pattern and binds before the
        // "and".
        if (UIQuestJournalWindow.lastTab is Tabs.Quest or Tabs.AnimalArea && ReadyBusiness != null) Open();
        else Close();
    }

    public void OnPlay()
    {
        Close();
        // Asked again, since the business may have stopped being ready after the button was shown.
        if (ReadyBusiness is not { } business) return;
        journalWindow.CloseWindow();
        business.Action(AdvertisementConstants.PLACEMENT_BUSINESS_JOURNAL);
    }
}
