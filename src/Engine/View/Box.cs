namespace Brisvale.Engine;

/// <summary>An upright box in the world.</summary>
public record struct Box(Vector3 Min, Vector3 Max)
{
    public readonly Vector3 Center => (Min + Max) / 2;
    public readonly Vector3 Size => Max - Min;
}
