/*
 * Shows an input popup and stores the player's word under the node's key. The popup's callback
 * stores an answer, and both ways of ending store the default if none has come, so the key is set
 * whether the popup is answered, closed, missing or skipped.
 */
namespace Brisvale.Game;

/// <summary>Asks the player for a word that lines can use, as they do with %name%.</summary>
public sealed class SetUserStringNode : ActionNode
{
    public string inputStringKey = "";

    /// <summary>Holds when no answer comes.</summary>
    public string defaultValue = "";

    /// <summary>The question, among the dialogues.</summary>
    public string localizationTextKey = "";

    public int characterLimit;

    public override ActionBase GetAction(ActionStage parentStage) => Detachable(new ActionSetUserString(this));
}

public sealed class ActionSetUserString(SetUserStringNode node) : WindowAction
{
    bool isAnswered;

    public override bool Asks => !isAnswered;

    protected override bool OpensWhenSkipped => false;

    public override void Prepare(PictureStock pictures) => PrepareWindow(UIConstants.POPUP_USER_INPUT, pictures);

    public override void Finish()
    {
        // Stored before the base ends the action, so that whatever follows finds a value.
        if (!isAnswered) Store(null);
        base.Finish();
    }

    public override void ForceFinish()
    {
        if (!isAnswered) Store(null);
        base.ForceFinish();
    }

    protected override UIBaseWindow? Open()
    {
        isAnswered = false;
        var window = Window<UIUserInputWindow>(UIConstants.POPUP_USER_INPUT);
        window?.OpenPopup(answer => Store(answer.CustomData as string), new UserInputPopupParameters
        {
            Text = Language.Get(node.localizationTextKey, Constants.LOCALIZATION_SHEET_DIALOGUES),
            CharacterLimit = node.characterLimit,
            InitialValue = Language.Get("UserInput.DefaultName", Constants.LOCALIZATION_SHEET_DIALOGUES),
        });
        return window;
    }

    void Store(string? text)
    {
        isAnswered = true;
        // Null, empty text and an answer that isn't a string all give the default: with "Rex" as
        // default, "" stores "Rex", but a single space is kept.
        GameController.Instance?.SetUserInput(node.inputStringKey, string.IsNullOrEmpty(text) ? node.defaultValue : text);
    }
}
