/*
 * Tries out single abilities of pieces, boosts, tables and flights that the tests of whole levels
 * do not touch. A test usually builds a tiny TestBoard, changes one thing on it and compares
 * cells, counters or the board's picture; those that just read templates start a headless App
 * instead. The session, the field and the content are reached through statics, so the board has to
 * be built before they are used. Methods that start a flight return its length, which the test
 * plays with a little to spare.
 */
using System.Linq;
using Match3Engine;
using Match3Engine.Extension;
using Match3Level;
using Xunit;
using ChipType = Match3Engine.Constants.ChipType;

namespace Brisvale.Game.Tests;

/// <summary>What pieces of the board offer beyond their part in a level.</summary>
public sealed class ElementAidTests
{
    static FieldAssistant Field => TestBoard.Field;

    /// <summary>
    /// Four points are asked for, but two chips are of the wanted colour 0. So just g and b turn
    /// into p, and both r stay. The board is not at rest right after the call, as the conversion
    /// takes time to arrive.
    /// </summary>
    [Fact]
    public void A_conversion_spares_the_chips_that_a_goal_wants()
    {
        using var board = new TestBoard("r g r b", change: level => level.goal1 = new Goal1 { colorId = 0, count = 9 });
        board.Start();
        var start = new SceneObject("start").Transform;
        BoostManager.ApplyChipConvert([start, start, start, start], chipId: 4, pointsCount: 4);
        Assert.False(board.AtRest);
        Assert.True(board.Settle());
        Assert.Equal("r p r p", board.Picture());
    }

    [Fact]
    public void The_worth_of_a_chain_is_taken_back_only_at_rest()
    {
        using var board = new TestBoard("r g");
        board.Start();
        Assert.True(board.Settle());
        var session = SessionAssistant.main;
        // With this held, the search for matches leaves the worth alone.
        using var forGood = session.chipMatching.Take(session);
        // Held without a using, because it is released halfway: ResetCount waits while processing
        // is taken, so the worth is still 4 after a second, and it falls to 1 soon after the
        // release.
        var flying = session.processing.Take(session);
        session.distroyingCount = 4;
        session.Run(session.ResetCount());
        board.Play(1);
        Assert.Equal(4, session.distroyingCount);
        flying.Dispose();
        board.Play(0.1f);
        Assert.Equal(1, session.distroyingCount);
    }

    [Fact]
    public void A_mower_brings_the_three_parts_of_its_blade()
    {
        using var app = App.Headless();
        // Takes the first board template that contains a mower, switched-off objects included.
        var blade = Templates.Names("board").Select(x => Templates.Get(x)!.Find<Lawnmower>(inactive: true)).First(x => x != null)!.blade;
        Component[] parts = [blade.GetBlade(), blade.GetBladeOver(), blade.GetRivet()];
        // Climbing up from a part must lead back to the same blade, which proves that the part
        // hangs below it.
        Assert.All(parts, part => Assert.Same(blade, part.Host.FindUp<Match3Engine.LawnmowerBuilder.LawnmowerBlade>()));
    }

    [Fact]
    public void Pieces_goals_and_series_are_found_in_their_tables()
    {
        using var board = new TestBoard(level: 1);
        var pieces = ResourceManager.GetChipIndexSettings()!;
        // A name missing from the tables gives 0 instead of an error; "Moss" and, further down,
        // "moon" are such names.
        Assert.Equal(("RiddleBox", 81, 0), (pieces.GetBlueprintByCid(1002), pieces.GetLevelInByCid(1002), pieces.GetLevelInByBlueprintName("Moss")));
        Assert.Equal((2, 0), (ResourceManager.GetTaskSettings()!.GetIDByName("Blueberries"), ResourceManager.GetTaskSettings()!.GetIDByName("Moss")));
        var offers = ResourceManager.GetLevelBoosterSettings()!;
        Assert.Equal((true, 0), (offers.GetLevelsCount("") > 1, offers.GetLevelsCount("moon")));
        // A balance group exists for the level just loaded and turns to null once the key names a
        // level that has none.
        Assert.NotNull(LevelLoadController.CurrLevelBalanceGroup);
        (LevelLoadController.Match3Type, LevelLoadController.LevelKey) = (Match3Type.Area, "moon");
        Assert.Null(LevelLoadController.CurrLevelBalanceGroup);
    }

    [Fact]
    public void A_trial_flight_ends_where_and_as_large_as_it_was_told()
    {
        using var board = new TestBoard("r g");
        var coin = new SceneObject("coin").Transform;
        // Plays the length of the flight and a tenth of a second more, so the coin is checked
        // after it has landed.
        board.Play(AnimationAssistant.main.TestFlyTo(coin, new Vector3(3, 2, 0), duration: 0.5f, endScale: 2) + 0.1f);
        Assert.Equal((new Vector3(3, 2, 0), 2), (coin.Position, coin.LocalScale.X));
    }

    [Fact]
    public void A_column_with_something_in_it_that_never_matches_brings_no_chips()
    {
        using var board = new TestBoard("""
            r g b
            g b r
            b r y
            """);
        board.Start();
        Assert.True(board.Settle());
        board.Chip(0, 0)!.LockMatch = board.Chip(1, 1)!.LockMatch = true;
        // The question is put to the top cell of each column. The chip that never matches lies at
        // the bottom of column 0, which still brings chips, but in the middle of column 1, which
        // does not; column 2 has none.
        Assert.Equal([true, false, true], Enumerable.Range(0, 3).Select(x => SessionAssistant.isColumnCanGenerateChips(board[x, 2])));
    }

    [Fact]
    public void What_runs_on_the_board_holds_back_the_other_kinds_of_work_but_not_its_own()
    {
        using var board = new TestBoard("r g");
        board.Start();
        Assert.True(board.Settle());
        var session = SessionAssistant.main;
        // Each hold ends with its own line, so one kind of work is tested at a time. Animation
        // lets further animation through and matching further matching, while gravity holds back
        // both.
        using (session.animate.Take(session)) Assert.Equal((true, false), (session.CanIAnimate(), session.CanIMatch()));
        using (session.matching.Take(session)) Assert.Equal((false, true), (session.CanIAnimate(), session.CanIMatch()));
        using (session.gravity.Take(session)) Assert.Equal((false, false), (session.CanIAnimate(), session.CanIMatch()));
    }

    [Fact]
    public void Cells_that_help_a_goal_are_found()
    {
        using var board = new TestBoard("""
            r . b r
            g y r b
            """, change: level =>
        {
            (level[3, 1].isGemBox, level[3, 1].tile) = (true, 0);
            level[2, 1].grass = level[3, 0].grass = level[0, 1].grass = 1;
        });
        // The lamp is put into the upper cell of column 1, yet the search for lamps answers with
        // 1,0, the cell below it.
        board[1, 1].SetChip(ContentAssistant.main.GetItem<Chip>("LampChip"));
        Field.GetNewGnome(2, 0, type: 1);

        Assert.Equal([(1, 0)], Places(Firework.FindLampSlots()));
        // Colour 0 is found at the three cells drawn as r and also at 3,0, which is drawn as b but
        // was made a gem box.
        Assert.Equal([(0, 1), (2, 0), (3, 0), (3, 1)], Places(Firework.FindColorSlots(0)));
        // Grass lies on board cells 0,0 and 2,0 and 3,1, since level rows run from the top. With
        // the gnome placed at 2,0, the cell 0,0 is not among the answers.
        Assert.Equal([(2, 0), (3, 1)], Places(Firework.FindPhotoPartSlots()));

        // Sorted, so that the order in which cells are found does not matter.
        static IEnumerable<(int, int)> Places(List<Slot> slots) => slots.Select(x => (x.x, x.y)).Order();
    }

    /// <summary>
    /// Collecting the flower raises the goal to 1 of 2 while the middle cell still shows g, the
    /// first of its two colours, so what was collected is not the piece on the board.
    /// </summary>
    [Fact]
    public void A_whole_flower_flies_to_the_goal_and_the_one_on_the_board_stays()
    {
        using var board = new TestBoard("r ? b", change: level =>
        {
            (level[1, 0].id, level[1, 0].coloredItemTargetColors) = (1001, "1,3");
            level.goal1 = new Goal1 { colorId = 1001, count = 2 };
        });
        var logic = board.Start();
        board.AddHud();
        ((ColoredItem)board.Chip(1, 0)!).CollectFlower();
        Assert.True(board.Settle());
        Assert.Equal((1, "r g b"), (logic.GetTask(1001)!.Collected, board.Picture()));
        Assert.Empty(board.Errors);
    }

    [Fact]
    public void Honey_forbids_swaps_and_can_be_made_darker()
    {
        using var board = new TestBoard("r");
        var honey = ContentAssistant.main.GetItem<HoneyAbility>("HoneyAbility");
        board[0, 0].AddAbility(honey, true);
        Assert.False(honey.SwapUnlocked());
        // The new level shows in the border after UpdateBorder, where the red part of each colour
        // has to drop below 1.
        honey.SetLevel();
        honey.UpdateBorder();
        Assert.All(honey.border.borders, x => Assert.True(x!.Color.R < 1));
    }

    [Fact]
    public void Only_locks_of_one_or_two_ropes_have_a_goal()
    {
        // A single rope has a type but an empty template name, two ropes have "Lock". Three ropes,
        // or a type that is no lock, throw instead of giving some default.
        Assert.Equal(("", "Lock"), (Template(1), Template(2)));
        Assert.Throws<ArgumentOutOfRangeException>(() => Template(3));
        Assert.Throws<ArgumentOutOfRangeException>(() => Match3Engine.Lock.GetLockLevelBlueprint(ChipType.Honey));

        static string Template(int ropes) => Match3Engine.Lock.GetLockLevelBlueprint(Match3Engine.Lock.GetLockType(ropes));
    }

    [Fact]
    public void Debris_and_earth_can_be_put_on_a_board_that_is_built()
    {
        using var board = new TestBoard(". .");
        var debris = Field.GetNewDebris(50, 0, 0, board[0, 0].Transform.Position);
        var earth = Field.GetNewGround(1, 0, board[1, 0].Transform.Position);
        Assert.Equal((50, ResourceManager.GetTaskSettings()!.GetIconByID(50)), (board.Chip(0, 0)!.id, debris.artRoot!.Get<SpriteView>()!.Sprite));
        Assert.Same(earth.Host, board.Chip(1, 0)!.Host);
        // The choice is random, but just one cell passes both tests: the debris at 0,0 has a chip
        // that falls, the earth at 1,0 one that does not.
        Assert.Same(board[1, 0], Field.GetRandomSlot(x => x.GetChip() != null, x => x.GetChip()!.LockGravity));
        Assert.Empty(board.Errors);
    }

    /// <summary>
    /// The first message reaches priorities 1 and 2, and the second listener stops it before 3.
    /// With that listener removed, the next message reaches 1 and 3, which gives 1, 2, 1, 3
    /// whatever the order of adding.
    /// </summary>
    [Fact]
    public void A_cells_listeners_hear_by_priority_until_one_stops_the_message()
    {
        using var board = new TestBoard("r");
        var (cell, heard) = (board[0, 0], new List<int>());
        Listener[] listeners = [Add(3), Add(1), Add(2, stops: true)];
        cell.DispatchListeners(Slot.ListenerType.MatchIn, nameof(Listener.Hear));
        cell.RemoveListener(Slot.ListenerType.MatchIn, listeners[2]);
        cell.DispatchListeners(Slot.ListenerType.MatchIn, nameof(Listener.Hear));
        Assert.Equal([1, 2, 1, 3], heard);

        Listener Add(int priority, bool stops = false)
        {
            var listener = new SceneObject("listener").Add<Listener>();
            listener.Begin(priority, stops, heard);
            cell.AddListener(Slot.ListenerType.MatchIn, listener);
            return listener;
        }
    }

    [Fact]
    public void A_cell_finds_its_neighbours_again_when_it_is_linked_anew()
    {
        using var board = new TestBoard("""
            r g b
            y p o
            """);
        var cell = board[1, 0];
        // Cutting one link leaves the other neighbour alone, and ReInitialize finds the lost one
        // again from the cell's place on the board.
        cell.SetNearSlot(Side.TopLeft, null);
        Assert.Equal((null, board[2, 1]), (cell.topLeftSlot, cell.topRightSlot));
        cell.ReInitialize();
        Assert.Same(board[0, 1], cell.topLeftSlot);

        // Clearing a cell in the table sets its chip to 0 and leaves the neighbour's at 2.
        Field.field.ClearField(1, 1);
        Assert.Equal((0, 2), (Field.field.chips[1, 1], Field.field.chips[2, 1]));
        Field.RemoveFieldImmediate();
        // The variable still holds its object, but a destroyed object compares equal to null. Many
        // checks in these tests rely on this.
        Assert.True(cell == null);
    }

    [Fact]
    public void Every_piece_of_the_index_has_a_template()
    {
        using var app = App.Headless();
        var index = ResourceManager.GetResource<ChipIndexDataBase>("Match3/ChipIndexDataBase")!;
        Assert.All(index.ChipsListWithLevelIn, piece =>
        {
            var name = index.GetBlueprintByCid(piece.cId);
            // The name is passed as the message, so a failure tells which piece lacks its
            // template.
            Assert.True(Templates.Get(name) != null, name);
            Assert.Equal((piece.levelIn, piece.levelIn), (index.GetLevelInByCid(piece.cId), index.GetLevelInByBlueprintName(name)));
        });
    }

    [Fact]
    public void A_dragon_rocket_that_has_arrived_can_be_shown_again()
    {
        using var board = new TestBoard("r");
        var fly = ContentAssistant.main.GetItem<DragonRocketFly>("DragonRocketFly");
        var body = fly.Host.Find<SpriteView>()!;
        // The flight switches the body off at its end, so Show is needed before the rocket can be
        // seen again.
        board.Play(fly.FlyTo(new Vector3(3, 3, 0), Vector3.One, 1) + 0.1f);
        Assert.False(body.Enabled);
        fly.Show();
        Assert.True(body.Enabled);
        // Swapping the two vectors turns the sign around.
        Assert.Equal((1, -1), (DragonRocketFly.Sign(Vector3.UnitY, Vector3.UnitZ), DragonRocketFly.Sign(Vector3.UnitZ, Vector3.UnitY)));
    }

    sealed class Listener : ChipBehaviour
    {
        List<int> heard = [];

        /// <summary>
        /// The listeners of a test share one list, so it records the order between them and not
        /// just within one.
        /// </summary>
        public void Begin(int priority, bool stops, List<int> log) => (Priority, StopDispatch, heard) = (priority, stops, log);

        /// <summary>
        /// DispatchListeners calls this by its name, so nothing refers to it directly except
        /// nameof.
        /// </summary>
        public void Hear() => heard.Add(Priority);

        public override Chip? GetChip() => null;
    }
}
