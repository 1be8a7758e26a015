using Match3Level;

namespace Match3Engine;

/// <summary>Creatures that come out of holes and go one step after every move of the player.</summary>
public abstract class ClimberMiniLogic : LevelMiniLogic, IGoalSource
{
    /// <summary>Those on the board, kept by the board.</summary>
    protected List<Behaviour> climbers = [];


    /// <summary>From an escape until they are pushed back.</summary>
    protected Hold escapePause;

    List<Behaviour> holes = [];
    int _maxOnField;
    int _bornCount;

    /// <summary>Routines of those that are on their way.</summary>
    int moving;

    /// <summary>The level may have so many in all.</summary>
    public int NeedCollectCount { get; private set; }

    /// <summary>One of them has run away.</summary>
    public bool IsFailed => escapePause.Open;

    protected abstract Type Kind { get; }

    protected abstract Type HoleKind { get; }

    /// <summary>Under which id the goals know them.</summary>
    protected abstract Constants.ChipType Goal { get; }

    public int Gives(int goal) => goal == (int)Goal && holes.Count > 0 ? Math.Max(0, NeedCollectCount - _bornCount) : 0;

    public override void Initialize(FieldData data)
    {
        var settings = data.lizardSettings!;
        IsComplete = true;
        _maxOnField = settings.maxOnField;
        NeedCollectCount = settings.climberLevelTarget;
        climbers = FieldAssistant.main.ForceCachedItemsList(Kind);
        holes = FieldAssistant.main.ForceCachedItemsList(HoleKind);
        _bornCount = climbers.Count;
        if (holes.Count > 0) Run(MainRoutine(SessionAssistant.logic!));
    }

    /// <summary>Pushes all of them back, as far as nothing holds them up.</summary>
    public void MoveDown(int steps)
    {
        SessionAssistant.main.ContinueSession(escapePause);
        foreach (var climber in climbers)
        {
            var chip = ChipOf(climber);
            for (var i = 0; i < steps && chip is { destroing: false, parentSlot: not null }; i++)
                if (!StepDown(chip))
                    break;
        }
    }

    protected static Chip ChipOf(Behaviour climber) => ((ChipBehaviour)climber).GetChip()!;

    /// <summary>Lets them go; each on its way is a routine started with <see cref="Go"/>.</summary>
    protected abstract void Move();

    /// <summary>After the step, with the board free again.</summary>
    protected virtual Steps AfterMove()
    {
        yield break;
    }

    protected abstract void Hatch(ClimberHole hole);

    protected void Go(Steps way) => Run(Count(way));

    Steps Count(Steps way)
    {
        moving++;
        yield return Run(way);
        moving--;
        SessionAssistant.EventCount++;
    }

    Steps MainRoutine(LevelLogic logic)
    {
        yield return Wait.Frame;
        var seen = logic.MovesCount;
        while (!logic.IsFinished)
        {
            yield return Wait.Frame;
            if (!IsFailed && logic.MovesCount < 1) continue;
            var isSpent = logic.MovesCount < seen;
            seen = logic.MovesCount;
            if (isSpent && !IsFailed && !logic.IsWon) yield return Run(Turn());
        }
    }

    Steps Turn()
    {
        var session = SessionAssistant.main;
        using (ControlAssistant.LockInput(this))
        {
            yield return Wait.Held(session.CanIWait, 0.15f);
            using var animating = session.animate.Take(this);
            using var busy = session.matching.Take(this);
            yield return Wait.While(IsAnyTravelling);
            Move();
            yield return Wait.While(() => moving > 0);
            AddOnField(Math.Min(_maxOnField - climbers.Count, NeedCollectCount - _bornCount));
        }

        yield return Run(AfterMove());
    }

    bool IsAnyTravelling() => climbers.Exists(x => ChipOf(x) is { move: true } or { parentSlot: null } or { destroing: true });

    /// <summary>Each hole gives one at most.</summary>
    void AddOnField(int count)
    {
        var untried = new List<Behaviour>(holes);
        for (; count > 0 && untried.Count > 0; count--)
        {
            var hole = (ClimberHole)Utils.TakeRandom(untried);
            if (SessionAssistant.IsSlotLocked(hole.slot, false)) continue;
            if (hole.GetChip() is { destroing: false } chip)
            {
                if (chip.LockReplace || !chip.MayBeRemoved) continue;
                chip.HideChip();
            }

            Hatch(hole);
            _bornCount++;
        }
    }

    static bool StepDown(Chip chip)
    {
        var below = FieldAssistant.main.GetSlot(chip.X, chip.Y - 1);
        if (below == null || below.LockSwap || SessionAssistant.IsSlotLocked(below, true)) return false;
        var other = below.GetChip();
        if (other is { LockSwap: true }) return false;
        using var swap = new Swap(chip, other, below.slotForChip!, Side.Bottom);
        swap.Finish();
        return true;
    }
}
