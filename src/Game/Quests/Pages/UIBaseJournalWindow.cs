namespace Brisvale.Game;

/// <summary>A window with a page of quests. It takes no input while one of them is paid for or leaves.</summary>
public class UIBaseJournalWindow : UISimpleWindow
{
    // Set by the template.
    public SceneObject InputBlocker;
    public UIQuestJournal questJournal;

    public bool IsInputBlocked => InputBlocker.Active;

    public void BlockInput() => InputBlocker.SetActive(true);

    public void UnlockInput() => InputBlocker.SetActive(false);

    public override void TryCloseWindowByEscapeButton()
    {
        if (!IsInputBlocked) base.TryCloseWindowByEscapeButton();
    }
}
