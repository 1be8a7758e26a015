namespace Brisvale.Desktop;

/// <summary>Plays by a script in place of the player.</summary>
sealed class ScriptedInput(List<InputStep> steps, IGraphics graphics) : IInput
{
    int next;

    public string Clipboard { get; set; } = "";

    public void Fill(InputFrame frame)
    {
        for (; next < steps.Count && steps[next].Time <= Clock.RealNow; next++) steps[next].Do(frame, graphics.Screen);
    }
}
