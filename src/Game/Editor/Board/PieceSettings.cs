using Match3Level;
using static Match3Engine.Constants;

namespace Brisvale.Game;

/// <summary>What the editor knows of each kind of piece.</summary>
public static class PieceSettings
{
    static readonly string[] Fruit = ["Red", "Green", "Blue", "Yellow", "Purple", "Orange"];

    /// <summary>What some pieces need besides their id, so that they can be played at once. The rest is for the level's file.</summary>
    /// <param name="cell">Where the piece lies.</param>
    /// <param name="chip">Its kind.</param>
    /// <param name="colors">Those that drop.</param>
    public static void SetUp(CellData cell, ChipType chip, IReadOnlyList<int> colors)
    {
        var first = colors.Count > 0 ? colors[0] : 0;
        switch (chip)
        {
            case >= ChipType.Bomb_R0 and <= ChipType.Rainbow: cell.bombPower = chip - ChipType.Bomb_R0 + 1; break;
            case ChipType.SwapRocket: cell.bombPower = (int)chip; break;
            case ChipType.Firework: cell.helpBonusColor ??= -1; break;
            case ChipType.ColoredItem: cell.coloredItemTargetColors ??= string.Join(',', colors); break;
            case ChipType.ColorBottle: (cell.bottleCapacity, cell.bottleTargetColors) = (5, $"{first}"); break;
            case ChipType.MultiSlotBlock: (cell.width, cell.height, cell.boxLevel) = (2, 2, 1); break;
            case ChipType.Pumpkin: (cell.width, cell.height, cell.pumpkinCapacity) = (2, 2, 4); break;
            case ChipType.ColorBall: cell.colorBallColor = first; break;
            case ChipType.ToyBox: cell.toyInside = true; break;
            case ChipType.DragonRocket: (cell.id, cell.tile) = ((int)chip, first); break;
            case ChipType.RiddleBox:
                (cell.riddleBoxSpawnMoves, cell.riddleBoxSpawnCount) = (3, 2);
                cell.riddleBoxItems = [new() { itemId = (int)ChipType.Bomb_R0, weight = 1 }];
                break;
        }
    }

    /// <summary>Takes that away again.</summary>
    public static void Forget(CellData cell)
    {
        var blank = new CellData();
        (cell.bombPower, cell.helpBonusColor, cell.coloredItemTargetColors) = (0, null, null);
        (cell.width, cell.height, cell.pumpkinCapacity) = (blank.width, blank.height, blank.pumpkinCapacity);
        (cell.bottleCapacity, cell.bottleTargetColors) = (blank.bottleCapacity, blank.bottleTargetColors);
        (cell.colorBallColor, cell.toyInside, cell.toyBoxPowerLevel) = (blank.colorBallColor, blank.toyInside, blank.toyBoxPowerLevel);
        (cell.hp, cell.IceBombMoveDelay) = (blank.hp, blank.IceBombMoveDelay);
        (cell.riddleBoxSpawnMoves, cell.riddleBoxSpawnCount, cell.riddleBoxItems) = (0, 0, null);
    }

    /// <summary>Its picture in the folder "board"; none for a chip of any colour.</summary>
    public static string? PictureOf(ChipType chip, CellData cell) => chip switch
    {
        < ChipType.ChipRed or ChipType.Empty => null,
        <= ChipType.ChipCyan => "SimpleChip" + Fruit[(int)chip],
        ChipType.Water => "SimpleChipTurquoise",
        ChipType.Pebble => "PebbleChip",
        ChipType.Lamp => "LampChip",
        ChipType.Firework => $"Firework-body-{Math.Max(0, cell.helpBonusColor ?? 0)}",
        ChipType.ColoredItem => "ColoredItem-0",
        ChipType.ColorBall => $"ColorBall-{cell.colorBallColor}",
        ChipType.ToyBox => $"ToyBox-{Math.Clamp(cell.toyBoxPowerLevel, 0, 2)}",
        ChipType.DragonRocket => $"DragonRocket-{Math.Max(0, cell.tile)}",
        ChipType.HeartBox => $"HeartBox-{cell.hp}",
        ChipType.ColorBottle => "ColorBottle-0",
        ChipType.MultiSlotBlock => $"MultiSlotBlock-{Math.Clamp(cell.boxLevel, 1, 3)}",
        // The others have pictures of their own names.
        _ => $"{chip}",
    };
}
