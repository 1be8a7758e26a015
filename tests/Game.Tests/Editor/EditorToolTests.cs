/*
 * Drives the level editor through a Designer and checks what its tools leave in the level. Draw
 * takes strokes written as a tool followed by cells such as "1,0"; a tool used again on the same
 * cell often raises or undoes its first effect. Written turns a cell into its file attributes, Lay
 * places a piece from the chips panel, and Drag moves a chip in the running game. Rows count
 * upwards from 0, in the editor as on the played board. Tests that press play have to wait with
 * Until before they use the game's objects.
 */
using System.IO;
using System.Linq;
using System.Xml.Linq;
using Match3Engine;
using Xunit;

namespace Brisvale.Game.Tests;

public sealed class EditorToolTests : IDisposable
{
    readonly Designer designer = new();

    public void Dispose() => designer.Dispose();

    /// <summary>The tools are used in turn on the cell 1,0.</summary>
    [Theory]
    [InlineData("chips/apple chips/lemon", "tile=3")]
    [InlineData("chips/apple chips/apple", "")]
    [InlineData("chips/bomb1", "tile=22 epdType=2")]
    [InlineData("chips/bomb1 covers/rope chips/apple", "tile=1")]
    [InlineData("chips/cap chips/moves chips/moves", "tile=8 c_fm=2")]
    [InlineData("chips/apple chips/moves", "tile=1")]
    [InlineData("chips/firework", "tile=9 h_bns_clr=-1")]
    [InlineData("covers/rope covers/rope covers/ice", "lcks=2 ice=1")]
    [InlineData("covers/rope covers/rope covers/rope", "")]
    [InlineData("covers/ice chips/lamp", "tile=7")]
    [InlineData("covers/box covers/box", "box=BOX_EMPTY bx_lvl=2")]
    [InlineData("covers/box covers/box covers/box covers/box", "")]
    [InlineData("chips/any covers/box", "box=BOX_WITH_CHIP bx_lvl=1")]
    [InlineData("covers/box chips/apple", "tile=1 box=BOX_WITH_CHIP bx_lvl=1")]
    [InlineData("chips/apple covers/box chips/apple", "box=BOX_EMPTY bx_lvl=1")]
    [InlineData("chips/apple covers/box away/block", "tile=1")]
    [InlineData("covers/box covers/stone covers/rope chips/apple", "bx_lvl=2 stn=STONE_EMPTY")]
    [InlineData("covers/ground covers/ground covers/diamond covers/diamond", "grd=GROUND_WITH_STONES_AND_DOUBLE_DIAMONDS")]
    [InlineData("covers/ground covers/ground covers/ground covers/ground", "")]
    [InlineData("covers/ground chips/bomb2", "epdType=3 grd=GROUND_WITH_BOMB")]
    [InlineData("covers/ground chips/bomb2 chips/bomb2", "grd=GROUND_EMPTY")]
    [InlineData("covers/box beds/blue chips/lemon chips/lamp", "tile=3 isChipBase=true")]
    [InlineData("beds/blue covers/box", "box=BOX_EMPTY bx_lvl=1")]
    [InlineData("lizards/blue", "clb_b_point=true clb_clr=2")]
    [InlineData("lizards/plus-green", "clb_b_point=true clb_plus=true clb_clr=1")]
    [InlineData("lizards/plus-any lizards/any", "")]
    [InlineData("cells/portal", "ptl_idx=-1")]
    [InlineData("cells/portal cells/portal", "ptl_idx=1")]
    [InlineData("cells/source cells/collector covers/grass", "isG=true isEx=true grs=1")]
    [InlineData("covers/grass covers/wall-top covers/box cells/portal away/all", "")]
    [InlineData("covers/box covers/water chips/apple covers/water", "")]
    [InlineData("covers/box cells/cell chips/apple cells/cell", "")]
    public void What_the_tools_write_into_a_cell(string tools, string expected)
    {
        // Each name becomes a stroke of its own on 1,0, so "covers/box covers/box" is two strokes
        // and ends at bx_lvl=2, while four of them leave a bare cell, written as exists=true
        // alone.
        designer.Draw([.. tools.Split(' ').Select(tool => tool + " 1,0")]);
        Assert.Equal($"exists=true {expected}".Trim(), Written(1, 0));
    }

    [Fact]
    public void Every_special_piece_can_be_laid_and_played_at_once()
    {
        // Except also drops repeated names, so a piece is laid once. Five go in a row with a free
        // column and row between, room for one like the pumpkin that reaches a cell right and
        // down: i = 7 gives x = 7 % 5 * 2 = 4 and y = 7 - 7 / 5 * 2 = 5. A twenty-first piece
        // would get y = -1.
        var cells = ResourceManager.GetChipIndexSettings()!.ChipsListWithLevelIn.Select(piece => piece.blueprintName).Except(["Lawnmower", "ColoredItem"])
            .Select((name, i) => (Name: name, X: i % 5 * 2, Y: 7 - i / 5 * 2)).ToList();
        foreach (var (name, x, y) in cells) Lay(name, x, y);

        designer.Draw("cells/source 0,8 1,8 2,8 3,8 4,8 5,8 6,8 7,8 8,8 9,8 10,8");
        designer.Enter("settings/goals/first/count", 3);
        designer.Do("play", 900);
        designer.Until(() => FieldAssistant.main != null && FieldAssistant.main.allSlots.Count > 0, "it doesn't begin");
        // The sources in row 8 can fill a cell with ordinary gems, so a chip alone proves nothing.
        // The piece has to be there as a block, or as a chip of another type than the gem; a null
        // chip fails the pattern.
        Assert.All(cells, cell => Assert.True(
            FieldAssistant.main.GetBlock(cell.X, cell.Y) != null || FieldAssistant.main.GetChip(cell.X, cell.Y) is { chipType: not Chip.GEM_CHIP_TYPE }, cell.Name));
        Assert.Empty(designer.Errors);
    }

    [Fact]
    public void A_chip_takes_the_place_of_one_that_the_file_names_by_its_id()
    {
        designer[2, 2].id = 1009;
        designer.Draw("chips/apple 2,2");
        Assert.Equal((-1, 1), (designer[2, 2].id, designer[2, 2].tile));
    }

    [Fact]
    public void Walls_collectors_and_hidden_things_mind_their_neighbours()
    {
        // The right wall of 3,4 is also the left wall of 4,4, and the second wall-top stroke takes
        // the wall below 3,5 away again. The collector is refused on 4,3, though 1,0 in the bottom
        // row takes one. Of the four maps drawn only the first is left; away/map aims at 6,5,
        // beside the 5,5 where the last was drawn.
        designer.Draw("covers/wall-right 3,4", "covers/wall-top 3,4 3,4", "cells/collector 4,3",
            "hidden/map3 2,1 3,4", "hidden/map2 8,0", "hidden/map0 5,5", "away/map 6,5");
        Assert.Equal((true, true, false), (designer[3, 4].wallRight, designer[4, 4].wallLeft, designer[3, 5].wallDown));
        Assert.False(designer[4, 3].collector);
        Assert.Equal([(2, 1, 5, 38)], designer.Board.fieldData.hiddenFragments.Select(x => (x.x, x.y, x.type, x.debrisID)));
    }

    /// <summary>A pumpkin on 2,4 also takes 3,4, 2,3 and 3,3.</summary>
    [Theory]
    [InlineData("beds/blue", false)]
    [InlineData("chips/lamp", false)]
    [InlineData("chips/any", false)]
    [InlineData("covers/stone", false)]
    [InlineData("covers/box", false)]
    [InlineData("covers/ground", false)]
    [InlineData("covers/mower-up", false)]
    [InlineData("covers/water", false)]
    [InlineData("cells/cell", false)]
    [InlineData("covers/grass", true)]
    [InlineData("cells/source", true)]
    public void A_large_piece_shares_its_cells_only_with_what_may_lie_under_it(string tool, bool shares)
    {
        // Here the tool comes first and the pumpkin second: 3,3 would be its lower right cell, so
        // what lies there decides whether the tile gets written on 2,4.
        designer.Draw(tool + " 3,3");
        Lay("Pumpkin", 2, 4);
        Assert.Equal(shares, designer[2, 4].tile == (int)Match3Engine.Constants.ChipType.Pumpkin);

        Lay("Pumpkin", 6, 4);
        // Now the other way round: the pumpkin on 6,4 already holds 7,3. Comparing the whole cell
        // as text catches whatever the tool changes there.
        var before = Written(7, 3);
        designer.Draw(tool + " 7,3");
        Assert.Equal(shares, Written(7, 3) != before);
        Lay("MultiSlotBlock", 7, 5);
        Assert.NotEqual((int)Match3Engine.Constants.ChipType.MultiSlotBlock, designer[7, 5].tile);
    }

    [Fact]
    public void A_lawnmower_is_painted_and_turned_and_goes_by_its_own_tool()
    {
        // Colour and direction are separate strokes on the mower at 2,2: the blueberry gives it
        // colour 2, and another mower tool turns it. On 5,5 the same tool comes twice and so
        // removes its mower, which leaves one in the list.
        designer.Draw("covers/mower-down 2,2 5,5", "chips/blueberry 2,2", "covers/mower-right 2,2", "covers/mower-down 5,5");
        Assert.Equal([(2, 2, 2, (int)MoveDirection.Right)], designer.Board.fieldData.lawnMowers.Select(x => (x.x, x.y, x.color, x.orientDegrees)));
    }

    [Fact]
    public void Pairs_of_portals_never_share_a_number()
    {
        // One portal stroke gives a negative number, a second on the same cell a positive one, and
        // the two ends of a pair differ only in sign. The pair stroke leaves 1,0 with 0,5 as -1
        // and 1, and 0,0 with 1,5 as -2 and 2.
        designer.Draw("cells/portal 0,0 1,0 0,5 0,5 1,5 1,5", "cells/pair 1,0 0,0 0,5");
        Assert.Equal([-2, -1, 1, 2], new[] { designer[0, 0], designer[1, 0], designer[0, 5], designer[1, 5] }.Select(x => x.portal));
        // After the load 1 and 2 are in use by the cells that came from the file, so the next pair
        // has to become -3 and 3.
        designer.Do("save", 1);
        designer.Do("load", 1);
        designer.Draw("cells/portal 2,0 2,5 2,5", "cells/pair 2,5 2,0");
        Assert.Equal((-3, 3), (designer[2, 0].portal, designer[2, 5].portal));
    }

    [Fact]
    public void A_line_goes_on_counting_after_a_load_and_goes_with_one_of_its_plates()
    {
        designer.Draw("cells/plate 1,4 2,4 3,4", "belts/line2 3,4 1,4");
        designer.Do("save", 1);
        designer.Do("load", 1);
        // Slanted, over a cell without a plate, from a cell of the line, and then as it should be.
        designer.Draw("cells/plate 1,3 2,3 3,3 1,1", "belts/line2 1,1 2,3 1,1 1,3 1,4 1,3 1,3 3,3");
        // The first stroke named only its ends, 3,4 and 1,4, and took in 2,4 between them as step
        // 2. The eight cells after the load are four such pairs, of which only the last is
        // accepted; it counts on from step 3 with 4, 5 and 6.
        Assert.Equal(
            [(3, 4, 1), (2, 4, 2), (1, 4, 3), (1, 3, 4), (2, 3, 5), (3, 3, 6)],
            designer.Board.GetLine(2).Select(slot => (slot.x, slot.y, slot.Data.transporter_step)));

        designer.Draw("cells/plate 2,3");
        Assert.Empty(designer.Board.GetLine(2));
        Assert.True(designer.Board.GetSlot(3, 3)!.hasTransporter);
    }

    [Fact]
    public void A_level_with_every_element_is_drawn_played_as_drawn_won_and_opened_again()
    {
        // The strawberries on 1,7 and 2,7 lack a third on 3,7, where the apple lies. The one on
        // 3,6 can be swapped up to finish the row, and that single drag has to win the level.
        designer.Draw(
            "cells/cell 0,8 10,8", "cells/source 1,8 2,8 3,8 4,8 5,8 6,8 7,8 8,8 9,8", "chips/strawberry 1,7 2,7 3,6", "chips/apple 3,7",
            "chips/pebble 9,7", "chips/lamp 4,6", "chips/cap 5,6", "chips/firework 6,6", "chips/flower 10,5", "chips/bomb0 5,5", "chips/rainbow 9,5",
            "covers/rope 8,6", "covers/ice 9,6", "covers/box 1,0 1,0", "covers/stone 2,0", "covers/grass 1,7 2,7", "hidden/map0 1,7",
            "covers/ground 2,6 3,1", "covers/diamond 2,6", "chips/bomb1 3,1", "covers/water 10,0", "covers/wall-right 2,4", "covers/mower-down 10,3",
            "lizards/blue 8,0", "beds/yellow 9,0", "cells/collector 5,0", "cells/portal 8,1 9,3 9,3", "cells/pair 8,1 9,3",
            "cells/plate 4,2 5,2 4,3 5,3", "belts/line1 4,3 5,3 5,2 4,2");
        foreach (var (field, number) in new[] { ("balance/moves", 2), ("goals/first/count", 3),
            ("lizards/total", 1), ("lizards/first", 1), ("lizards/most", 1) })
            designer.Enter("settings/" + field, number);
        designer.Do("play", 1);
        designer.Until(() => SessionAssistant.main != null && SessionAssistant.main.enableUserMoveRound && SessionAssistant.main.CanIFinish(),
            "it doesn't begin");

        var game = FieldAssistant.main;
        Assert.Equal(2, SessionAssistant.MovesCount);
        Assert.Equal(2, Assert.IsType<WoodenBox>(game.GetBlock(1, 0)).level);
        Assert.Equal([typeof(Stone), typeof(Flowerbed), typeof(Lawnmower)],
            new[] { game.GetBlock(2, 0), game.GetBlock(9, 0), game.GetBlock(10, 3) }.Select(x => x!.GetType()));
        foreach (var (x, y, kind) in new[]
        {
            (9, 7, typeof(Pebble)), (4, 6, typeof(Lamp)), (5, 6, typeof(Cap)), (6, 6, typeof(Firework)), (10, 5, typeof(ColoredItem)), (5, 5, typeof(Bomb)),
            (9, 5, typeof(Rainbow)), (3, 1, typeof(Ground)), (8, 0, typeof(LizardHole)), (5, 0, typeof(Collector)), (8, 1, typeof(Portal)),
            (4, 2, typeof(Transporter)), (10, 0, typeof(Water)), (2, 4, typeof(Wall)), (1, 7, typeof(TreasureMap)), (8, 6, typeof(Match3Engine.Lock)),
        })
        {
            // The slot and its chip are searched into one list, so a piece is found whichever of
            // the two carries it.
            List<Component> pieces = [];
            game.GetSlot(x, y)!.Host.FindAll(pieces);
            game.GetChip(x, y)?.Host.FindAll(pieces);
            Assert.True(pieces.Exists(kind.IsInstanceOfType), $"no {kind.Name} at {x},{y}");
        }

        Drag(game.GetSlot(3, 6)!, game.GetSlot(3, 7)!);
        designer.Until(() => LevelTry.Current!.Outcome == LevelOutcome.Won, "it isn't won");
        designer.Until(() => UIMainController.Instance.FindWindow(UIConstants.WINDOW_COMPLETE_LEVEL) is { } won && won.IsWindowCompletelyOpen(), "no result");
        // The condition itself presses Escape each time it is asked, until the editor's scene is
        // active. The wait before it makes sure that the result window is fully open first.
        designer.Until(() =>
        {
            designer.App.Input.Key(Key.Escape);
            return Scenes.Active.Name == CreatorFieldAssistant.Scene;
        }, "the editor doesn't come back");

        designer.Step(2);
        // Play must leave the drawn level alone: the moves still read 2 after one was spent, and
        // the stone is still there.
        Assert.Equal((1, 2, "STONE_EMPTY"), (designer.Field("files/level").Value, designer.Field("settings/balance/moves").Value, designer[2, 0].stone));
        Assert.False(designer.Board.Ischanged || UIMainController.HasInstance);
        Assert.Empty(designer.Errors);
    }

    void Drag(Slot from, Slot to)
    {
        designer.App.Input.Press(FieldCamera.WorldToScreenPoint(from.Transform.Position).AsVector2());
        designer.Step(2);
        designer.App.Input.Move(FieldCamera.WorldToScreenPoint(to.Transform.Position).AsVector2());
        designer.Step(2);
        designer.App.Input.Release();
    }

    void Lay(string piece, int x, int y)
    {
        designer.Press("page/tools/chips/piece");
        designer.Step();
        designer.Press("pieces/panel/" + piece);
        designer.Step();
        designer.Press(designer.Board.GetSlot(x, y)!.Transform);
    }

    /// <summary>The cell as its file has it, with whether a lawnmower stands there.</summary>
    string Written(int x, int y)
    {
        using var memory = new MemoryStream();
        XmlRecords.Write(memory, designer[x, y]);
        memory.Position = 0;
        // Attributes come in the order of the file, so the expected strings depend on it. The
        // level keeps lawnmowers in a list apart from the cells, so without the added word a mower
        // would not show in a comparison.
        return string.Join(' ', XElement.Load(memory).Attributes().Where(a => !a.IsNamespaceDeclaration).Select(a => $"{a.Name}={a.Value}"))
            + (designer.Board.GetSlot(x, y)!.Lawnmower is null ? "" : " mower");
    }
}
