/*
 * Waits for the booster panel, shows it and supplies a hammer if needed, then hands the step's end
 * to a click on the booster button. OnClick sets the flag of the condition on which the controller
 * waits after PlayAction.
 */
using Brisvale.Game;

namespace Match3Engine.FUE;

/// <summary>The player takes the hammer out. Who has none gets one.</summary>
public sealed class FUEBoosterPanelAction : FUEShowUIAction
{
    public FUESearchBoosterPanelStepData data = new();
    public FUEWaitUntilButtonClickedStepData condition = new();

    Button? button;

    public override TutorialInput? Expected => button == null ? null : TutorialInput.On(button.Transform);

    public override FUECondition GetActionFinishCondition() => condition;

    public override FUEBaseStepData GetActionData() => data;

    public override Steps PlayAction()
    {
        if (GameController.Instance is not { } game || LevelTry.IsLocked(BoosterType.Hammer))
        {
            // A moot step skips its condition, which no click could meet because the button isn't
            // hooked up.
            IsMoot = true;
            yield break;
        }

        var hud = HUDController.Instance!;
        while (!hud.BoosterPanelTrans.isElementShown) yield return Wait.Frame;
        ShowPart();
        if (game.GetBoosterCount(BoosterType.Hammer) < 1) game.AddBooster(BoosterType.Hammer, 1);
        HUDController.RefreshBoosterButton();
        // SetSceneBeforAction has disabled the buttons, so the awaited click needs this one
        // enabled again.
        HUDController.EnableBoosterButton();
        button = hud.BoosterButton;
        button.onClick.Add(OnClick);
    }

    public override void Release()
    {
        // The step is still null here if it ended before PlayAction reached the button.
        if (button != null) button.onClick.Remove(OnClick);
        button = null;
        base.Release();
    }

    void OnClick() => condition.isFinished = true;
}
