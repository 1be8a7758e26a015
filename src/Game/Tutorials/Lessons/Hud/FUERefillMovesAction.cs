using Brisvale.Game;

namespace Match3Engine.FUE;

/// <summary>
/// Waits until the moves run out, and has the player go on for nothing. That may take the whole level, so the level begins
/// meanwhile, with its boosters and hints: this is a lesson's last step.
/// </summary>
public sealed class FUERefillMovesAction : FUEShowUIAction
{
    public FUERefillMovesStepData data = new();
    public FUERefillMovesCondition condition = new();

    /// <summary>Free for good, also when the player skips what is said about it.</summary>
    UIOutOfMovesWindow? offer;

    public override TutorialInput? Expected => offer == null ? null : TutorialInput.On(offer.PlayButtonTransform);

    public override FUECondition GetActionFinishCondition() => condition;

    public override FUEBaseStepData GetActionData() => data;

    public override Steps PlayAction()
    {
        Unlock();
        Lesson.CallFUEEnd();
        if (LevelWindows.Get<UIOutOfMovesWindow>(UIConstants.WINDOW_OUT_OF_MOVES) is not { } window) yield break;
        while (!window.IsWindowVisible()) yield return Wait.Frame;
        offer = window;
        offer.SetFUEMode(true);
        while (window.IsWindowVisible() && !window.IsWindowCompletelyOpen()) yield return Wait.Frame;
        if (window.IsWindowVisible())
        {
            ShowPopup(0, Target());
            ShowMask(data.Hole(), Target, fromOpacity: 0, fromScale: 1);
            Lesson.IsWaiting = true;
        }

        while (window.IsWindowVisible()) yield return Wait.Frame;
    }

    public override void Release()
    {
        offer = null;
        base.Release();
    }
}
