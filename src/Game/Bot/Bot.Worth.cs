using Candidate = Match3Engine.SessionAssistant.Move;

namespace Match3Engine;

/// <summary>What the parts of a move are worth. Each method adds to all moves and changes nothing on the board.</summary>
public sealed partial class Bot
{
    const int ForChip = 9;
    const int ForGrass = 10;
    const int ForNut = 5;
    const int ForNutByRainbow = 4;
    const int ForWantedMap = 50;

    /// <summary>Goals from this number on are parts of a map to it.</summary>
    public const int FirstDebrisId = 1020;

    // Used again for every move.

    readonly List<Slot> line = [];
    readonly List<Slot> ring = [];
    readonly List<Chip> nuts = [];

    /// <summary>Worth of a goal that is still open.</summary>
    public void CalcMovesPotencialForChipsCollect(List<Candidate> moves, int id, int cost)
    {
        if (id is < 0 or (int)Constants.ChipType.Cap or (int)Constants.ChipType.Lizard) return;
        foreach (var move in moves) move.potencial += WorthOfGoal(move, id);
    }

    /// <summary>Maps under grass; more as long as they are a goal.</summary>
    public void CalcMovesPotencialForTreasureMapCollect(List<Candidate> moves, int cost)
    {
        var wanted = collectLogic.TaskList.Exists(x => x.TargetId is TreasureMap.MapGoal or >= FirstDebrisId && x.Collected < x.Need);
        AddCells(moves, wanted ? ForWantedMap : cost, HasMap, null, HasMap);
    }

    /// <summary>Covers that go by matches beside them; boxes when no condition is given.</summary>
    public void CalcMovesPotencialForSimpleBlockDestroy(List<Candidate> moves, Func<Slot, bool>? cond, int cost)
    {
        cond ??= cell => cell.GetBlock() != null;
        AddCells(moves, cost, cond, cond, cond);
    }

    /// <summary>Only blasts reach stones with more than one layer.</summary>
    public void CalcMovesPotencialForStoneDestroy(List<Candidate> moves, Func<Slot, bool>? predicate, int cost)
    {
        foreach (var move in moves)
            if (move.solution is SessionAssistant.BombSolution blast)
                foreach (var cell in blast.slots)
                    move.potencial += cell.GetBlock() is Stone stone ? cost * (stone.level < 2 ? 1 : 4) : 0;
            else
                move.potencial += cost * CountAround(move.solution!, IsLastStone, IsLastStone);
    }

    /// <summary>Only blasts reach blocks of several cells.</summary>
    public void CalcMovesPotencialForMultiBlockDestroy(List<Candidate> moves, Func<Slot, bool> predicate, int cost) =>
        AddCells(moves, cost, null, null, predicate);

    /// <param name="moves">Get more worth.</param>
    /// <param name="matchCond">Which cells of a match count.</param>
    /// <param name="nearMatchCond">Which cells beside it.</param>
    /// <param name="explodeCond">Which cells of a blast.</param>
    /// <param name="cost">For each cell.</param>
    public void CalcMovesPotencialForBlockDestroy(List<Candidate> moves, Func<Slot, bool>? matchCond, Func<Slot, bool>? nearMatchCond,
        Func<Slot, bool>? explodeCond, int cost) => AddCells(moves, cost, matchCond, nearMatchCond, explodeCond);

    public void CalcMovesPotencialForIceDestroy(List<Candidate> moves, int cost) => AddCells(moves, cost, HasIce, HasIce, HasIce);

    public void CalcMovesPotencialForLockDestroy(List<Candidate> moves, int cost) => AddCells(moves, cost, HasLock, null, HasLock);

    /// <summary>Matches and blasts catch lizards; each is worth several chips, for there are few.</summary>
    public void CalcMovesPotencialForLizardFalling(List<Candidate> moves, int cost) =>
        AddCells(moves, cost * ForChip, HasLizard, null, HasLizard);

    /// <summary>Another way to weigh lizards: by what is cleared below them, most of all in their own column.</summary>
    public void CalcMovesPotencialForLizardCollect(List<Candidate> moves, int cost)
    {
        const int High = 4;
        var free = FieldAssistant.main.allSlots.FindAll(cell => HasLizard(cell) && IsFree(cell));
        bool IsBelow(Slot cell) => free.Exists(lizard => lizard.x == cell.x && lizard.y > cell.y);

        foreach (var move in moves)
        {
            if (move.solution is SessionAssistant.BombSolution blast)
            {
                foreach (var cell in blast.slots) move.potencial += cost * (HasLizard(cell) ? cell.locked ? High : 2 : IsBelow(cell) ? High : 0);
                continue;
            }

            FindCells(move.solution!);
            foreach (var cell in line)
                if (IsBelow(cell))
                    move.potencial += cost * (cell.y == move.solution!.y ? 1 : High);
        }
    }

    public void AddChipsNear(List<Chip> toList, int x, int y, int id)
    {
        AddChipIn(toList, x - 1, y, id);
        AddChipIn(toList, x + 1, y, id);
        AddChipIn(toList, x, y - 1, id);
        AddChipIn(toList, x, y + 1, id);
    }

    public void AddChipIn(List<Chip> toList, int x, int y, int id)
    {
        if (FieldAssistant.main.GetChip(x, y) is { } chip && chip.id == id && !toList.Contains(chip)) toList.Add(chip);
    }

    static bool HasMap(Slot cell) => cell.GetGrass() != null && cell.GetTreasureMap() != null;

    static bool HasIce(Slot cell) => cell.GetShell() != null;

    static bool HasLock(Slot cell) => cell.GetLock() != null;

    static bool HasLizard(Slot cell) => cell.GetChip()?.chipType == Chip.LIZARD_CHIP_TYPE;

    static bool HasHoney(Slot cell) => cell.GetAbility<HoneyAbility>() != null;

    static bool HasDiamonds(Slot cell) => cell.GetChip() is { id: (int)Constants.ChipType.Ground } chip && chip.Host.Get<Ground>() is { Diamonds: > 0 };

    static bool IsLastStone(Slot cell) => cell.GetBlock() is Stone { level: 1 };

    int WorthOfGoal(Candidate move, int id)
    {
        var solution = move.solution!;
        switch ((Constants.ChipType)id)
        {
            case Constants.ChipType.Grass:
                return FieldAssistant.main.GetGrass(solution.x, solution.y) != null ? ForGrass : 0;
            case Constants.ChipType.Pebble:
                return WorthOfNuts(solution, id);
            default:
                if (solution is SessionAssistant.BombSolution { id: -1 } bomb)
                    return ForChip * Count(bomb.slots, cell => cell.GetChip()?.id == id);
                return solution.id == id ? ForChip * solution.count : 0;
        }
    }

    /// <summary>Nuts break beside a match. Bombs don't earn them.</summary>
    int WorthOfNuts(SessionAssistant.Solution solution, int id)
    {
        nuts.Clear();
        if (solution is SessionAssistant.BombSolution special)
        {
            if (special.id == -1) return 0;
            if (special.id == id) return ForNutByRainbow * special.count;
            foreach (var cell in special.slots) AddChipsNear(nuts, cell.x, cell.y, id);
            return ForNut * nuts.Count;
        }

        FindCells(solution);
        AddChipIn(nuts, solution.x, solution.y, id);
        foreach (var cell in line) AddChipsNear(nuts, cell.x, cell.y, id);
        return ForNut * nuts.Count;
    }

    void AddCells(List<Candidate> moves, int cost, Func<Slot, bool>? inMatch, Func<Slot, bool>? beside, Func<Slot, bool>? inBlast)
    {
        foreach (var move in moves)
            move.potencial += cost * (move.solution is SessionAssistant.BombSolution blast
                ? Count(blast.slots, inBlast)
                : CountAround(move.solution!, inMatch, beside));
    }

    int CountAround(SessionAssistant.Solution match, Func<Slot, bool>? inMatch, Func<Slot, bool>? beside)
    {
        FindCells(match);
        return Count(line, inMatch) + Count(ring, beside);
    }

    static int Count(IReadOnlyList<Slot> cells, Func<Slot, bool>? cond)
    {
        var count = 0;
        for (var i = 0; cond is not null && i < cells.Count; i++)
            if (cond(cells[i]))
                count++;
        return count;
    }

    /// <summary>The cells of a match, and those around it.</summary>
    void FindCells(SessionAssistant.Solution match)
    {
        line.Clear();
        ring.Clear();
        int x = match.x, y = match.y;
        Add(line, x, y);
        for (var i = x - match.negH; match.h && i <= x + match.posH; i++)
        {
            if (i == x) continue;
            Add(line, i, y);
            Add(ring, i, y + 1);
            Add(ring, i, y - 1);
        }

        for (var i = y - match.negV; match.v && i <= y + match.posV; i++)
        {
            if (i == y) continue;
            Add(line, x, i);
            Add(ring, x + 1, i);
            Add(ring, x - 1, i);
        }

        Add(ring, x - match.negH - 1, y);
        Add(ring, x + match.posH + 1, y);
        Add(ring, x, y - match.negV - 1);
        Add(ring, x, y + match.posV + 1);
    }

    static void Add(List<Slot> cells, int x, int y)
    {
        if (FieldAssistant.main.GetSlot(x, y) is { } slot) cells.Add(slot);
    }
}
