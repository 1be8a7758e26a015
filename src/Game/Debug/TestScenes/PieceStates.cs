using Match3Level;

namespace Match3Engine;

/// <summary>Pieces that change when they are hit, side by side. The upper row is untouched; each row below took one hit more.</summary>
public sealed class PieceStates : Behaviour
{
    const int Rows = 7;

    /// <summary>Long enough for pieces that rest after a hit.</summary>
    const float Pause = 0.8f;

    static readonly Action<CellData>[] Pieces =
    [
        cell => cell.nugget = 6,
        cell => cell.stone = "STONE_WITH_DYNAMITE",
        cell => cell.stone = "STONE_WITH_LIGHTNING",
        cell => (cell.stone, cell.boxLevel) = ("STONE", 2),
        cell => (cell.box, cell.boxLevel) = ("BOX", 3),
        cell => cell.grass = 2,
        cell => cell.ground = "GROUND_DOUBLE_STONES",
        cell => (cell.isGemBox, cell.tile) = (true, 1),
        cell => (cell.id, cell.hp) = (1012, 3),
        cell => (cell.id, cell.toyBoxPowerLevel) = (1009, 3),
        cell => (cell.id, cell.hp, cell.IceBombMoveDelay) = (1011, 3, 5),
        cell => cell.ice = 3,
        cell => cell.locks = 2,
    ];

    /// <summary>Pumpkins take two cells each way, in the last two columns.</summary>
    static int Width => Pieces.Length + 2;

    protected override void OnFirstFrame()
    {
        var level = new FieldData { LevelId = "states", goal1 = new Goal1 { colorId = 0, count = 99 } };
        for (var row = 0; row < Rows; row++)
        {
            var line = new LineData();
            for (var x = 0; x < Width; x++) line.cells.Add(MakeCell(x, row));
            level.lines.Add(line);
        }

        LevelLoadController.LoadLevel(level, new LevelBalance { steps = 99 });
        var board = FieldAssistant.main;
        // Nothing falls into what another piece has left.
        foreach (var chip in board.allChips) chip.LockGravity = true;
        Run(Hit(board));
    }

    static CellData MakeCell(int x, int row)
    {
        var cell = new CellData { exists = true, tile = (x + row * 2) % 5 };
        if (x < Pieces.Length) Pieces[x](cell);
        else if (row == Rows - 1) cell.exists = false;
        else if (x > Pieces.Length || row % 2 == 1) cell.tile = (int)Constants.ChipType.NoChip;
        // It takes the hits of its lower row; a full one would blast the board.
        else (cell.tile, cell.id, cell.width, cell.height, cell.pumpkinCapacity) = (-1, (int)Constants.ChipType.Pumpkin, 2, 2, Rows - 1);
        return cell;
    }

    static Steps Hit(FieldAssistant board)
    {
        for (var hits = 1; hits < Rows; hits++)
        {
            SessionAssistant.EventCount++;
            foreach (var slot in board.allSlots)
                if (Rows - 1 - slot.y >= hits && !IsAtEnd(slot))
                    slot.ProcessExplode();
            yield return Wait.Seconds(Pause);
        }
    }

    /// <summary>The next hit would set something free, and that would fly or go off.</summary>
    static bool IsAtEnd(Slot slot) => slot.GetBlock() is { level: 1 } || slot.GetChip() is { powerup: not Chip.PowerupType.None };
}
