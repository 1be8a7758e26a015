namespace Match3Engine;

/// <summary>Where a device on the board faces and drives; the numbers stand in level files.</summary>
public enum MoveDirection
{
    Down = 0,
    Up = 1,
    Left = 2,
    Right = 3,
}
