using static Brisvale.Engine.Wait;

namespace Match3Engine.FUE;

/// <summary>The player has made moves; those that are given meanwhile count against them.</summary>
public sealed class FUEWaitUntilMoveCondition : FUECondition
{
    public int movesCount = 1;

    public override Steps Wait()
    {
        var start = SessionAssistant.MovesCount;
        while (start - SessionAssistant.MovesCount < movesCount) yield return Frame;
    }
}
