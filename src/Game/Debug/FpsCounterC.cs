namespace Brisvale.Game;

/// <summary>Shows the pictures per real second, in debug mode.</summary>
public sealed class FpsCounterC : Behaviour
{
    // Set by the template.
    public Label Text;

    /// <summary>Seconds over which it counts.</summary>
    public float updateInterval = 0.5f;

    // By the wall clock: the game's own clocks leave out what a slow frame takes beyond a tenth of a second.
    DateTime since;
    int frames;

    protected override void OnFirstFrame()
    {
        since = Clock.Utc;
        Text.Enabled = Enabled = ResourceManager.GetGeneralSettings().DebugMode;
    }

    protected override void OnTick()
    {
        var passed = (Clock.Utc - since).TotalSeconds;
        frames++;
        if (passed < updateInterval) return;
        Text.Text = $"FPS - {frames / passed:0.00}";
        (since, frames) = (Clock.Utc, 0);
    }
}
