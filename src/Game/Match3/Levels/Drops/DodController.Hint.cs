using Brisvale.Game;

namespace Match3Engine;

/// <summary>When one item is missing for the win, a pickaxe shows the cell where a stroke of the hammer brings it.</summary>
public sealed partial class DodController
{
    readonly List<Slot> keySlotList = [];
    CollectLevelLogic? collectLogic;
    Routine? check;

    /// <summary>Items that all goals of the level still need.</summary>
    int _taskItemLeft;

    /// <summary>Moves that the level began with.</summary>
    public int MovesLimits { get; private set; }

    /// <summary>Moves that were left at the first hint; 0 before one.</summary>
    public int MovesLeftMax { get; private set; }

    /// <summary>Moves made before the first hint; 0 without one.</summary>
    public int HammerToWinMovesCount => MovesLeftMax == 0 ? 0 : MovesLimits - MovesLeftMax;

    static bool IsShown => FieldAssistant.main.HasCachedItems(typeof(EmoteAbility));

    /// <summary>A goal has changed.</summary>
    public void OnTaskUpdate(CollectLevelLogic logic)
    {
        collectLogic = logic;
        _taskItemLeft = 0;
        foreach (var task in logic.TaskList)
            if (task.Main)
                _taskItemLeft += Math.Max(0, task.Need - task.Collected);
        if (_taskItemLeft == 0) Clear();
        else OnMovesUpdate();
    }

    /// <summary>A level begins, or is tried out with other moves.</summary>
    internal void CountMovesFrom(int moves)
    {
        MovesLimits = moves;
        MovesLeftMax = 0;
    }

    /// <summary>Another cell may be the one that wins the level now.</summary>
    public void OnHammerUsed() => OnMovesUpdate();

    protected override void Init() => SessionAssistant.OnMovesCountWasChanged += OnMoveSpent;

    /// <summary>The last two moves are worth another look; all are under a pickaxe, and while the drop rates are tried out.</summary>
    void OnMoveSpent()
    {
        if (SessionAssistant.MovesCount is 1 or 2 || IsShown || ResourceManager.GetGeneralSettings().EnableLevelDODTest) OnMovesUpdate();
    }

    void OnMovesUpdate()
    {
        check?.Stop();
        if (_taskItemLeft == 1 && collectLogic != null) check = Run(HammerToWinCheck(collectLogic));
    }

    void Clear()
    {
        ClearHammerEmoteOnField(null);
        BoosterAnimationAssistant.main?.StopHammerAni();
    }

    /// <summary>What flies and falls may still bring the item by itself.</summary>
    Steps HammerToWinCheck(CollectLevelLogic logic)
    {
        yield return SessionAssistant.main.UntilStill();
        if (logic == null || logic.IsFinished || _taskItemLeft != 1 || SessionAssistant.MovesCount < 1 || LevelTry.IsLocked(BoosterType.Hammer)) yield break;
        keySlotList.Clear();
        foreach (var task in logic.TaskList)
            if (task.Main && task.Collected < task.Need)
                FindKeySlots(task.TargetId);
        // Honey would take the stroke.
        keySlotList.RemoveAll(x => x.GetAbility<HoneyAbility>() != null);
        if (keySlotList.Count > 0) TriggerHammerEmoteOnSlot(keySlotList.Find(HasEmote) ?? keySlotList[Rand.Looks.Int(0, keySlotList.Count)]);
        else if (IsShown) Clear();
    }

    static bool HasEmote(Slot slot) => slot.GetAbility<EmoteAbility>() != null;

    void FindKeySlots(int id)
    {
        switch (id)
        {
            // While a swap can bring the colour, the player needs no hammer.
            case >= (int)Constants.ChipType.ChipRed and <= (int)Constants.ChipType.ChipPurple:
                if (!SessionAssistant.main.FindMoves().Exists(x => x.Brings(id))) FindChips(id, Chip.GEM_CHIP_TYPE);
                break;
            case (int)Constants.ChipType.Pebble:
                FindChips(id, Chip.PEBBLE_CHIP_TYPE);
                break;
            case (int)Constants.ChipType.Grass:
                foreach (var slot in FieldAssistant.main.allSlots)
                    if (slot.GetGrass() is { level: 1 } && slot.GetChip() is { powerup: Chip.PowerupType.None } && slot.GetBlocksExceptGrassOnSlot() == 0)
                        keySlotList.Add(slot);
                break;
        }

        FindKeySlotForLampCollect();
        FindKeySlotForTreasureMapCollect();
    }

    /// <summary>Lizards and fireworks have a colour too, but a stroke at them doesn't bring it.</summary>
    void FindChips(int id, string chipType)
    {
        foreach (var slot in FieldAssistant.main.allSlots)
            if (slot.GetChip() is { } chip && chip.id == id && chip.chipType == chipType && slot.GetBlocksOnSlot() == 0)
                keySlotList.Add(slot);
    }

    /// <summary>The chip between the last lamp and its collector.</summary>
    void FindKeySlotForLampCollect()
    {
        var lamps = FieldAssistant.main.ForceCachedItemsList(typeof(Lamp));
        if (lamps.Count != 1 || ((Lamp)lamps[0]).GetChip().parentSlot.OrNull() is not { } holder || holder.slot.bottomSlot is not { } below) return;
        if (below.GetCollector() != null && below.GetBlocksOnSlot() == 0 &&
            below.GetChip() is { powerup: Chip.PowerupType.None, LockDestroy: false })
            keySlotList.Add(below);
    }

    /// <summary>The last grass over the last map.</summary>
    void FindKeySlotForTreasureMapCollect()
    {
        var maps = FieldAssistant.main.ForceCachedItemsList(typeof(TreasureMap));
        if (maps.Count != 1) return;
        var grass = ((TreasureMap)maps[0]).GetGrass();
        if (grass.Count == 1 && grass[0].GetBlocksOnSlot() == 1 && grass[0].GetChip() is { powerup: Chip.PowerupType.None }) keySlotList.Add(grass[0]);
    }

    void TriggerHammerEmoteOnSlot(Slot slot)
    {
        SessionAssistant.main.showHint = false;
        MovesLeftMax = Math.Max(MovesLeftMax, SessionAssistant.MovesCount);
        if (!ClearHammerEmoteOnField(slot)) FieldAssistant.main.GetNewEmote(slot);
        BoosterAnimationAssistant.main?.loopingUseHammerToWinAni();
    }

    /// <summary>Takes all pickaxes off the board but the one on that cell; true when there is one.</summary>
    static bool ClearHammerEmoteOnField(Slot? kept)
    {
        var isThere = false;
        foreach (var slot in FieldAssistant.main.allSlots)
        {
            if (slot.GetAbility<EmoteAbility>() is not { } emote) continue;
            if (slot == kept) isThere = true;
            else emote.DestroyEmote();
        }

        return isThere;
    }
}
