using Brisvale.Game;
using Match3Engine.Builder.Resource;
using Match3Engine.Explosions;

namespace Match3Engine;

/// <summary>Matches like a chip of its colour. Then it flies to a chip that a goal wants, and blows up there.</summary>
public sealed class DragonRocket : Chip, IGoalSource
{
    const int Goal = (int)Constants.ChipType.DragonRocket;

    // Set by the template.
    [Authored] internal SpriteView _bodyRenderer;

    /// <summary>Of the blast at its target, 0 to 3.</summary>
    public int explosionRadius;

    public override bool MayBeRemoved => false;

    public int Gives(int goal) => goal == Goal ? 1 : 0;

    /// <param name="color">Any that drops, when it is none of the six.</param>
    public void Initialize(int color)
    {
        id = color is >= 0 and < DynChipsetForRound.Colors ? color : ChipSet.GetRandomSimpleChipId();
        if (ResourceManager.GetResource<DragonRocketResource>(Constants.PATH_TO_DRAGON_ROCKET_BUILD_SETTINGS) is { } rockets)
            _bodyRenderer.Sprite = rockets.GetSpriteByID(id);
    }

    /// <summary>Answers the message that destroys the chip. It keeps its cell, unseen, until the blast is over.</summary>
    public Steps DestroyChipFunction()
    {
        if (LockDestroy || parentSlot == null)
        {
            destroing = false;
            yield break;
        }

        var session = SessionAssistant.main;
        (matching, collapseToPowerup) = (true, false);
        Tell.ChipGone(parentSlot.slot);
        Tell.Goal(this, Goal);
        var fly = ContentAssistant.main.GetItem<DragonRocketFly>(Constants.DRAGON_ROCKET_FLY_EFFECT, Transform.Position);
        fly.Transform.SetParent(FieldAssistant.main.slotFolder!.Transform, keepWorld: true);
        using (session.animate.Take(this))
        using (session.matching.Take(this))
        {
            yield return Run(TargetDestroy(fly, GetTargetSlot(GetTargetList())));
        }

        ParentRemove();
        fly.Smoke.Stop();
        Destroy(fly.Host, fly.Smoke.Life);
        Destroy(Host);
    }

    protected override void OnCreate()
    {
        base.OnCreate();
        Tell.Created(this);
    }

    protected override void OnDestroy()
    {
        base.OnDestroy();
        Tell.Destroyed(this);
    }

    static List<int> GetTargetList() =>
        (SessionAssistant.logic as CollectLevelLogic)?.TaskList.FindAll(x => !x.Complete).ConvertAll(x => x.TargetId) ?? [];

    static Slot GetTargetSlot(List<int> targetList)
    {
        var all = FieldAssistant.main.allSlots;
        var wanted = all.FindAll(slot => slot.GetChip() is { } chip && (targetList.Count == 0 || targetList.Contains(chip.id)));
        if (wanted.Count == 0) wanted = all;
        return wanted[Rand.Int(0, wanted.Count)];
    }

    Steps TargetDestroy(DragonRocketFly fly, Slot targetSlot)
    {
        targetSlot.ShowSelection();
        _bodyRenderer.Enabled = false;
        fly.Initialize(id);
        yield return Wait.Seconds(fly.FlyTo(targetSlot.Transform.Position, Vector3.One, 1));
        yield return Run(new MapExplosionInstruction(explosionRadius).Do(targetSlot));
    }
}
