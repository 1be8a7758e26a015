/*
 * Looks up a letter by name and shows it in the mail popup, holding the stage only if the node
 * asks for it.
 */
namespace Brisvale.Game;

/// <summary>Opens a letter.</summary>
public sealed class ShowMailNode : ActionNode
{
    public string mailName = "";

    /// <summary>The scene doesn't go on behind the letter.</summary>
    public bool waitForClose;

    public override ActionBase GetAction(ActionStage parentStage) => Detachable(new ActionShowMailPopup(this));
}

public sealed class ActionShowMailPopup(ShowMailNode node) : WindowAction
{
    protected override bool Waits => node.waitForClose;

    public override void Prepare(PictureStock pictures) => PrepareWindow(UIConstants.POPUP_MAIL, pictures);

    protected override UIBaseWindow? Open()
    {
        // The letter is looked up first, so an unknown name never asks for the popup.
        if (ResourceManager.GetAllMails()?.GetMail(node.mailName) is not { } mail || Window<UIMailPopup>(UIConstants.POPUP_MAIL) is not { } popup)
        {
            GiveUp($"no letter \"{node.mailName}\"");
            return null;
        }

        // Set before opening, so that the popup already has its letter when it opens.
        popup.origin = mail;
        popup.OpenWindow();
        return popup;
    }
}
