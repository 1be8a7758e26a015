/*
 * Has the HUD open the journal, then hands the window to WindowAction, which holds the stage until
 * it closes.
 */
namespace Brisvale.Game;

/// <summary>Opens the journal as its button does.</summary>
public sealed class OpenJournalNode : ActionNode
{
    /// <summary>Waits until it is closed.</summary>
    public bool openJournal;

    public override ActionBase GetAction(ActionStage parentStage) => Detachable(new ActionOpenJournal(this));
}

public sealed class ActionOpenJournal(OpenJournalNode node) : WindowAction
{
    protected override bool OpensWhenSkipped => false;

    /// <summary>
    /// Decides only whether the stage is held; the journal opens either way.
    /// </summary>
    protected override bool Waits => node.openJournal;

    public override void Prepare(PictureStock pictures) => PrepareWindow(UIConstants.WINDOW_JOURNAL, pictures);

    protected override UIBaseWindow? Open()
    {
        UIGameWindow.Current?.OpenJournal();
        // Null here, when no such window is found, makes Start finish at once.
        return UIMainController.Instance.FindWindow(UIConstants.WINDOW_JOURNAL);
    }
}
