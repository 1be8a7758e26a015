namespace Match3Engine;

public sealed partial class SessionAssistant
{
    /// <summary>Runs the tutorial of the level, when it has one, and then calls back.</summary>
    public void StartFUE(Action callback) => callback();
}
