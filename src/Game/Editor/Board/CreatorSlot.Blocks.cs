using Match3Engine;
using Match3Level;

namespace Brisvale.Game;

/// <summary>What fills a cell. It has room for one of these: a new one takes the place of the other.</summary>
public sealed partial class CreatorSlot
{
    const string FullBox = "BOX_WITH_CHIP", EmptyBox = "BOX_EMPTY", PlainStone = "STONE_EMPTY";
    const string GroundWithBomb = "GROUND_WITH_BOMB";
    const int BoxLayers = 3, StoneLayers = 2, MostInGround = 2;
    const int MowerCharges = 5, MowerSpeed = 6;

    /// <summary>By the stones, then by the diamonds.</summary>
    static readonly string[][] Grounds =
    [
        ["GROUND_EMPTY", "GROUND_WITH_DIAMONDS", "GROUND_WITH_DOUBLE_DIAMONDS"],
        ["GROUND_WITH_STONES", "GROUND_WITH_STONES_AND_DIAMONDS", "GROUND_WITH_STONES_AND_DOUBLE_DIAMONDS"],
        ["GROUND_WITH_DOUBLE_STONES", "GROUND_WITH_DOUBLE_STONES_AND_DIAMONDS", "GROUND_WITH_DOUBLE_STONES_AND_DOUBLE_DIAMONDS"],
    ];

    public bool HasBox => !string.IsNullOrEmpty(Data.box) && (Data.boxLevel > 0 || HasStone);

    public bool HasStone => !string.IsNullOrEmpty(Data.stone);

    public bool hasFlowerbed => Data.isGemBox;

    public bool hasGround => !string.IsNullOrEmpty(Data.ground) && !HasStone;

    public bool hasGroundwithBomb => hasGround && Data.bombPower > 0 && GroundType == 0 && GroundDiamondType == 0 && Data.ground != Grounds[0][0];

    /// <summary>Layers of stones in the ground.</summary>
    public int GroundType => Math.Max(0, Array.FindIndex(Grounds, texts => Array.IndexOf(texts, Data.ground) >= 0));

    public int GroundDiamondType => Ground.DiamondsIn(Data.ground);

    public LawnMowers? Lawnmower => board.fieldData.lawnMowers.Find(mower => mower.x == x && mower.y == y);

    /// <summary>One layer more; after the last one, none.</summary>
    public void AddOrRemoveBox()
    {
        if (HasBox && !HasStone)
        {
            if (++Data.boxLevel > BoxLayers) RemoveBlock();
            return;
        }

        RemoveBlock();
        (Data.box, Data.boxLevel) = (HasOwnChip ? FullBox : EmptyBox, 1);
    }

    /// <summary>The game gives every stone two layers, so there are none to choose.</summary>
    public void AddOrRemoveStone()
    {
        var had = HasStone;
        MakeRoom();
        if (!had) (Data.stone, Data.boxLevel) = (PlainStone, StoneLayers);
    }

    public void AddOrRemoveFlowerbed(int flowerColor)
    {
        var had = hasFlowerbed;
        MakeRoom();
        if (!had) (Data.isGemBox, Data.tile) = (true, Math.Max(0, flowerColor));
    }

    /// <summary>One that looks another way is turned.</summary>
    public void AddOrRemoveLawnmower(MoveDirection direction)
    {
        var mower = Lawnmower;
        MakeRoom();
        if (mower?.orientDegrees == (int)direction) return;
        mower ??= new LawnMowers { x = x, y = y, activationCharge = MowerCharges, truckSpd = MowerSpeed };
        mower.orientDegrees = (int)direction;
        board.fieldData.lawnMowers.Add(mower);
    }

    /// <summary>Plain ground, with one layer of stones, with two, none.</summary>
    public void AddOrRemoveGround()
    {
        if (hasGround && GroundType < MostInGround)
        {
            SetGround(GroundType + 1, GroundDiamondType);
            return;
        }

        var had = hasGround;
        MakeRoom();
        if (!had) SetGround(0, 0);
    }

    public void AddOrRemoveGroundDiamond()
    {
        if (hasGround) SetGround(GroundType, Next(GroundDiamondType, MostInGround));
        else Refuse("Diamonds lie in the ground.");
    }

    /// <summary>Box, stone, flowerbed, lawnmower or any other device. The chip in a box stays.</summary>
    public void RemoveBlock()
    {
        if (hasFlowerbed) Data.tile = AnyColor;
        if (FieldAssistant.IsDevice(Data)) ForgetChip();
        (Data.box, Data.stone, Data.boxLevel, Data.boxColor) = (null, null, 0, AnyColor);
        (Data.isGemBox, Data.nugget) = (false, 0);
        if (Lawnmower is { } mower) board.fieldData.lawnMowers.Remove(mower);
    }

    void MakeRoom()
    {
        RemoveBlock();
        RemoveChip();
        Data.ground = null;
    }

    void SetGround(int stones, int diamonds) => (Data.ground, Data.bombPower) = (Grounds[stones][diamonds], 0);
}
