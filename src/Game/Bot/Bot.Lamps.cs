using Candidate = Match3Engine.SessionAssistant.Move;

namespace Match3Engine;

/// <summary>
/// Lamps, pendants, hats and ice mushrooms have to come down: what lies below them goes, and they step aside where the way is
/// barred or ends without a basket.
/// </summary>
public sealed partial class Bot
{
    const int ForLockedLamp = 4;
    const int ForLamp = 2;
    const int ForWayDown = 500;

    readonly List<Slot> lamps = [];

    public void CalcMovesPotencialForLampCollect(List<Candidate> moves, int cost)
    {
        lamps.Clear();
        foreach (var cell in FieldAssistant.main.allSlots)
            if (cell.GetChip() is { NeedsCollector: true })
                lamps.Add(cell);
        if (lamps.Count == 0) return;
        foreach (var move in moves)
        {
            if (move.solution is SessionAssistant.BombSolution blast)
                foreach (var cell in blast.slots)
                    move.potencial += cost * WorthOfBlast(cell);
            else
                move.potencial += cost * CountAround(move.solution!, IsBelowLamp, null);
            if (LeadsDown(move)) move.potencial += ForWayDown;
            move.potencial += ForWayDown * StepsNearerToBasket(move);
        }
    }

    static bool IsFree(Slot lamp) => FieldAssistant.main.field.lockchip[lamp.x, lamp.y] == 0 && !lamp.locked;

    static bool IsBlocked(Slot cell) =>
        cell.GetObstacle() != null || cell.GetBlock() != null || cell.GetLock() != null || cell.GetWall(Side.Top) || HasHoney(cell) || HasIce(cell) ||
        cell.GetChipGravity();

    int WorthOfBlast(Slot cell)
    {
        if (lamps.Contains(cell)) return cell.locked ? ForLockedLamp : ForLamp;
        return IsBelowLamp(cell) ? 1 : 0;
    }

    bool IsBelowLamp(Slot cell)
    {
        foreach (var lamp in lamps)
            for (var below = Next(lamp); below is not null && IsFree(lamp); below = Next(below))
                if (below == cell)
                    return true;
        return false;
    }

    /// <summary>The next cell on the way down: behind a portal, or further down in the column.</summary>
    static Slot? Next(Slot cell)
    {
        // Only to the right, so that portals in a ring can't make the way endless.
        if (cell.GetPortal() is { isInput: true, Connected: { } exit } && exit.slot.x > cell.x) return exit.slot;
        for (var y = cell.y - 1; y >= 0; y--)
            if (FieldAssistant.main.GetSlot(cell.x, y) is { } below)
                return below;
        return null;
    }

    static bool EndsInBasket(Slot? cell)
    {
        for (; cell is not null && (cell.passable || cell.GetWater() == null); cell = Next(cell))
            if (cell.GetCollector() != null)
                return true;
        return false;
    }

    /// <summary>Cells to the nearest column of its row that ends in a basket.</summary>
    static int StepsToBasket(Slot cell)
    {
        var board = FieldAssistant.main;
        var steps = 0;
        bool Leads(int aside) => EndsInBasket(board.GetSlot(cell.x + aside, cell.y));
        while (steps < FieldAssistant.Width && !Leads(-steps) && !Leads(steps)) steps++;
        return steps;
    }

    /// <summary>Below 0 when the move takes a lamp away from the baskets.</summary>
    int StepsNearerToBasket(Candidate move)
    {
        if (move.fromY != move.toY) return 0;
        Slot from = FieldAssistant.main.GetSlot(move.fromX, move.fromY)!, to = FieldAssistant.main.GetSlot(move.toX, move.toY)!;
        if (lamps.Contains(from)) return StepsToBasket(from) - StepsToBasket(to);
        return lamps.Contains(to) ? StepsToBasket(to) - StepsToBasket(from) : 0;
    }

    /// <summary>A lamp goes sideways from a column where it can't fall into one where it can.</summary>
    bool LeadsDown(Candidate move)
    {
        if (move.fromY != move.toY || move.fromX == move.toX) return false;
        var board = FieldAssistant.main;
        Slot from = board.GetSlot(move.fromX, move.fromY)!, to = board.GetSlot(move.toX, move.toY)!;
        return LeadsDown(from, to) || LeadsDown(to, from);
    }

    bool LeadsDown(Slot lamp, Slot aside) =>
        lamps.Contains(lamp) && IsFree(lamp) && lamp.bottomSlot is { } below && IsBlocked(below) &&
        aside.bottomSlot is { } way && !IsBlocked(way);
}
