namespace Brisvale.Engine;

/// <summary>What the player did since the frame before. Points are pixels from the lower left of the window.</summary>
public sealed class InputFrame
{
    public Vector2 Position;

    /// <summary>The button went down, went up, since the last frame; both when it was a quick click.</summary>
    public bool Down, Up;

    /// <summary>The button is down now.</summary>
    public bool Held;

    /// <summary>Notches, positive away from the player.</summary>
    public float Wheel;

    public readonly List<Key> Pressed = [], Released = [];

    /// <summary>Characters typed, in order.</summary>
    public readonly List<char> Typed = [];

    /// <summary>Forgets what happened; where the pointer is and whether it is held stays.</summary>
    public void Clear()
    {
        Down = Up = false;
        Wheel = 0;
        Pressed.Clear();
        Released.Clear();
        Typed.Clear();
    }
}
