using Brisvale.Game;
using static Brisvale.Engine.Wait;

namespace Match3Engine.FUE;

/// <summary>The player has fewer of a booster.</summary>
public sealed class FUEWaitUntilBoosterWasteStepData : FUECondition
{
    public BoosterType boosterType = BoosterType.Hammer;

    public override Steps Wait()
    {
        var game = GameController.Instance!;
        // Taken once at the start: from 3, a gift of one makes 4, and the wait then lasts until 2
        // are left.
        var count = game.GetBoosterCount(boosterType);
        while (game.GetBoosterCount(boosterType) >= count) yield return Frame;
    }
}
