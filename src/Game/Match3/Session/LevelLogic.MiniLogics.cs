/*
 * Reads the level data and the board and adds a mini logic for each extra rule they call for.
 * Initialize runs it once the bottle exists; the list it fills is later asked for completion and
 * failure, and emptied in OnDestroy.
 */
using Match3Level;

namespace Match3Engine;

public partial class LevelLogic
{
    /// <summary>The extra rules that the level file asks for.</summary>
    void AddMiniLogics(FieldData data)
    {
        if (data.lines.Exists(line => line.cells.Exists(cell => cell.slime > 0))) Add<HoneyMiniLogic>();
        if (data.carryChips is { total: > 0 }) Add<LampMiniLogic>();
        if (data.trashChips is { max: > 0 }) Add<NonMatchableMiniLogic>();
        if (data.hiddenFragments.Count > 0) Add<TreasureMapMiniLogic>();
        if (FieldAssistant.main.HasCachedItems(typeof(Gnome))) Add<HiddenElemMiniLogic>();
        if (data.lizardSettings is { maxOnField: > 0 } climbers)
        {
            if (climbers.isGolem) Add<StoneGolemMiniLogic>();
            else Add<LizardMiniLogic>();
        }

        // Either number is enough; without these settings neither pattern matches.
        if (data.helpBonusChips is { chance: not 0 } or { max: not 0 }) Add<FireworkMiniLogic>();
        foreach (var item in data.collectibleItems)
            if (CollectibleMiniLogic.CanDrop(item.id)) Add<CollectibleMiniLogic>(x => x.Serve(item));
            else Log.Error($"level {data.LevelId}: things with the id {item.id} can't drop in, skipped");

        void Add<T>(Action<T>? prepare = null) where T : LevelMiniLogic
        {
            var logic = Host.Add<T>();
            // Has to come before Initialize, so that a collectible logic already knows its item
            // there.
            prepare?.Invoke(logic);
            logic.Initialize(data);
            miniLogics.Add(logic);
        }
    }
}
