using Match3Engine;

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
            // It isn't laid into a cell, and has its own tools.
            if (piece.cId != (int)Match3Engine.Constants.ChipType.Lawnmower && Templates.Get(piece.blueprintName) is { } template)
                Offer(piece.blueprintName, PictureOf(template), () => tool.Choose(piece, PictureOf(template)));
    }

    static Sprite? PictureOf(SceneObject template)
    {
        List<SpriteView> views = [];
        template.FindAll(views, inactive: true);
        return views.Find(view => view.Sprite != null)?.Sprite;
    }
}
