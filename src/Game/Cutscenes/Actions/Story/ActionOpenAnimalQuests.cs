namespace Brisvale.Game;

/// <summary>Opens the journal on the animal areas.</summary>
public sealed class OpenAnimalQuestsNode : ActionNode
{
    public override ActionBase GetAction(ActionStage parentStage) => new ActionOpenAnimalQuests();
}

public sealed class ActionOpenAnimalQuests : WindowAction
{
    protected override bool OpensWhenSkipped => false;

    public override void Prepare(PictureStock pictures) => PrepareWindow(UIConstants.WINDOW_JOURNAL, pictures);

    protected override UIBaseWindow? Open()
    {
        if (Window<UIQuestJournalWindow>(UIConstants.WINDOW_JOURNAL) is not { } journal) return null;
        journal.OpenWindow();
        journal.OpenAnimalAreaTab(true);
        UIGameWindow.Current?.HideBehind(journal, keepTop: true);
        return journal;
    }
}
