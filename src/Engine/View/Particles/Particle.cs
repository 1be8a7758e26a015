namespace Brisvale.Engine;

/// <summary>One of many small pictures.</summary>
public struct Particle
{
    public Vector3 Position;
    /// <summary>Units a second.</summary>
    public Vector3 Velocity;
    /// <summary>Degrees, like those of an object.</summary>
    public Vector3 Angles;
    /// <summary>Degrees a second about z.</summary>
    public float Spin;
    /// <summary>World units along the picture's longer side; x and y stretch it.</summary>
    public Vector3 Size;
    /// <summary>A Rgba turns into it by itself.</summary>
    public Ink Color;
    /// <summary>Seconds from beginning to end.</summary>
    public float Life;
    public float Age;
}
