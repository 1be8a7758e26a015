namespace Match3Engine.FUE;

/// <summary>Met at once: the step itself has waited for the moves.</summary>
public sealed class FUERefillMovesCondition : FUECondition
{
    public override Steps Wait()
    {
        yield break;
    }
}
