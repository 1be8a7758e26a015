namespace Match3Engine.FUE;

/// <summary>Explains the bottle right after a step that has set off a bomb.</summary>
public sealed class FUEChargeEnergyAction : FUEEnergyBarAction
{
    protected override Steps AwaitMoment()
    {
        yield return Wait.Seconds(0.7f);
    }
}
