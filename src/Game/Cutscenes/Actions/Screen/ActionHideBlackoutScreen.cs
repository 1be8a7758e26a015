/*
 * Hides the dark screen and lasts until its host is inactive. Start, Update and a skip look the
 * screen up afresh through DarkScreen.
 */
namespace Brisvale.Game;

/// <summary>The dark screen opens again.</summary>
public sealed class HideBlackoutScreenNode : ActionNode
{
    public override ActionBase GetAction(ActionStage parentStage) => new ActionHideBlackoutScreen();
}

public sealed class ActionHideBlackoutScreen : ActionBase
{
    /// <summary>
    /// Null without a HUD or with an inactive host, which Update takes as the end.
    /// </summary>
    static UIBlackoutScreen? DarkScreen => UIGameWindow.Current is { } hud && hud.blackoutScreen.Host.Active ? hud.blackoutScreen : null;

    public override void Start()
    {
        base.Start();
        DarkScreen?.Hide();
    }

    public override void Update()
    {
        if (DarkScreen == null) Finish();
    }

    public override void ForceFinish()
    {
        base.ForceFinish();
        DarkScreen?.SetHolonNotActive();
    }
}
