/*
 * Feeds the level's pebble settings to the inherited spawner, which calls back for each chip
 * dropped while it waits, so that new pebbles can get their ice.
 */
using Match3Level;

namespace Match3Engine;

/// <summary>Pebbles that drop in between the other chips.</summary>
public sealed class NonMatchableMiniLogic : SpawningMiniLogic, IGoalSource
{
    /// <summary>They come frosty.</summary>
    bool _ice;

    /// <summary>
    /// No total limits pebbles, unlike lamps, so any chance above zero counts as an endless supply.
    /// </summary>
    public int Gives(int goal) => goal == id && _bornChance > 0 ? IGoalSource.Endless : 0;

    public override void Initialize(FieldData data)
    {
        var settings = data.trashChips!;
        IsComplete = true;
        _ice = settings.ice;
        id = (int)Constants.ChipType.Pebble;
        _bornChance = settings.chance;
        _maxOnField = settings.max;
        pieces = FieldAssistant.main.ForceCachedItemsList(typeof(Pebble));
    }

    protected override void OnDropped(Chip chip)
    {
        // Chips of other kinds arrive here too, hence the id check.
        if (!_ice || chip.id != id) return;
        var chestnut = ContentAssistant.main.GetItem<IceChestnutAbility>(Constants.ICE_CHESTNUT_ABILITY);
        chestnut.Initialize(null);
        chip.bonus = Chip.BonusType.Bonus;
        chip.AddAbility(chestnut, true);
    }
}
