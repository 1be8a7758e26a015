using Candidate = Match3Engine.SessionAssistant.Move;

namespace Match3Engine;

/// <summary>Lamps have to come down: what lies below them goes, and they step aside where the way is barred.</summary>
public sealed partial class Bot
{
    const int ForLockedLamp = 4;
    const int ForLamp = 2;
    const int ForWayDown = 500;

    readonly List<Slot> lamps = [];

    public void CalcMovesPotencialForLampCollect(List<Candidate> moves, int cost)
    {
        lamps.Clear();
        foreach (var item in FieldAssistant.main.GetCachedItems(typeof(Lamp)) ?? [])
            if (((Lamp)item).GetChip() is { } chip && chip.parentSlot != null)
                lamps.Add(chip.parentSlot.slot);
        foreach (var move in moves)
        {
            if (move.solution is SessionAssistant.BombSolution blast)
                foreach (var cell in blast.slots)
                    move.potencial += cost * WorthOfBlast(cell);
            else
                move.potencial += cost * CountAround(move.solution!, IsBelowLamp, null);
            if (LeadsDown(move)) move.potencial += ForWayDown;
        }
    }

    static bool IsFree(Slot lamp) => FieldAssistant.main.field.lockchip[lamp.x, lamp.y] == 0 && !lamp.locked;

    static bool IsBlocked(Slot cell) =>
        cell.GetObstacle() != null || cell.GetBlock() != null || cell.GetLock() != null || cell.GetWall(Side.Top) || HasHoney(cell) || HasIce(cell);

    int WorthOfBlast(Slot cell)
    {
        if (lamps.Contains(cell)) return cell.locked ? ForLockedLamp : ForLamp;
        return IsBelowLamp(cell) ? 1 : 0;
    }

    bool IsBelowLamp(Slot cell)
    {
        foreach (var lamp in lamps)
            if (lamp.x == cell.x && lamp.y > cell.y && IsFree(lamp))
                return true;
        return false;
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
