using Match3Level;

namespace Match3Engine;

/// <summary>Things that drop in and have to reach a collector, up to a number for the whole level.</summary>
public sealed class LampMiniLogic : SpawningMiniLogic, IGoalSource
{
    /// <summary>The id that they have on the board.</summary>
    int chipId;

    int _total;

    /// <summary>Those that the level began with count, too.</summary>
    int _bornCount;

    protected override bool WantsMore => _bornCount < _total && base.WantsMore;

    public int Gives(int goal) => goal == chipId && _bornChance > 0 && _maxOnField > 0 ? Math.Max(0, _total - _bornCount) : 0;

    public override void Initialize(FieldData data)
    {
        var settings = data.carryChips!;
        id = settings.dropsId;
        chipId = id == (int)Constants.ChipType.Lamp ? (int)Constants.ChipType.Cap : id;
        _bornChance = settings.chance;
        _maxOnField = settings.max;
        _total = settings.total;
        var kind = id == (int)Constants.ChipType.IceMushroom ? typeof(IceMushroom) : typeof(Lamp);
        pieces = FieldAssistant.main.ForceCachedItemsList(kind);
        _bornCount = pieces.Count;
    }

    protected override void OnDropped(Chip chip)
    {
        if (chip.id == chipId) _bornCount++;
    }

    protected override void OnTick()
    {
        base.OnTick();
        if (_bornCount >= _total) Complete();
    }
}
