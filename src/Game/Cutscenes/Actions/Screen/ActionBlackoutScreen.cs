namespace Brisvale.Game;

/// <summary>The screen darkens and shows a caption. It stays dark until it is hidden.</summary>
public sealed class BlackoutScreenNode : ActionNode
{
    /// <summary>A key of the dialogues; empty for no caption.</summary>
    public string TextKey = "";

    /// <summary>Seconds in the dark.</summary>
    public int Duration;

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
