using Brisvale.Game;

namespace Match3Engine;

/// <summary>What two special chips of one kind do together.</summary>
public sealed partial class BoostManager : TallowSingleton<BoostManager>
{
    /// <summary>Mixes two chips that the player swapped; false when they are no such pair.</summary>
    /// <param name="a">The one that was dragged; both still belong to their old cells.</param>
    /// <param name="b">The one it was dragged onto.</param>
    public static bool MixPowerups(Chip a, Chip b)
    {
        if (Instance == null || a.powerup != b.powerup) return false;
        switch (a.powerup)
        {
            case Chip.PowerupType.Rainbow:
                Instance.Run(Instance.RainbowMixExposionRoutine(a, b));
                return true;
            case Chip.PowerupType.Bomb:
                MixBombs(a.Host.Get<Bomb>()!, b.Host.Get<Bomb>()!);
                return true;
            default:
                return false;
        }
    }

    /// <summary>The dragged one goes off for both, in the cell of the other.</summary>
    static void MixBombs(Bomb a, Bomb b)
    {
        b.Report();
        var target = b.GetChip().parentSlot!;
        var columns = Math.Abs(a.GetChip().X - b.GetChip().X);
        target.SetChip(a.GetChip());
        b.GetChip().HideChip();
        a.SetExplosion(Constants.GetExplosion(a.Radius, b.Radius, columns)!);
        // A bomb made in this step wouldn't go off.
        SessionAssistant.EventCount++;
        a.GetChip().DestroyChip();
    }
}
