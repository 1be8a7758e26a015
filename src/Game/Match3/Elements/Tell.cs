using Match3Engine.Core.EventSystem;

namespace Match3Engine;

/// <summary>What the pieces of the board tell the level and the player.</summary>
static class Tell
{
    /// <summary>Offers the piece to the goals; true when one took it and flies its picture away.</summary>
    /// <param name="piece">What was collected.</param>
    /// <param name="id">Under which id the goals know it.</param>
    /// <param name="flying">Template of the picture that flies; without it, a copy of the piece's own.</param>
    /// <param name="upScale">The picture's size as it sets off.</param>
    public static bool Goal(Component piece, int id, string? flying = null, float upScale = 1)
    {
        var logic = SessionAssistant.logic;
        return logic != null && logic.Collect(new CollectItemData
        {
            id = id,
            item = piece.Transform,
            bornPos = piece.Transform.Position,
            blueprintName = flying,
            upScale = upScale,
        });
    }

    /// <summary>A rainbow went off. It counts for the goals at once, and nothing flies.</summary>
    public static void RainbowGone(Component rainbow) => SessionAssistant.logic?.Collect(new CollectItemData
    {
        id = (int)Constants.ChipType.Rainbow,
        item = rainbow.Transform,
        bornPos = rainbow.Transform.Position,
        simple = true,
    });

    /// <summary>Adds points and shows them.</summary>
    /// <param name="place">In the world.</param>
    /// <param name="look">The popup's colour by number.</param>
    /// <param name="points">How many.</param>
    public static void Points(Vector3 place, int look, int points)
    {
        HUDController.SetScoreNum(points);
        HUDController.SetScorePopup(place, look, points);
    }

    /// <summary>Tells what grows in that cell that the chip over it is gone.</summary>
    public static void ChipGone(Slot slot) =>
        EventManager.Notify(slot, static (IGrassEventHandler x, Slot cell) => x.OnChipDestroy(cell));

    /// <summary>For those who count the chips of a kind.</summary>
    public static void Created(Chip chip) => EventManager.Notify(chip, static (IChipEventHandler x, Chip made) => x.OnCreated(made));

    public static void Destroyed(Chip chip) => EventManager.Notify(chip, static (IChipEventHandler x, Chip gone) => x.OnDestroyed(gone));
}
