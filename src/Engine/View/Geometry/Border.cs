namespace Brisvale.Engine;

/// <summary>Four distances from the sides of a rectangle, such as the parts of a sliced picture that keep their size.</summary>
public record struct Border(float Left, float Right, float Top, float Bottom)
{
    public readonly bool IsEmpty => this == default;
}
