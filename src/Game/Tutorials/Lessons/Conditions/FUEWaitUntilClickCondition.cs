using static Brisvale.Engine.Wait;

namespace Match3Engine.FUE;

/// <summary>The player has read the text, or has had the time to.</summary>
public sealed class FUEWaitUntilClickCondition : FUECondition
{
    public float time = 20;

    public override Steps Wait()
    {
        isFinished = false;
        Popup.onClose += () => isFinished = true;
        for (var passed = 0f; passed < time && !isFinished; passed += Clock.Delta) yield return Frame;
    }
}
