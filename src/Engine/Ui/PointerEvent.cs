namespace Brisvale.Engine;

/// <summary>What the pointer does, in pixels of the screen. One object serves all events: don't keep it.</summary>
public sealed class PointerEvent
{
    public Vector2 Position { get; internal set; }

    /// <summary>Where the button went down.</summary>
    public Vector2 PressedAt { get; internal set; }

    /// <summary>Since the last event of its kind.</summary>
    public Vector2 Delta { get; internal set; }

    /// <summary>The pointer has moved more than a few pixels since the press.</summary>
    public bool Dragging { get; internal set; }

    /// <summary>Notches, positive away from the player.</summary>
    public float Wheel { get; internal set; }
}
