using Match3Engine.ObjectPool;

namespace Match3Engine;

/// <summary>
/// The running level: who keeps the board busy, and what may happen meanwhile.
/// A busy counter is taken as a hold by the piece that raises it, which gives it back at the latest with its own end.
/// </summary>
public sealed partial class SessionAssistant : Behaviour
{
    /// <summary>Chips that were matched hold nothing up in their last moment, and others fall after them.</summary>
    const float StillTime = 0.35f;

    public static SessionAssistant main = null!;

    // Set by the scene.
    public PoolManager? pool;

    static LevelLogic? rules;

    /// <summary>Swaps, collapses into bombs and other staged animations.</summary>
    public readonly Counter animate = new();

    /// <summary>Matches, blasts and special chips at work.</summary>
    public readonly Counter matching = new();

    /// <summary>Asked only by the test for full rest.</summary>
    public readonly Counter chipMatching = new();

    /// <summary>Chips on their way to their cell.</summary>
    public readonly Counter gravity = new();

    /// <summary>Blasts and strikes that have yet to hit what they aim at.</summary>
    public readonly Counter aims = new();

    /// <summary>Things that fly to the goals, and what else the end of a level waits for.</summary>
    public readonly Counter processing = new();

    /// <summary>Grows with every chip that is put into a cell.</summary>
    internal int changes;

    readonly Counter paused = new();

    /// <summary>Held while anybody holds a pause.</summary>
    Hold pauseLock;

    bool hasBoard;

    /// <summary>The rules of the level; none between two levels.</summary>
    public static LevelLogic? logic
    {
        get => rules == null ? null : rules;
        set => rules = value;
    }

    /// <summary>The level accepts moves, and its routines run.</summary>
    internal bool isPlaying => hasBoard && paused == 0;

    /// <summary>The moves of the player have begun.</summary>
    public bool enableUserMoveRound { get; internal set; }

    /// <summary>Radius of the bombs into which a rainbow turns chips right now; −1 when none does.</summary>
    internal int _mixRainbowAndBombRadius = -1;

    /// <summary>Where the moves that are left fly from at the end.</summary>
    public SceneObject? MoveFlyPos;

    int lastMovementId;

    /// <summary>The effects of the level.</summary>
    public PoolManager Pool
    {
        get
        {
            if (pool == null) pool = Host.Add<PoolManager>();
            return pool;
        }
    }

    /// <summary>Raised with every write of EventCount.</summary>
    public static event Action? OnEventCountWasChanged;

    /// <summary>Raised when the moves get fewer.</summary>
    public static event Action? OnMovesCountWasChanged;

    public static bool IsPlaying => main != null && main.isPlaying;

    /// <summary>The step of the board: whatever is hit takes one hit in each.</summary>
    public static int EventCount
    {
        get => logic == null ? 0 : logic.EventCount;
        set
        {
            if (logic == null) return;
            logic.EventCount = value;
            OnEventCountWasChanged?.Invoke();
        }
    }

    public static int MovesCount
    {
        get => logic == null ? 0 : logic.MovesCount;
        set
        {
            if (logic == null || logic.MovesCount == value) return;
            var fewer = value < logic.MovesCount;
            logic.MovesCount = value;
            if (!fewer) return;
            Brisvale.Game.Match3AnalyiticsController.Current?.OnSpentMovesCount();
            OnMovesCountWasChanged?.Invoke();
        }
    }

    /// <summary>Forgets the last board: whatever is left of it gives nothing back any more.</summary>
    public static void Reset()
    {
        if (main == null) return;
        main.animate.Reset();
        main.gravity.Reset();
        main.matching.Reset();
        main.chipMatching.Reset();
        main.aims.Reset();
        main.processing.Reset();
        main.changes = main.matchedAt = 0;
        main.lastMovementId = 0;
        main.enableUserMoveRound = false;
        main._mixRainbowAndBombRadius = -1;
        if (logic != null) Destroy(logic);
        logic = null;
        Destroy(LevelTry.Current);
        main.hasBoard = true;
    }

    /// <summary>Something covers the cell, ties its chip, or has reserved it.</summary>
    public static bool IsSlotLocked(Slot slot, bool withoutTransporters)
    {
        var field = FieldAssistant.main.field;
        int x = slot.x, y = slot.y;
        return slot.locked || slot.waitChip || field.blocks[x, y] >= 1 || field.lockchip[x, y] >= 1 || field.honey[x, y] >= 1 ||
            withoutTransporters && field.transporters[x, y] > 0;
    }

    /// <param name="slot">The cell whose chip is asked for.</param>
    /// <param name="simple">Only plain chips count.</param>
    /// <param name="withoutTransporters">Chips on conveyors don't count.</param>
    public static bool CanReplaceChip(Slot slot, bool simple, bool withoutTransporters)
    {
        if (IsSlotLocked(slot, withoutTransporters)) return false;
        var chip = slot.GetChip();
        if (chip == null || chip.LockReplace || !chip.MayBeRemoved) return false;
        return !simple || chip.chipType == Chip.GEM_CHIP_TYPE;
    }

    /// <summary>Who keeps the board busy, for a log line; empty when it is at rest.</summary>
    public string Busy
    {
        get
        {
            var busy = new List<string>();
            foreach (var (name, counter) in new[]
                { ("animate", animate), ("matching", matching), ("chipMatching", chipMatching), ("gravity", gravity), ("aims", aims), ("processing", processing) })
                if (counter != 0)
                    busy.Add($"{name} {counter.Value}");
            return string.Join(", ", busy);
        }
    }

    public int GetMovementID() => ++lastMovementId;

    public bool CanISeachSolutions() => isPlaying && animate == 0;

    public bool CanIGravity() => isPlaying && animate == 0 && matching == 0;

    public bool CanIAnimate() => isPlaying && gravity == 0 && matching == 0;

    public bool CanIMatch() => isPlaying && animate == 0 && gravity == 0;

    /// <summary>Whether every chip from that cell down to the second row could be matched.</summary>
    public static bool isColumnCanGenerateChips(Slot slot)
    {
        for (var y = slot.y; y > 0; y--)
            if (FieldAssistant.main.GetChip(slot.x, y) is { } chip && !chip.IsMatcheble())
                return false;
        return true;
    }

    /// <summary>Nothing moves, matches, falls or is about to be hit.</summary>
    public bool CanIWait() => CanIGravity() && gravity == 0 && aims == 0;

    /// <summary>Whole rows of chips may be moved.</summary>
    public bool CanIMove() => CanIWait();

    /// <summary>The board is still, and nothing flies to the goals.</summary>
    public bool CanIFinish() => CanIWait() && processing == 0;

    public bool CanIResetDestoryingCount() => CanIFinish() && chipMatching == 0;

    /// <summary>Until the board has come to rest: in a cascade, <see cref="CanIFinish"/> is true for single frames, too.</summary>
    public Wait UntilStill() => Wait.Held(CanIFinish, StillTime);

    protected override void OnCreate()
    {
        main = this;
        paused.Freed = () => pauseLock.Dispose();
    }
}
