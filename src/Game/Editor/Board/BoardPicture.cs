using Match3Engine;
using Match3Level;

namespace Brisvale.Game;

/// <summary>Draws the level that is edited: the cells, what is on them, and over that what spans several.</summary>
public sealed class BoardPicture : Behaviour
{
    const float LargestCell = 84;

    // Set by the scene.
    public Sketch sketch;
    public TransporterLinesCore lines;

    CreatorFieldAssistant board = null!;

    /// <summary>A board of any size gets the whole rectangle.</summary>
    public void Fit(CreatorFieldAssistant shown)
    {
        board = shown;
        var cells = new Vector2(board.Width, board.Height);
        var room = ((UiRect)Transform).Size / cells;
        sketch.CellSize = MathF.Min(LargestCell, MathF.Min(room.X, room.Y));
        sketch.Middle = (cells - Vector2.One) / 2;
    }

    public void Place(UiRect rect, int x, int y) => sketch.Place(rect, new Vector2(x, y), Vector2.One);

    /// <param name="clicked">Gets a frame.</param>
    public void Draw(CreatorSlot? clicked)
    {
        sketch.Erase();
        foreach (var slot in board.Slots) new CellPicture(sketch, slot).DrawFloor();
        foreach (var hidden in board.fieldData.hiddenFragments) DrawHidden(hidden);
        foreach (var slot in board.Slots) new CellPicture(sketch, slot).DrawPieces();
        foreach (var slot in board.Slots) new CellPicture(sketch, slot).DrawWalls();
        lines.GenerateTransportersLines(sketch, board);
        if (clicked is null) return;
        var frame = sketch.Put("ui/card-green", new Vector2(clicked.x, clicked.y), 1.04f);
        frame.Draw = PictureDraw.Sliced;
    }

    /// <summary>It shines through the grass, which hides it in the game.</summary>
    void DrawHidden(HiddenFragment hidden)
    {
        if (hidden.type <= 0) return;
        var (size, width, height) = FieldAssistant.ShapeOf(hidden.type);
        var middle = new Vector2(hidden.x + (width - 1) / 2f, hidden.y + (height - 1) / 2f);
        var picture = size == 0
            ? sketch.Put("board/TreasureMap", middle, width)
            : sketch.Put($"board/TreasureMap-{Math.Min(size, 3)}", middle, new Vector2(size, 2 * size), width > height ? 90 : 0);
        picture.Color = Rgba.White.WithAlpha(0.7f);
    }
}
