namespace Brisvale.Game;

/// <summary>The panel of the dialogue and its portraits slide away.</summary>
public sealed class HideTextNode : ActionNode
{
    /// <summary>The skip button jumps to here. Without it, the panel only makes room in the middle of a talk.</summary>
    public bool endsSkip = true;

    public override ActionBase GetAction(ActionStage parentStage) => endsSkip ? new ActionHideText() : new ActionLowerText();
}

public class ActionHideText : ActionBase
{
    public override void Start()
    {
        base.Start();
        UICharacterDialogueWindow.Current.HideDialoguePanel(immediately: false);
    }

    public override void Update()
    {
        if (!UICharacterDialogueWindow.Current.dialogueAnimation.IsAnimationPlaying()) Finish();
    }

    public override void ForceFinish()
    {
        base.ForceFinish();
        if (UICharacterDialogueWindow.Current.IsWindowCompletelyOpen()) UICharacterDialogueWindow.Current.HideDialoguePanel(immediately: false);
    }
}

/// <summary>Of another class, so that a skip passes it.</summary>
public sealed class ActionLowerText : ActionHideText;
