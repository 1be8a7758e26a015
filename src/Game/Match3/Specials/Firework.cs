namespace Match3Engine;

/// <summary>Matches like a chip of its colour. When it goes, it sends rockets to the earth that hides a goal, or anywhere.</summary>
public sealed partial class Firework : ChipBehaviour
{
    const int Rockets = 3;

    /// <summary>Above the ropes, which would hide it.</summary>
    const int SignOrder = 33;

    // Set by the template.

    // Three bodies, a belt and three heads, each with a picture for every colour.
    public SpriteView[] SrBody = [];
    public SpriteView? SrBelt;
    public SpriteView[] SrLead = [];
    [Entries(DynChipsetForRound.Colors)] public Sprite[] spritesBody = [];
    [Entries(DynChipsetForRound.Colors)] public Sprite[] spritesBelt = [];
    [Entries(DynChipsetForRound.Colors)] public Sprite[] spritesLead = [];

    public Transform RocketStart;

    /// <summary>What its maker called it.</summary>
    internal int Id;

    internal int colorId;
    internal Chip chip = null!;

    public override Chip GetChip() => chip;

    /// <summary>Takes its colour, when it lies in its cell.</summary>
    public void Initialize()
    {
        chip.id = FieldAssistant.main.field.chips[chip.X, chip.Y] = colorId;
        if (colorId >= spritesBody.Length) return;
        // Below covers, like every other chip.
        var order = Constants.DEFAULT_RENDER_LAYER_ORDER;
        foreach (var lead in SrLead) (lead.Sprite, lead.Order) = (spritesLead[colorId], order++);
        foreach (var body in SrBody) (body.Sprite, body.Order) = (spritesBody[colorId], order++);
        if (SrBelt != null) (SrBelt.Sprite, SrBelt.Order) = (spritesBelt[colorId], SignOrder);
    }

    /// <summary>Answers the message that destroys the chip.</summary>
    public Steps DestroyChipFunction()
    {
        if (chip.LockDestroy)
        {
            chip.destroing = false;
            yield break;
        }

        chip.collapseToPowerup = false;
        var end = chip.PlayDestroyClip();
        ContentAssistant.main.GetItem(Constants.FIREWORK_CRUSH_EFFECT, Transform.Position);
        AudioAssistant.ShotForced(Constants.BombCrushSounds[1], 0.1f);
        if (chip.parentSlot != null) Tell.ChipGone(chip.parentSlot.slot);
        chip.ParentRemove();
        foreach (var slot in ChooseTargets(Rockets)) slot.Run(Launch(slot, RocketStart.Position, colorId));
        yield return end;
        Destroy(Host);
    }

    protected override void OnCreate()
    {
        chip = Host.Get<Chip>()!;
        chip.chipType = Chip.FIREWORK_CHIP_TYPE;
        chip.LockReplace = true;
        FieldAssistant.main.CacheItem(this);
    }

    protected override void OnDestroy() => FieldAssistant.main.RemoveCachedItem(this);

    /// <summary>One piece of earth for each open goal of a colour or of diamonds, then more earth, then any cells.</summary>
    static List<Slot> ChooseTargets(int count)
    {
        var board = FieldAssistant.main;
        List<Slot> targets = [], pool = [];
        foreach (var task in (SessionAssistant.logic as CollectLevelLogic)?.TaskList ?? [])
        {
            if (task.Complete || task.TargetId is not (>= 0 and < DynChipsetForRound.Colors or (int)Constants.ChipType.Ground)) continue;
            var earth = board.allSlots.FindAll(slot => slot.GetChip()?.Host.Get<Ground>() != null);
            if (earth.Count > 0) targets.Add(Utils.TakeRandom(earth));
            pool.AddRange(earth);
        }

        while (targets.Count < count && pool.Count > 0) targets.Add(Utils.TakeRandom(pool));
        pool = board.allSlots.FindAll(slot => (slot.GetChip() != null || slot.GetBlock() != null) && !targets.Contains(slot));
        while (targets.Count < count && pool.Count > 0) targets.Add(Utils.TakeRandom(pool));
        return targets;
    }

    /// <summary>Chips fall on meanwhile, but the level isn't lost before the hit.</summary>
    static Steps Launch(Slot target, Vector3 from, int color)
    {
        using var pending = SessionAssistant.main.processing.Take(target);
        var rocket = ContentAssistant.main.GetItem<RocketFlyAnimation>(Constants.ROCKET_EFFECT, from);
        rocket.rocketColorId = color;
        rocket.Initialize();
        var flight = rocket.FlyTo(target.Transform.Position, Vector3.One, 1);
        AudioAssistant.ShotForced(Constants.BombCrushSounds[0], flight - 0.1f);
        yield return Wait.Seconds(flight);
        target.ProcessExplode();
    }
}
