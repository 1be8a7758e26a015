namespace Brisvale.Game;

/// <summary>The screen darkens and shows a caption. It stays dark until it is hidden.</summary>
public sealed class BlackoutScreenNode : ActionNode
{
    const float LettersReadInASecond = 22;

    /// <summary>A key of the dialogues; empty for no caption.</summary>
    public string TextKey = "";

    /// <summary>Seconds in the dark.</summary>
    public int Duration;

    /// <summary>For a caption in full view; a single word needs a moment, too.</summary>
    public static int SecondsToRead(string caption) => Math.Max(2, 1 + (int)MathF.Round(caption.Length / LettersReadInASecond));

    public override ActionBase GetAction(ActionStage parentStage) => Detachable(new ActionBlackoutScreen(this));
}

public sealed class ActionBlackoutScreen(BlackoutScreenNode node) : ActionBase
{
    double _endTime;

    public override bool Tells => CurrentState == State.Waiting && node.TextKey != "";

    public override void Start()
    {
        base.Start();
        if (UIGameWindow.Current is not { } hud) return;
        _endTime = Clock.Now + node.Duration + hud.blackoutScreen.animDuration;
        hud.blackoutScreen.Show(node.TextKey);
    }

    public override void Update()
    {
        if (_endTime < Clock.Now) Finish();
    }
}
