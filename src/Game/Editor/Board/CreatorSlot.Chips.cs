using Match3Engine;
using static Match3Engine.Constants;

namespace Brisvale.Game;

public sealed partial class CreatorSlot
{
    public const int AnyColor = -1;

    const int IceLayers = 3;

    /// <summary>A bomb's id is this plus its power.</summary>
    const int BombBase = (int)ChipType.Bomb_R0 - 1;

    /// <summary>The cells of a large piece beside its own, counted to the right and down.</summary>
    static readonly (int X, int Y)[] OthersOfTwo = [(1, 0), (0, 1), (1, 1)];

    /// <summary>A chip of any colour was put here on purpose: a box will hold it.</summary>
    bool hasRandomChip;

    /// <summary>The id of what lies here at the start, as the game reads it.</summary>
    public int color => Data.bombPower switch
    {
        (int)ChipType.SwapRocket => (int)ChipType.SwapRocket,
        > 0 => Math.Min(BombBase + Data.bombPower, (int)ChipType.Rainbow),
        _ => Data.id != -1 ? Data.id : Data.tile,
    };

    /// <summary>The game lays a chip here, the chosen one or any.</summary>
    public bool HoldsChip => !FieldAssistant.IgnoreCell(Data) && Lawnmower is null;

    /// <summary>The designer has asked for a chip here.</summary>
    public bool HasOwnChip => color != AnyColor || hasRandomChip || Data.box == FullBox || Data.locks > 0 || Data.ice > 0;

    /// <summary>What hangs over this cell from the one on its left, above it, or both.</summary>
    public CreatorSlot? BigPieceOver
    {
        get
        {
            foreach (var (left, up) in OthersOfTwo)
                if (board.GetSlot(x - left, y + up) is { IsBigPiece: true } slot)
                    return slot;
            return null;
        }
    }

    bool IsBigPiece => (ChipType)color is ChipType.Pumpkin or ChipType.MultiSlotBlock;

    bool HasRoomForTwo => Array.TrueForAll(OthersOfTwo, way => board.GetSlot(x + way.X, y - way.Y) is { IsFree: true });

    /// <summary>Grass and what is hidden under it may lie here.</summary>
    bool IsFree => Data is { exists: true, isWater: false } && !IsFilled && !HasBox && (!HasOwnChip || (ChipType)color == ChipType.NoChip) && BigPieceOver is null;

    /// <summary>By what leaves no room for a chip.</summary>
    bool IsFilled => hasGround || hasFlowerbed || HasStone || Data.nugget > 0 || Lawnmower is not null;

    bool TakesIce => HoldsChip && (ChipType)color is <= ChipType.Pebble or ChipType.Cap or ChipType.Firework or ChipType.Water
        or >= ChipType.Bomb_R0 and <= ChipType.Rainbow;

    bool TakesLock => TakesIce || HoldsChip && (ChipType)color is ChipType.Lamp or ChipType.ChipPendant;

    /// <summary>A bomb goes into ground, and a plain colour paints a flowerbed or a lawnmower.</summary>
    public void AddChip(int id)
    {
        var chip = (ChipType)id;
        var isFruit = chip is >= ChipType.ChipRed and <= ChipType.ChipCyan;
        if (hasGround && chip is >= ChipType.Bomb_R0 and <= ChipType.Bomb_R3) (Data.ground, Data.bombPower) = (GroundWithBomb, id - BombBase);
        else if (isFruit && hasFlowerbed) Data.tile = id;
        else if (isFruit && Lawnmower is { } mower) mower.color = id;
        else if (IsFilled) Refuse("There is no room for a chip.");
        else Lay(chip);
    }

    /// <summary>With its rope and its ice.</summary>
    public void RemoveChip()
    {
        if (hasFlowerbed) return;
        if (hasGroundwithBomb) SetGround(0, 0);
        ForgetChip();
        RemoveLock();
        RemoveShell();
        if (HasBox) Data.box = EmptyBox;
    }

    /// <summary>One rope more; after the last one, none.</summary>
    public void AddOrRemoveLock()
    {
        if (TakesLock) Data.locks = Next(Data.locks, Match3Engine.Lock.MaxPower);
        else Refuse("There is no chip to tie.");
    }

    public void RemoveLock() => (Data.locks, Data.isLockFlipped) = (0, false);

    /// <summary>One layer of ice more; after the last one, none.</summary>
    public void AddOrRemoveShell()
    {
        if (TakesIce) Data.ice = Next(Data.ice, IceLayers);
        else Refuse("There is no chip to freeze.");
    }

    public void RemoveShell() => Data.ice = 0;

    public void AddCapMove()
    {
        if (HoldsChip && color == (int)ChipType.Cap) Data.countFreeMoves = Math.Max(0, Data.countFreeMoves) + 1;
        else Refuse("Only a cap holds moves.");
    }

    void Lay(ChipType chip)
    {
        if (chip is ChipType.Pumpkin or ChipType.MultiSlotBlock && !HasRoomForTwo)
        {
            Refuse("It takes two free cells each way, to the right and down.");
            return;
        }

        if ((int)chip != color) ForgetChip();
        (Data.tile, Data.id, hasRandomChip) = ((int)chip, -1, (int)chip == AnyColor);
        PieceSettings.SetUp(Data, chip, board.fieldData.tRatio.ConvertAll(x => x.number));
        if (!Data.lizardBirth) Data.lizardColor = null;
        if (!TakesLock) RemoveLock();
        if (!TakesIce) RemoveShell();
        if (HasBox) Data.box = FullBox;
    }

    void ForgetChip()
    {
        PieceSettings.Forget(Data);
        if (Data.tile == (int)ChipType.MultiSlotBlock) (Data.box, Data.boxLevel) = (null, 0);
        (Data.tile, Data.id, Data.countFreeMoves, hasRandomChip) = (AnyColor, -1, 0, false);
        if (!Data.lizardBirth) Data.lizardColor = null;
    }
}
