/*
 * Adds one letter to the mailbox by its name, in a single instant step. Without a MailManager,
 * nothing is added.
 */
namespace Brisvale.Game;

/// <summary>Puts a letter into the mailbox.</summary>
public sealed class AddMailNode : ActionNode
{
    public string mailName = "";

    public override ActionBase GetAction(ActionStage parentStage) => Detachable(new ActionAddMailNode(this));
}

public sealed class ActionAddMailNode(AddMailNode node) : InstantAction
{
    protected override void Act() => MailManager.Instance?.AddMail(node.mailName);
}
