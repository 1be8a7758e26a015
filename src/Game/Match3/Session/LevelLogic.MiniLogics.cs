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
        if (data.lizardSettings is { maxOnField: > 0 } climbers)
        {
            if (climbers.isGolem) Add<StoneGolemMiniLogic>();
            else Add<LizardMiniLogic>();
        }

        if (data.helpBonusChips is { chance: not 0 } or { max: not 0 }) Add<FireworkMiniLogic>();

        void Add<T>() where T : LevelMiniLogic
        {
            var logic = Host.Add<T>();
            logic.Initialize(data);
            miniLogics.Add(logic);
        }
    }
}
