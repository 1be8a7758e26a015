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

    /// <summary>The scene of a quest begins while the book still closes; its buttons mustn't start a level or a purchase then.</summary>
    public override void CloseWindow()
    {
        BlockInput();
        base.CloseWindow();
    }

    public override void TryCloseWindowByEscapeButton()
    {
        if (!IsInputBlocked) base.TryCloseWindowByEscapeButton();
    }
}
