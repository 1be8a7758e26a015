namespace Brisvale.Game;

/// <summary>Calls an action again and again while it is enabled. On a button it rests while the button is hidden.</summary>
public sealed class UIUpdater : Behaviour
{
    Action? _updateAction;
    float _startDelay;
    float _delay;

    /// <param name="updateAction">Replaces the one before.</param>
    /// <param name="delay">Seconds between two calls; 0 calls it in every frame.</param>
    public void StartUpdater(Action updateAction, float delay)
    {
        _updateAction = updateAction;
        _startDelay = _delay = delay;
        Enabled = true;
    }

    public void StopUpdater()
    {
        Enabled = false;
        _updateAction = null;
    }

    protected override void OnTick()
    {
        _delay -= Clock.Delta;
        if (_delay >= 0) return;
        _delay = _startDelay;
        _updateAction?.Invoke();
    }
}
