/*
 * Turns the data of one cell into pictures on the shared sketch, in three passes: floor, pieces,
 * walls. BoardPicture makes a new instance for each pass and finishes a pass for the whole board
 * before it begins the next, so floors come before the pieces that reach into neighbouring cells.
 * Within a pass the order of the calls is the order of the layers, from the bottom up. Nothing is
 * kept between passes but what the slot and its data say.
 */
using Match3Engine;
using Match3Level;
using static Match3Engine.Constants;

namespace Brisvale.Game;

/// <summary>Draws what the game will make of one cell, also the elements that no tool can place.</summary>
sealed class CellPicture(Sketch sketch, CreatorSlot slot)
{
    const float Small = 0.5f;
    /// <summary>
    /// In lizardColor this number stands for a golem's hole, so the patterns for lizards ask for
    /// less; they fail on null too.
    /// </summary>
    const int GolemHole = (int)ChipType.StoneGolem;

    static readonly Rgba Faint = new(0.64f, 0.71f, 0.88f, 1);
    static readonly Vector2 UpperLeft = new(-0.28f, 0.28f), LowerLeft = new(-0.28f, -0.28f), LowerRight = new(0.3f, -0.3f), UpperRight = new(0.3f, 0.3f);

    readonly CellData cell = slot.Data;
    /// <summary>
    /// Whole numbers are the middles of cells, and y grows upwards: the right edge of cell (2, 3)
    /// is at x = 2.5.
    /// </summary>
    readonly Vector2 at = new(slot.x, slot.y);

    /// <summary>Nothing but a chip of any colour lies here, so a sign may take the whole cell.</summary>
    bool IsPlain => slot.HoldsChip && !slot.HasOwnChip && !slot.HasBox && !slot.hasTransporter && cell is { lizardColor: null, slime: 0 };

    public void DrawFloor()
    {
        if (!slot.exist)
        {
            var gap = sketch.Put("ui/slot", at, 0.94f);
            gap.Color = Rgba.White.WithAlpha(0.55f);
            if (cell.isPassable) sketch.Put("board/Transporter-arrow", at, new Vector2(0.6f), -90);
            return;
        }

        Put((slot.x + slot.y) % 2 == 0 ? "SlotEmpty-b" : "SlotEmpty-a");
        if (cell.isWater) Put("Water");
        if (slot.hasTransporter) Put("Transporter-plate");
        // Thicker grass looks like 2: a value of 5 gives Grass-2.
        if (cell.grass > 0) Put($"Grass-{Math.Min(cell.grass, 2)}");
        if (cell.lizardBirth) Put(cell.lizardColor == GolemHole ? "StoneGolemHole" : "LizardHole");
    }

    public void DrawPieces()
    {
        // A gap still shows its portal, pieces and signs if things can pass through it.
        if (!slot.exist && !cell.isPassable) return;
        if (cell.portal != 0) Put(cell.portal < 0 ? "Portal-in" : "Portal-out");
        if (slot.hasGround) DrawGround();
        // A chip in a box is left to DrawBox, which puts it on the box at half size.
        if (slot.HoldsChip && !slot.HasBox) DrawChip(at, Sketch.Piece);
        DrawBlock();
        DrawCovers();
        DrawSigns();
    }

    public void DrawWalls()
    {
        var size = new Vector2(1, 0.2f);
        if (slot.HasWall(WallAction.WallSide.rightWall)) sketch.Put("board/Wall", at + Vector2.UnitX / 2, size, 90);
        if (slot.HasWall(WallAction.WallSide.topWall)) sketch.Put("board/Wall", at + Vector2.UnitY / 2, size);
    }

    void Put(string piece) => sketch.Put("board/" + piece, at);

    /// <summary>It hangs down and to the right from its cell.</summary>
    void PutLarge(string piece)
    {
        // A width or height of 0 counts as 1. For 2 by 2 at cell (3, 5) the middle moves by (0.5,
        // -0.5) to (3.5, 4.5), so the cell itself stays the upper left one.
        var size = Vector2.Max(Vector2.One, new Vector2(cell.width, cell.height));
        sketch.Put("board/" + piece, at + new Vector2(size.X - 1, 1 - size.Y) / 2, size);
    }

    void DrawGround()
    {
        Put("Ground");
        if (slot.GroundDiamondType > 0) Put($"Ground-diamond-{slot.GroundDiamondType}");
        if (slot.GroundType > 0) Put($"Ground-stone-{slot.GroundType}");
        if (slot.hasGroundwithBomb) sketch.Put("board/" + ChipSprite(), at, 0.7f);
    }

    void DrawChip(Vector2 place, float size)
    {
        // A lizard takes the place of the chip's own picture. Where one is born, DrawSigns draws
        // it over the hole instead.
        if (cell is { lizardBirth: false, lizardColor: < GolemHole and var lizard }) DrawLizard(lizard, place, size);
        else if (slot.color == (int)ChipType.Pumpkin) PutLarge("Pumpkin");
        else if (ChipSprite() is { } sprite) sketch.Put("board/" + sprite, place, size);
        else if (slot.color == CreatorSlot.AnyColor && !HidesQuestionMark()) DrawQuestionMark(place);
        if (slot.color == (int)ChipType.Cap) sketch.Write($"{cell.countFreeMoves}", place, size * 0.35f);
    }

    /// <summary>
    /// Outside a box, a cell that shows one of these signs needs no question mark to fill it.
    /// </summary>
    bool HidesQuestionMark() =>
        !slot.HasBox && (cell.birth || cell.collector || cell.portal != 0 || cell.lizardBirth || cell.locks > 0 || cell.transporter_idx > 0);

    void DrawQuestionMark(Vector2 place)
    {
        var mark = sketch.Write("?", place, 0.4f);
        if (!slot.HasBox) (mark.Color, mark.FontMaterial) = (Faint, null);
    }

    /// <summary>One of any colour is a shadow.</summary>
    void DrawLizard(int color, Vector2 place, float size) =>
        sketch.Put($"board/Lizard{Math.Max(0, color)}", place, size).Color = color < 0 ? Rgba.Black.WithAlpha(0.7f) : Rgba.White;

    string? ChipSprite() => PieceSettings.PictureOf((ChipType)slot.color, cell);

    /// <summary>
    /// Goes by the raw tile, while ChipSprite goes by the slot's colour.
    /// </summary>
    string? OfTile() => PieceSettings.PictureOf((ChipType)cell.tile, cell);

    void DrawBlock()
    {
        // The first match wins, so a nugget hides a box in the same cell. Under slime the nugget
        // is passed over, and the later cases get their turn.
        if (slot.Lawnmower is { } mower) DrawLawnmower(mower);
        else if (cell.nugget > 0 && cell.slime == 0) Put("Nugget");
        else if (slot.hasFlowerbed) Put($"Flowerbed0{Math.Max(0, cell.tile)}");
        else if (cell.tile == (int)ChipType.MultiSlotBlock) PutLarge(OfTile()!);
        else if (FieldAssistant.IsDevice(cell)) Put(OfTile()!);
        else if (slot.HasBox) DrawBox();
        else if (slot.HasStone) Put("Stone-2");
    }

    void DrawBox()
    {
        // Stone counts as two layers whatever its boxLevel; otherwise level 5 looks like 3. With
        // boxColor -1 that gives Block-3, with boxColor 2 Block-2-3.
        var layers = slot.HasStone ? 2 : Math.Min(cell.boxLevel, 3);
        Put(cell.boxColor < 0 ? $"Block-{layers}" : $"Block-{cell.boxColor}-{layers}");
        if (slot.HoldsChip && slot.HasOwnChip) DrawChip(at, Small);
    }

    void DrawLawnmower(LawnMowers mower)
    {
        var direction = (MoveDirection)mower.orientDegrees;
        var view = direction switch { MoveDirection.Down => "down", MoveDirection.Up => "up", _ => "left" };
        var picture = sketch.Put($"board/Lawnmower-{mower.color}-{view}", at);
        // There is no view to the right: the left one is turned about the upright axis, which
        // mirrors it.
        if (direction == MoveDirection.Right) picture.Transform.LocalAngles = new Vector3(0, 180, 0);
    }

    void DrawCovers()
    {
        if (slot.HoldsChip && cell.ice > 0) Put($"IceAbility-{Math.Min(cell.ice, 3)}");
        // Slime hides locks, but not ice. It needs no chip in the cell, as the other two do.
        if (cell.slime > 0) Put("HoneyAbility");
        else if (slot.HoldsChip && cell.locks > 0) Put(cell.locks > 1 ? "Lock" : "LockR");
    }

    void DrawSigns()
    {
        // Birth and collector together would cover each other at full size, so both go to their
        // corners.
        var hasRoom = IsPlain && cell.portal == 0 && !(cell.birth && cell.collector);
        if (cell.birth) DrawSign("BurnPoint", UpperLeft, hasRoom);
        if (cell.collector) DrawSign("Collector", LowerLeft, hasRoom);
        if (cell.isWell) DrawSign("Well", UpperRight, hasRoom: false);
        if (cell is { lizardBirth: true, lizardColor: < GolemHole and var lizard }) DrawLizard(lizard, at, 0.6f);
        if (cell.lizardExtBirth) sketch.Badge("green", "+", at + UpperRight);
        // The sign of the number only tells the entrance from the exit: -3 and 3 both show 3. Grey
        // marks a portal without a partner.
        if (cell.portal != 0) sketch.Badge(slot.Connected == null ? "grey" : "purple", $"{Math.Abs(cell.portal)}", at + LowerRight);
    }

    void DrawSign(string piece, Vector2 corner, bool hasRoom) => sketch.Put("board/" + piece, hasRoom ? at : at + corner, hasRoom ? Sketch.Piece : Small);
}
