namespace Brisvale.Game;

/// <summary>A line in the dialogue window. It ends once the panel stands; a pause behind it waits for the reader.</summary>
public sealed class ShowTextNode : ActionNode
{
    public string CharacterName = "";

    /// <summary>A key of the dialogues.</summary>
    public string Text = "";

    public DialogueNamePosition NamePosition;

    public override ActionBase GetAction(ActionStage parentStage) => Detachable(new ActionShowText(this));
}

public sealed class ActionShowText(ShowTextNode node) : ActionBase
{
    public override bool Tells => CurrentState == State.Waiting;

    public override void Start()
    {
        base.Start();
        var window = UICharacterDialogueWindow.Current;
        if (!window.IsWindowVisible()) ActionShowCutScene.Open();
        window.ShowDialogText(node.CharacterName, node.Text, node.NamePosition);
    }

    public override void Update()
    {
        if (!UICharacterDialogueWindow.Current.dialogueAnimation.IsAnimationPlaying()) Finish();
    }
}
