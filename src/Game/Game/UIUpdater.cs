namespace Brisvale.Game;

/// <summary>Calls an action again and again while it is enabled. On a button it rests while the button is hidden.</summary>
public sealed class UIUpdater : Behaviour
{
    Action? updateAction;
    float interval;
    float left;

    /// <param name="updateAction">Replaces the one before.</param>
    /// <param name="delay">Seconds between two calls; 0 calls it in every frame.</param>
    public void StartUpdater(Action updateAction, float delay)
    {
        this.updateAction = updateAction;
        interval = left = delay;
        Enabled = true;
    }

    public void StopUpdater()
    {
        Enabled = false;
        updateAction = null;
    }

    protected override void OnTick()
    {
        left -= Clock.Delta;
        if (left >= 0) return;
        left = interval;
        updateAction?.Invoke();
    }
}
