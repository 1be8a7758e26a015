namespace Match3Engine;

/// <summary>Covers a cell and its chip, and goes layer by layer.</summary>
public class Block : Immovable
{
    // Set by the template.

    /// <summary>Layers left.</summary>
    public int level = 1;

    /// <summary>Only a match of this colour beside it counts; −1 is any.</summary>
    public int color = -1;

    /// <summary>One for each number of layers.</summary>
    public Sprite[] sprites = [];

    /// <summary>Tints by colour.</summary>
    public Rgba[] colors = [];

    internal Slot slot = null!;

    public override Chip? GetChip() => slot.GetChip();

    /// <summary>A match in the covered cell; true when it goes no further.</summary>
    public virtual bool ProcessMatchIn() => true;

    public virtual bool ProcessExplodeIn()
    {
        TryCrush();
        return true;
    }

    /// <summary>A match beside the covered cell.</summary>
    public virtual bool ProcessMatchNear(int nearId)
    {
        if (color != -1 && color != nearId) return false;
        TryCrush();
        return true;
    }

    /// <summary>Takes one hit.</summary>
    public virtual void TryCrush() { }
}
