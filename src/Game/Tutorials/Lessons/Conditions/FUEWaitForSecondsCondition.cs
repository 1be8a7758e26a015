/*
 * Ends a step after a set time, whatever the player does.
 */
namespace Match3Engine.FUE;

public sealed class FUEWaitForSecondsCondition : FUECondition
{
    public float time;

    public override Steps Wait()
    {
        yield return Brisvale.Engine.Wait.Seconds(time);
    }
}
