using Candidate = Match3Engine.SessionAssistant.Move;

namespace Match3Engine;

/// <summary>The pieces of the later areas. Blind to them, the bot would reach their goals by luck, and such levels would get too many moves.</summary>
public sealed partial class Bot
{
    /// <summary>A piece counts like a match of the goal's fruit.</summary>
    const int ForPiece = 3 * ForChip;

    public void CalcMovesPotencialForPieces(List<Candidate> moves)
    {
        foreach (var move in moves)
        {
            if (move.solution is SessionAssistant.BombSolution blast)
            {
                foreach (var cell in blast.slots) move.potencial += WorthInBlast(cell);
                continue;
            }

            FindCells(move.solution!);
            var moved = FieldAssistant.main.GetSlot(move.fromX, move.fromY)!;
            if (moved.x == move.solution!.x && moved.y == move.solution.y) moved = FieldAssistant.main.GetSlot(move.toX, move.toY)!;
            // The first cell of the match is that into which the chip is swapped.
            for (var i = 0; i < line.Count; i++) move.potencial += WorthInMatch(i == 0 ? moved : line[i]);
            foreach (var cell in ring) move.potencial += WorthBeside(cell, move.solution.id);
            move.potencial += WorthForMushrooms(move);
        }
    }

    /// <summary>The chip right below a mushroom can't be matched without freezing it: they swap places, or that match is the one that thaws it.</summary>
    int WorthForMushrooms(Candidate move)
    {
        var upper = FieldAssistant.main.GetChip(move.fromX, Math.Max(move.fromY, move.toY));
        var worth = move.fromX == move.toX && upper is IceMushroom ? 2 * ForPiece : 0;
        foreach (var cell in line)
            if (cell.topSlot?.GetChip() is IceMushroom mushroom)
                worth += mushroom.LockGravity ? 2 * ForPiece : ForPiece;
        return worth;
    }

    static int WorthInMatch(Slot cell) => cell.GetChip() switch
    {
        ColoredItem => 2 * ForPiece,
        DragonRocket => ForPiece,
        { chipType: Chip.FIREWORK_CHIP_TYPE } => ForPiece,
        _ => 0,
    };

    static int WorthBeside(Slot cell, int color) => cell.GetChip() switch
    {
        HeartBox { StoneBlocked: true } => 0,
        ColorBall ball when ball.targetReactionColor != color => 0,
        _ => WorthOfHit(cell),
    };

    static int WorthInBlast(Slot cell) => cell.GetChip() is DragonRocket ? ForPiece : WorthOfHit(cell);

    /// <summary>Of a blast there, or a match beside it.</summary>
    public static int WorthOfHit(Slot cell) => cell.GetBlock() is Nugget ? ForPiece : cell.GetChip() switch
    {
        null => 0,
        IceMushroom mushroom => mushroom.LockGravity ? 0 : -ForChip,
        BreakingChip piece => piece.Gives(piece.id) > 0 ? ForPiece : 0,
        IceBomb or RiddleBox => ForChip,
        { id: (int)Constants.ChipType.StoneGolem } => ForPiece,
        var chip => chip.GetAbility<Pumpkin>() != null ? ForChip : 0,
    };
}
