namespace Brisvale.Game;

/// <summary>Closes the tutorial of the town.</summary>
public sealed class HideFueNode : ActionNode
{
    public string stageName = "";

    public override ActionBase GetAction(ActionStage parentStage) => new ActionHideFUE(this);
}

public sealed class ActionHideFUE(HideFueNode node) : InstantAction
{
    protected override void Act()
    {
        // PENDING(tutorials): UnloadFUE(node.stageName) in place of the plain closing
        if (UIMainController.Instance.FindWindow(UIConstants.WINDOW_GAME_FUE) is { } window) window.CloseWindow();
        else GiveUp($"no tutorial \"{node.stageName}\" is open");
    }
}
