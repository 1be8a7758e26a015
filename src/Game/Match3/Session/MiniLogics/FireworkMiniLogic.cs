/*
 * Sets up the inherited spawner to drop fireworks up to the level's maximum on the board; the win
 * doesn't wait for them.
 */
using Match3Level;

namespace Match3Engine;

/// <summary>Fireworks that drop in to help.</summary>
public sealed class FireworkMiniLogic : SpawningMiniLogic
{
    public override void Initialize(FieldData data)
    {
        var settings = data.helpBonusChips!;
        IsComplete = true;
        id = (int)Constants.ChipType.Firework;
        _bornChance = settings.chance;
        _maxOnField = settings.max;
        pieces = FieldAssistant.main.ForceCachedItemsList(typeof(Firework));
    }
}
