namespace Brisvale.Engine;

/// <summary>
/// What the player does with mouse and keyboard, frame by frame. A test plays by calling it; what is called before a step
/// counts in that step.
/// </summary>
public sealed class PlayerInput
{
    readonly bool[] held = new bool[Enum.GetValues<Key>().Length];
    readonly Touch[] touches = new Touch[1];
    InputFrame next = new();
    string typed = "";

    internal PlayerInput() { }

    /// <summary>This frame's.</summary>
    internal InputFrame Now { get; private set; } = new();

    /// <summary>Who takes the letters at the moment; they don't count as keys of the game then.</summary>
    internal TextField? Writer { get; set; }

    internal ReadOnlySpan<Touch> Touches => touches.AsSpan(0, TouchCount);

    internal string Typed => typed;

    int TouchCount { get; set; }

    public void Press(Vector2 point)
    {
        Move(point);
        next.Down = next.Held = true;
    }

    public void Move(Vector2 point) => next.Position = point;

    public void Release()
    {
        next.Up = true;
        next.Held = false;
    }

    public void Wheel(float notches) => next.Wheel += notches;

    /// <summary>Presses a key and lets it go.</summary>
    public void Key(Key key)
    {
        next.Pressed.Add(key);
        next.Released.Add(key);
    }

    /// <summary>Presses a key that stays down.</summary>
    public void Hold(Key key) => next.Pressed.Add(key);

    public void Type(string text) => next.Typed.AddRange(text);

    internal bool IsHeld(Key key) => held[(int)key];

    internal void Advance(IInput source)
    {
        source.Fill(next);
        var before = Now;
        (Now, next) = (next, before);
        next.Clear();
        (next.Position, next.Held) = (Now.Position, Now.Held);

        foreach (var key in Now.Pressed) held[(int)key] = true;
        foreach (var key in Now.Released) held[(int)key] = false;
        typed = Now.Typed.Count == 0 ? "" : string.Concat(Now.Typed);
        FollowTouch();
    }

    /// <summary>The held mouse button counts as a finger.</summary>
    void FollowTouch()
    {
        ref var touch = ref touches[0];
        var went = TouchCount > 0 && touch.Phase is not (TouchPhase.Ended or TouchPhase.Cancelled);
        if (!went && !Now.Down && !Now.Held)
        {
            TouchCount = 0;
            return;
        }

        var delta = went ? Now.Position - touch.Position : Vector2.Zero;
        var phase = went ? delta == Vector2.Zero ? TouchPhase.Stationary : TouchPhase.Moved : TouchPhase.Began;
        if (went && !Now.Held) phase = TouchPhase.Ended;
        touch = new Touch(0, Now.Position, delta, phase);
        TouchCount = 1;
    }
}
