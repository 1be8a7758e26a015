namespace Match3Engine;

public sealed partial class SessionAssistant
{
    /// <summary>Seconds of rest before a hint.</summary>
    const float hintDelay = 5;

    readonly List<Move> moves = [];

    // PERF: all that were ever needed at once; each search fills them anew.
    readonly List<Move> madeMoves = [];

    const int NoId = -1;

    /// <summary>Cells of nothing around the board, so that a look beside needs no test.</summary>
    const int Rim = 2;

    // PERF: the ids of all chips as they lie, column by column. Most looks for a match end with them.
    int[] ids = [];
    int columnLength;

    /// <summary>Whether hints may be shown.</summary>
    internal bool showHint;

    /// <summary>All swaps that make a match. The next search uses the list again, and the moves in it.</summary>
    public List<Move> FindMoves()
    {
        moves.Clear();
        ReadIds();
        int width = FieldAssistant.Width, height = FieldAssistant.Height;
        for (var x = 1; x < width; x++)
            for (var y = 0; y < height; y++)
                Try(x - 1, y, x, y);
        for (var x = 0; x < width; x++)
            for (var y = 0; y < height - 1; y++)
                Try(x, y, x, y + 1);
        return moves;
    }

    /// <summary>Whether a player could swap the chips of two neighbours; alike ones only when the first is special.</summary>
    public static bool CanMakeSwap(int fromX, int fromY, int toX, int toY)
    {
        var board = FieldAssistant.main;
        if (board.GetSlot(fromX, fromY) is not { } from || board.GetSlot(toX, toY) is not { } to) return false;
        if (from.GetChip() is not { } chip || to.GetChip() is not { } other || !IsOpen(board.field, fromX, fromY, toX, toY)) return false;
        if (chip.LockSwap || other.LockSwap || from.locked || to.locked) return false;
        return chip.id != other.id || chip.powerup != Chip.PowerupType.None;
    }

    Steps ShowingHintRoutine()
    {
        Func<bool> atRest = CanIWait;
        var hintOrder = 0;
        while (true)
        {
            if (!showHint)
            {
                yield return Wait.Frame;
                continue;
            }

            yield return Wait.Held(atRest, hintDelay);
            if (!showHint || EventCount <= hintOrder) continue;
            hintOrder = EventCount;
            ShowHint();
        }
    }

    /// <summary>Lets the chips of a good move flash, and the one to move point where to.</summary>
    public void ShowHint()
    {
        if (FUE.FUEMatchSlotsAction.showingMatch) return;
        var found = FindMoves();
        if (found.Count == 0) return;
        var best = found[0];
        foreach (var move in found)
            if (move.solution!.count >= best.solution!.count)
                best = move;
        // Threes are all alike.
        if (best.solution!.count == 3) best = found[Rand.Looks.Int(0, found.Count)];

        var match = best.solution!;
        if (match.h)
            for (var x = match.x - match.negH; x <= match.x + match.posH; x++)
                if (x != match.x)
                    Flash(x, match.y, WantTo.Null);
        if (match.v)
            for (var y = match.y - match.negV; y <= match.y + match.posV; y++)
                if (y != match.y)
                    Flash(match.x, y, WantTo.Null);

        // The moving chip lies at the other end of the swap.
        if (best.fromX == match.x && best.fromY == match.y)
            Flash(best.toX, best.toY, best.toX > match.x ? WantTo.Left : WantTo.Down);
        else
            Flash(best.fromX, best.fromY, best.fromX < match.x ? WantTo.Right : WantTo.UP);
    }

    static void Flash(int x, int y, WantTo want)
    {
        if (FieldAssistant.main.GetChip(x, y) is { } chip) chip.Flashing(EventCount, want);
    }

    void ReadIds()
    {
        columnLength = FieldAssistant.Height + 2 * Rim;
        var count = (FieldAssistant.Width + 2 * Rim) * columnLength;
        if (ids.Length != count) ids = new int[count];
        Array.Fill(ids, NoId);
        foreach (var holder in FieldAssistant.main.allSlotsForChip)
            if (holder.chip.OrNull() is { } chip)
                ids[Place(holder.slot.x, holder.slot.y)] = chip.id;
    }

    int Place(int x, int y) => (x + Rim) * columnLength + y + Rim;

    /// <summary>Whether three of an id lie in line there, be they ready for a match or not.</summary>
    bool IsInLine(int x, int y)
    {
        var place = Place(x, y);
        var id = ids[place];
        return id != NoId && (IsMiddleOrEnd(place, 1, id) || IsMiddleOrEnd(place, columnLength, id));
    }

    bool IsMiddleOrEnd(int place, int step, int id)
    {
        if (ids[place - step] == id) return ids[place + step] == id || ids[place - 2 * step] == id;
        return ids[place + step] == id && ids[place + 2 * step] == id;
    }

    /// <summary>Swaps the two chips, looks what matches, and swaps them back.</summary>
    void Try(int fromX, int fromY, int toX, int toY)
    {
        var board = FieldAssistant.main;
        // PERF: few swaps can match.
        int a = Place(fromX, fromY), b = Place(toX, toY);
        if (!MayMatch(a, b) && !MayMatch(b, a) || !IsCandidate(board.field, fromX, fromY, toX, toY)) return;
        Slot from = board.GetSlot(fromX, fromY)!, to = board.GetSlot(toX, toY)!;
        if (!MaySwap(from, to)) return;
        if (madeMoves.Count == moves.Count) madeMoves.Add(new Move());
        var move = madeMoves[moves.Count];
        move.Begin(fromX, fromY, toX, toY);
        AnalizSwap(move);
        move.Add(from);
        move.Add(to);
        AnalizSwap(move);
        if (move.solution is not null) moves.Add(move);
    }

    /// <summary>Exchanges the two chips for a look at the board; once more, and they lie as before.</summary>
    static void AnalizSwap(Move move)
    {
        var board = FieldAssistant.main;
        SlotForChip.Exchange(board.GetSlot(move.fromX, move.fromY)!.slotForChip!, board.GetSlot(move.toX, move.toY)!.slotForChip!);
    }

    /// <summary>Whether the chip in one place would lie in a line of three in the place beside.</summary>
    bool MayMatch(int from, int to)
    {
        var (id, ahead) = (ids[from], to - from);
        var aside = Math.Abs(ahead) == 1 ? columnLength : 1;
        if (id == NoId) return false;
        if (ids[to + ahead] == id && ids[to + 2 * ahead] == id) return true;
        return IsMiddleOrEnd(to, aside, id);
    }

    static bool IsCandidate(Field field, int fromX, int fromY, int toX, int toY)
    {
        if (!field.slots[fromX, fromY] || !field.slots[toX, toY]) return false;
        return field.chips[fromX, fromY] != field.chips[toX, toY] && IsOpen(field, fromX, fromY, toX, toY);
    }

    /// <summary>No cover on either cell, and no wall between them.</summary>
    static bool IsOpen(Field field, int fromX, int fromY, int toX, int toY)
    {
        int x = Math.Min(fromX, toX), y = Math.Min(fromY, toY);
        if (fromX != toX ? field.wallsV[x, y] : field.wallsH[x, y]) return false;
        return !IsHeld(field, fromX, fromY) && !IsHeld(field, toX, toY);
    }

    static bool IsHeld(Field field, int x, int y) =>
        field.blocks[x, y] >= 1 || field.lockchip[x, y] >= 1 || field.honey[x, y] >= 1;

    static bool MaySwap(Slot a, Slot b)
    {
        Chip? x = a.GetChip(), y = b.GetChip();
        return x != null && y != null && !x.LockSwap && !y.LockSwap && !x.destroing && !y.destroing && !a.locked && !b.locked;
    }

    /// <summary>A swap of two neighbours; the first one lies to the left or below.</summary>
    public sealed class Move
    {
        public int fromX;
        public int fromY;
        public int toX;
        public int toY;

        /// <summary>The better match that it makes.</summary>
        public Solution? solution;

        /// <summary>The match of the other chip, if that one makes one, too.</summary>
        public Solution? other;

        /// <summary>Worth of both matches.</summary>
        public int potencial;

        /// <summary>A special chip makes it, not a match.</summary>
        public bool powerup;

        Solution? first;
        Solution? second;

        internal void Begin(int x, int y, int otherX, int otherY) =>
            (fromX, fromY, toX, toY, solution, other, potencial, powerup) = (x, y, otherX, otherY, null, null, 0, false);

        /// <summary>Whether chips of that id are matched.</summary>
        public bool Brings(int id) => solution?.id == id || other?.id == id;

        internal void Add(Slot slot)
        {
            var found = solution is null ? first ??= new() : second ??= new();
            if (slot.slotForChip == null || slot.slotForChip.MatchAnaliz(found) is null) return;
            (solution, other) = solution is null || potencial < found.potencial ? (found, solution) : (solution, found);
            potencial += found.potencial;
        }
    }
}
