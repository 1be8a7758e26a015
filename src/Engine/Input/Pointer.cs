namespace Brisvale.Engine;

/// <summary>The mouse, in pixels from the lower left of the window.</summary>
public static class Pointer
{
    public static Vector2 Position => Now.Position;

    /// <summary>Pressed in this frame. A quick click shows <see cref="Up"/> in the same one.</summary>
    public static bool Down => Now.Down;

    public static bool Held => Now.Held;

    public static bool Up => Now.Up;

    /// <summary>Notches, positive away from the player.</summary>
    public static float Wheel => Now.Wheel;

    public static ReadOnlySpan<Touch> Touches => App.Current.Input.Touches;

    /// <summary>Whether the game runs on a touch screen.</summary>
    public static bool Mobile => false;

    /// <summary>Whether more than one finger counts.</summary>
    public static bool MultiTouch { get; set; }

    static InputFrame Now => App.Current.Input.Now;
}
