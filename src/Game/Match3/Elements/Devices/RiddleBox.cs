using Brisvale.Game;
using Core.InputModule.Handlers;
using Match3Engine.Creator;
using Match3Level;

namespace Match3Engine;

/// <summary>
/// Never leaves its cell. After some hits it opens and throws chips of one kind onto the board, which take the places of plain ones.
/// </summary>
public sealed class RiddleBox : Chip, IGoalSource
{
    // Set by the template.

    /// <summary>Shown in place of the box while it opens.</summary>
    public SceneObject skeleton;

    // The box, the light in it and what flies out.
    public Puppet skeleton1;
    public Puppet skeleton2;
    public Puppet skeleton3;

    /// <summary>Plays from the opening hit until the chips are thrown.</summary>
    public Particles processParticles;

    readonly WeightedCollection<ChipSetItem> _chipSet = new();

    /// <summary>Hits that only count, before the one that opens it.</summary>
    int _matchSpawn;

    int _matchSpawnCounter;
    int _spawnItemCount;

    public override bool MayBeRemoved => false;

    public int Gives(int goal) => _spawnItemCount > 0 && _chipSet.Collection.Exists(x => (int)x.Chip == goal) ? IGoalSource.Endless : 0;

    public void Initialize(CellData data)
    {
        _matchSpawn = _matchSpawnCounter = Math.Max(0, data.riddleBoxSpawnMoves);
        _spawnItemCount = data.riddleBoxSpawnCount;
        foreach (var item in data.riddleBoxItems ?? [])
            _chipSet.Collection.Add(new ChipSetItem((Constants.ChipType)item.itemId, item.weight));
    }

    /// <summary>Answers the message that destroys the chip: that is a hit like others.</summary>
    public void DestroyChipFunction()
    {
        destroing = false;
        SpawnItem();
    }

    protected override void OnCreate()
    {
        base.OnCreate();
        processParticles.Stop();
        FieldAssistant.main.CacheItem(this);
    }

    protected override void OnDestroy()
    {
        base.OnDestroy();
        FieldAssistant.main.RemoveCachedItem(this);
    }

    protected override bool DoMatch() => true;

    protected override bool DoExplode()
    {
        SpawnItem();
        return true;
    }

    protected override bool DoMatchNear(int nearId) => DoExplode();

    protected override bool DoClick(IHandlerVisitor visitor)
    {
        visitor.OnClick(this);
        return true;
    }

    /// <summary>Several hits in a step all count.</summary>
    void SpawnItem()
    {
        if (!SessionAssistant.IsPlaying || SessionAssistant.logic is { IsFinished: true }) return;
        if (_matchSpawnCounter-- > 0) return;
        _matchSpawnCounter = _matchSpawn;
        Run(SpawnItemRoutine());
    }

    Steps SpawnItemRoutine()
    {
        var session = SessionAssistant.main;
        processParticles.Play();
        using var pending = session.processing.Take(this);
        yield return Wait.Held(session.CanIWait, 0.4f);
        using var animating = session.animate.Take(this);
        using var busy = session.matching.Take(this);
        skeleton.SetActive(true);
        artRoot!.SetActive(false);
        Open(skeleton1, "riddlebox-ani1-", HideSkeleton);
        Open(skeleton2, "riddlebox-ani2-");
        Open(skeleton3, "riddlebox-ani3-");
        yield return Wait.Seconds(0.2f);

        var type = _chipSet.GetRandomWeightedItem().Chip;
        var chips = new List<(Slot Target, Chip Chip)>();
        foreach (var target in ChipThrow.Choose(_spawnItemCount, IsTarget))
            if (ChipCreator.GetChip(type, parentSlot!.Transform.Position) is { } chip)
                chips.Add((target, chip));
        processParticles.Stop();
        yield return Run(ChipThrow.Fly(this, chips));
    }

    static void Open(Puppet puppet, string animation, Action? then = null) => UtilityTools.ShowSkeletonAnimationWithIndex(
        puppet, [new() { animName = animation + "open" }, new() { animName = animation + "close", callback = then }]);

    /// <summary>Plain chips; those of a colour that never drops only where no goal is about them.</summary>
    static bool IsTarget(Slot slot) =>
        SessionAssistant.CanReplaceChip(slot, simple: true, withoutTransporters: false) && slot.GetChip() is { } chip &&
        (ChipSet.HasChip(chip.id) || SessionAssistant.logic is { } logic && !logic.CollectionItem(chip.id));

    void HideSkeleton()
    {
        skeleton.SetActive(false);
        artRoot!.SetActive(true);
    }

    readonly record struct ChipSetItem(Constants.ChipType Chip, float Weight) : IWeightObject;
}
