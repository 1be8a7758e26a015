namespace Match3Engine.FUE;

/// <summary>Explains the bottle after a step that has set off a bomb, once the board has filled up again.</summary>
public sealed class FUEChargeEnergyAction : FUEEnergyBarAction
{
    protected override Steps AwaitMoment()
    {
        yield return Wait.Seconds(0.7f);
        yield return UntilAtRest();
    }
}
