namespace Match3Engine;

/// <summary>Makes a cell unusable for chips.</summary>
public sealed class Obstacle : Immovable
{
    // Set by the template.
    public SceneObject art;

    internal Slot slot = null!;

    public override Chip? GetChip() => null;

    /// <summary>Water, and gaps that chips fall through, need no other picture.</summary>
    public override void Initialize() => art.SetActive(slot.GetWater() == null && !slot.passable);

    public void RemoveObstacle()
    {
        FieldAssistant.main.field.blocks[slot.x, slot.y] = 0;
        Destroy(Host);
    }
}
