using Match3Level;

namespace Match3Engine;

/// <summary>Things that drop in and have to reach a collector, up to a number for the whole level.</summary>
public sealed class LampMiniLogic : SpawningMiniLogic
{
    /// <summary>The id that they have on the board.</summary>
    int chipId;

    int total;

    /// <summary>Those that the level began with count, too.</summary>
    int bornCount;

    protected override bool WantsMore => bornCount < total && base.WantsMore;

    public override void Initialize(FieldData data)
    {
        var settings = data.carryChips!;
        id = settings.dropsId;
        chipId = id == (int)Constants.ChipType.Lamp ? (int)Constants.ChipType.Cap : id;
        chance = settings.chance;
        maxOnField = settings.max;
        total = settings.total;
        var kind = id == (int)Constants.ChipType.IceMushroom ? typeof(IceMushroom) : typeof(Lamp);
        pieces = FieldAssistant.main.ForceCachedItemsList(kind);
        bornCount = pieces.Count;
    }

    protected override void OnDropped(Chip chip)
    {
        if (chip.id == chipId) bornCount++;
    }

    protected override void OnTick()
    {
        base.OnTick();
        if (bornCount >= total) IsComplete = true;
    }
}
