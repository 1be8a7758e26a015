/*
 * Unloads whichever town tutorial is visible. The stage name serves only the message, and a
 * missing window is reported only while tutorials are on.
 */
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
        if (UIGameFUEWindow.Visible is { } window) window.UnloadFUE();
        else if (Tutorials.AreOn) GiveUp($"no tutorial \"{node.stageName}\" is open");
    }
}
