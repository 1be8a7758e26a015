using Match3Level;

namespace Brisvale.Game;

/// <summary>One place of the editor's board. It takes the clicks, and changes its cell of the level as the tools ask.</summary>
public sealed partial class CreatorSlot : Behaviour
{
    const int GrassLayers = 2;

    CreatorFieldAssistant board = null!;

    public int x { get; private set; }

    /// <summary>From the bottom.</summary>
    public int y { get; private set; }

    public CellData Data
    {
        get => board.fieldData.lines[board.Height - 1 - y][x];
        private set => board.fieldData.lines[board.Height - 1 - y][x] = value;
    }

    /// <summary>Part of the board, be it under water.</summary>
    public bool exist => Data.exists || Data.isWater;

    /// <summary>It has the plate of a conveyor. Only plates with a line are saved.</summary>
    public bool hasTransporter { get; private set; }

    /// <summary>The other end of its portal.</summary>
    public CreatorSlot? Connected { get; set; }

    public void Initialize(CreatorFieldAssistant owner, int column, int row)
    {
        (board, x, y) = (owner, column, row);
        Name = $"Slot_{x}x{y}";
        hasTransporter = Data.transporter_idx > 0;
    }

    /// <summary>A cell that goes takes along all that is on it.</summary>
    public void SetExist(bool value)
    {
        if (value == exist) return;
        ClearSlot();
        Data.exists = value;
    }

    /// <summary>Leaves the bare cell, and the walls that its neighbours on the left and below have.</summary>
    public void ClearSlot()
    {
        RemoveHiddenObject();
        RemoveBlock();
        SetTransporter(false);
        SetWall(WallAction.WallSide.rightWall, false);
        SetWall(WallAction.WallSide.topWall, false);
        board.SetPortal(this, 0);
        hasRandomChip = false;
        Data = new CellData { exists = exist, wallLeft = Data.wallLeft, wallDown = Data.wallDown };
    }

    /// <summary>One layer more; after the last one, none.</summary>
    public void AddOrRemoveGrass() => Data.grass = Next(Data.grass, GrassLayers);

    public void SetCollector(bool value)
    {
        if (value && board.GetSlot(x, y - 1) is { Data: { exists: true, isWater: false } }) Refuse("A collector needs the lower edge of the board.");
        else Data.collector = value;
    }

    /// <summary>Water holds nothing else.</summary>
    public void SetWater(bool value)
    {
        if (value == Data.isWater) return;
        if (hasTransporter)
        {
            Refuse("Take the conveyor away first.");
            return;
        }

        ClearSlot();
        (Data.isWater, Data.exists) = (value, !value);
    }

    /// <summary>A plate that goes undoes its whole line.</summary>
    public void SetTransporter(bool value)
    {
        if (!value && Data.transporter_idx > 0) board.RemoveLine(Data.transporter_idx);
        hasTransporter = value;
    }

    /// <summary>As the game sees it: a wall counts from either side, and there is none around the board.</summary>
    public bool HasWall(WallAction.WallSide side) => exist && Beyond(side)?.Data is { } other &&
        (side == WallAction.WallSide.rightWall ? Data.wallRight || other.wallLeft : Data.wallUpper || other.wallDown);

    public void SetWall(WallAction.WallSide side, bool value)
    {
        if (Beyond(side)?.Data is not { } other)
        {
            if (value) Refuse("The edge of the board needs no wall.");
        }
        else if (side == WallAction.WallSide.rightWall)
        {
            Data.wallRight = other.wallLeft = value;
        }
        else
        {
            Data.wallUpper = other.wallDown = value;
        }
    }

    /// <param name="lizardColor">Of those that come out of it; −1 is any.</param>
    /// <param name="plus">A plus hole.</param>
    public void AddLizardHole(int lizardColor, bool plus) => (Data.lizardBirth, Data.lizardColor, Data.lizardExtBirth) = (true, lizardColor, plus);

    public void RemoveLizardHole() => (Data.lizardBirth, Data.lizardColor, Data.lizardExtBirth) = (false, null, false);

    protected override void OnPointerClick(PointerEvent e) => CreatorControlAssistant.Instance!.DoAction(this);

    /// <summary>Counts up to the most, and then begins at 0.</summary>
    static int Next(int count, int most) => count < most ? count + 1 : 0;

    CreatorSlot? Beyond(WallAction.WallSide side) => side == WallAction.WallSide.rightWall ? board.GetSlot(x + 1, y) : board.GetSlot(x, y + 1);

    void Refuse(string reason) => board.OnRefused.Raise(reason);
}
