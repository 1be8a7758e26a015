namespace Match3Engine;

public sealed partial class SessionAssistant
{
    /// <summary>For the tutorial of a level. There are none yet: the level goes on at once.</summary>
    public void StartFUE(Action callback) => callback();
}
