using Match3Level;
using static Match3Engine.Constants;

namespace Brisvale.Game;

/// <summary>Shows the special pieces by their pictures. They come from the board's own table, so a new piece needs no tool of its own.</summary>
public sealed class PiecePicker : Picker
{
    PieceAction tool = null!;

    public void Open(PieceAction chosenFor)
    {
        tool = chosenFor;
        Host.SetActive(true);
    }

    protected override void OnCreate()
    {
        foreach (var piece in ResourceManager.GetChipIndexSettings()?.ChipsListWithLevelIn ?? [])
        {
            // These have tools that do more.
            if ((ChipType)piece.cId is ChipType.Lawnmower or ChipType.ColoredItem) continue;
            var cell = new CellData();
            PieceSettings.SetUp(cell, (ChipType)piece.cId, [0]);
            var picture = Assets.Load<Sprite>($"board/{PieceSettings.PictureOf((ChipType)piece.cId, cell)}");
            Offer(piece.blueprintName, picture, () => tool.Choose(piece, picture));
        }
    }
}
