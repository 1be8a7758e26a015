/*
 * Holds no chip itself; RemoveObstacle zeroes its cell in the field's blocks, then destroys the
 * host.
 */
namespace Match3Engine;

/// <summary>Makes a cell unusable for chips.</summary>
public sealed class Obstacle : Immovable
{
    internal Slot slot = null!;

    public override Chip? GetChip() => null;

    public void RemoveObstacle()
    {
        FieldAssistant.main.field.blocks[slot.x, slot.y] = 0;
        Destroy(Host);
    }
}
