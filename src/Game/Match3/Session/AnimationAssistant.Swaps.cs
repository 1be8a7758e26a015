namespace Match3Engine;

public sealed partial class AnimationAssistant
{
    /// <summary>Whether two chips may be swapped; a tutorial can set it.</summary>
    public static Func<Chip, Chip, bool>? SwapChecker;

    /// <summary>A player's swap: with the chip beside, into an empty cell, or refused.</summary>
    public void SwapChipTo(Chip swappedChip, Side swapSide) => Log.Warning($"{swappedChip.Name}: swaps aren't built yet");
}
