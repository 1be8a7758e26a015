/*
 * Plays the tutorials of the match-3 levels through a Pupil, which waits for a step to ask for
 * input and then gives it. ReadAll collects the lessons and demos from the settings once, and the
 * theories draw their cases from that list: Lessons yields each entry, Kinds the first entry for
 * each class of step. Most tests alternate Pupil.Next and Pupil.FinishStep, or use Reach to stop
 * at one kind of step, then check the board, the saved keys and the windows. Session, board and
 * windows are static, so each test holds one Pupil and disposes it at its end.
 */
using System.Linq;
using Match3Engine;
using Match3Engine.FUE;
using Xunit;
using Lesson = Match3Engine.FUEController;

namespace Brisvale.Game.Tests;

public sealed class LessonTests
{
    /// <summary>The lessons of the main levels, with the kinds of their steps.</summary>
    static readonly List<(TutorialMode Mode, int Level, string Key, Type[] Steps)> All = ReadAll();

    /// <summary>
    /// From narrow to wide, with width to height running from about 0.64 to 2.33.
    /// </summary>
    static readonly Vector2[] Shapes = [new(1024, 768), new(1280, 720), new(1680, 720), new(900, 1400)];

    /// <summary>
    /// The steps are left out of the data; a test that needs them finds the entry in All by mode
    /// and level.
    /// </summary>
    public static TheoryData<TutorialMode, int, string> Lessons => [.. All.Select(x => (x.Mode, x.Level, x.Key))];

    /// <summary>For each kind of step, the first lesson that has it.</summary>
    public static TheoryData<string, TutorialMode, int> Kinds =>
        [.. All.SelectMany(x => x.Steps.Select(step => (step.Name, x.Mode, x.Level))).DistinctBy(x => x.Name)];

    /// <summary>
    /// Compares the concrete subclasses of FUEAction with the classes used in the settings. A new
    /// kind without a lesson or demo would be missing from Kinds, and so from the theories built on
    /// it, without any other sign.
    /// </summary>
    [Fact]
    public void Every_kind_of_step_has_a_lesson_or_a_demo() =>
        Assert.Empty(typeof(FUEAction).Assembly.GetTypes().Where(x => x.IsSubclassOf(typeof(FUEAction)) && !x.IsAbstract).Except(All.SelectMany(x => x.Steps)));

    [Theory, MemberData(nameof(Lessons))]
    public void A_lesson_is_played_to_its_end_with_the_pointer_and_its_text_covers_nothing_that_it_speaks_of(TutorialMode mode, int level, string key)
    {
        using var pupil = new Pupil(level, mode);
        var asked = 0;
        for (; pupil.Next() is not null; asked++)
        {
            // The hole shrinks to its place.
            pupil.Stage.Play(1.1f);
            // Both are laid out again for each window shape, so their areas are read inside the
            // loop and not kept.
            var (text, hole) = (Pupil.Window.textPanel, Pupil.Window.mask.innerImage);
            foreach (var shape in Shapes)
            {
                pupil.Stage.Window = shape;
                pupil.Stage.Play(0.1f);
                // An overlap counts only while both are showing; a hidden text or a disabled hole
                // can't cover anything.
                Assert.False(text.Host.ActiveInScene && hole.Enabled && text.Area().Meets(hole.UiRect.Area()), $"step {asked + 1}, {shape}");
                AssertArrowIsAtTheHole(hole.UiRect.Area(), $"step {asked + 1}, {shape}");
                if (text.Host.ActiveInScene) AssertOneOfEachIsSeen(text.Area(), $"step {asked + 1}, {shape}");
            }

            // The window keeps the last shape of the loop, so the step is carried out at 900 by
            // 1400.
            pupil.FinishStep();
        }

        // Lock steps wait for no input, so Next passes over them: a lesson of three steps with one
        // lock must have asked twice.
        Assert.Equal(All.Find(x => x.Mode == mode && x.Level == level).Steps.Count(x => !x.IsAssignableTo(typeof(FUELockAction))), asked);
        Assert.Equal([key], Pupil.Completed);
        pupil.AssertFree();
    }

    [Theory]
    [InlineData(12)]
    [InlineData(24)]
    [InlineData(97)]
    [InlineData(118)]
    public void A_lesson_about_baskets_shows_one(int level)
    {
        // The level may belong to a lesson or to a demo, so its mode is looked up.
        using var pupil = new Pupil(level, All.Find(x => x.Level == level).Mode);
        pupil.Next();
        pupil.Stage.Play(1.1f);
        var hole = Pupil.Window.mask.innerImage.UiRect.Area();
        // The basket's position is on the board and the hole's is on the canvas, so FromBoard
        // converts before the two are compared.
        Assert.Contains(FieldAssistant.main.allSlots, x => x.GetCollector() is { } basket && hole.Contains(LevelWindows.FromBoard(basket.Transform.Position).AsVector2()));
    }

    /// <summary>Whatever kind of thing the text speaks of, one of them isn't below it.</summary>
    static void AssertOneOfEachIsSeen(Rect text, string moment)
    {
        // Slots are grouped by the class of their block, and one uncovered slot is enough for each
        // group. A board without blocks passes.
        foreach (var kind in FieldAssistant.main.allSlots.Where(x => x.GetBlock() is not null).GroupBy(x => x.GetBlock()!.GetType()))
            Assert.True(kind.Any(x => !text.Contains(LevelWindows.FromBoard(x.Transform.Position).AsVector2())), $"{moment}: no {kind.Key.Name} is seen");
    }

    /// <summary>Farther away it would point at something else.</summary>
    static void AssertArrowIsAtTheHole(Rect hole, string moment)
    {
        if (Pupil.Step is not FUEShowUIAction || Pupil.Window.root.Find<AdditionalShowItem>() is not { } arrow) return;
        // Walks from the hole's centre (0) to the arrow (1) and slightly past it. The rim must lie
        // between 0.98 and 1.02 of the way: where it is 100 from the centre, the arrow may be from
        // about 98 to 102 away.
        bool IsInside(float share) => hole.Contains(Vector2.Lerp(hole.Center, arrow.Transform.Position.AsVector2(), share));
        Assert.True(IsInside(0.98f) && !IsInside(1.02f), moment);
    }

    [Theory]
    [InlineData("autumn", 3, "pebbles")]
    [InlineData("winter", 2, "snowflakes")]
    [InlineData("winter", 4, "ice_chestnuts")]
    public void A_seasons_lesson_goes_by_the_level_of_that_season(string season, int level, string key)
    {
        using var pupil = new Pupil(16);
        pupil.GoTo(season, level);
        Assert.NotNull(pupil.Next());
        pupil.FinishStep();
        Assert.Equal([key], Pupil.Completed);
        pupil.AssertFree();
    }

    [Theory, MemberData(nameof(Kinds))]
    public void Every_kind_of_step_can_be_skipped(string kind, TutorialMode mode, int level)
    {
        using var pupil = new Pupil(level, mode);
        Reach(pupil, kind);
        // Read before the skip, because the current step is gone afterwards.
        var isRefill = Pupil.Step is FUERefillMovesAction;
        // A step that shows no window has no skip button to click, so the lesson is stopped
        // through the session.
        if (Pupil.Window.IsWindowVisible()) pupil.Skip();
        else SessionAssistant.main.StopFUE();

        Assert.Single(Pupil.Completed);
        // After a skipped refill the player is still out of moves, and AssertFree would wait in
        // vain for a free board. What must hold is that the offer costs nothing.
        if (isRefill) Assert.Equal("Free", Price());
        else pupil.AssertFree();
    }

    [Theory, MemberData(nameof(Kinds))]
    public void A_level_that_ends_during_a_step_leaves_nothing_behind(string kind, TutorialMode mode, int level)
    {
        // The three ways take turns.
        using var pupil = new Pupil(level, mode);
        Reach(pupil, kind);
        // The length of the class name picks the way, so a kind gets the same one on each run:
        // FUEUseEnergyAction has 18 letters and wins, FUELockAction has 13 and leaves,
        // FUERefillMovesAction has 20 and has its scene unloaded. Renaming a class can change its
        // way.
        switch (kind.Length % 3)
        {
            case 0: SessionAssistant.logic!.ForceWin(); break;
            case 1: LevelTry.Current!.End(LevelOutcome.Left); break;
            default: Scenes.Unload(SceneLoader.Level); break;
        }

        pupil.Stage.Play(0.1f);
        // No level is left that could be free, so only the traces are checked. A lesson that was
        // broken off must not be saved as completed.
        pupil.AssertNoMarks();
        Assert.Empty(Pupil.Completed);
    }

    [Theory]
    [InlineData(1024, 768)]
    [InlineData(1280, 720)]
    [InlineData(2520, 1080)]
    public void Only_the_swap_in_the_hole_works_also_after_a_resize(int width, int height)
    {
        using var pupil = new Pupil(1);
        pupil.Next();
        pupil.Stage.Window = new Vector2(width, height);
        pupil.Stage.Play(1.2f);
        // The chips are compared in slot order, so an equal list later means that nothing was
        // swapped or replaced.
        var (moves, board) = (SessionAssistant.MovesCount, Chips());

        // The hole opens six cells, columns 2 to 4 in rows 2 and 3; the veil must catch the
        // pointer over the others.
        foreach (var slot in FieldAssistant.main.allSlots)
            Assert.Equal(slot.x is >= 2 and <= 4 && slot.y is 2 or 3, !IsVeiled(Pupil.Cell(slot.x, slot.y)));
        // The vertical move from (4, 2) is the one the lesson asks for and is left out. The rest
        // are listed before the first drag, and none may change the board.
        foreach (var move in SessionAssistant.main.FindMoves().ToList().Where(x => (x.fromX, x.fromY, x.toX) != (4, 2, 4)))
            pupil.Drag(Pupil.Cell(move.fromX, move.fromY), Pupil.Cell(move.toX, move.toY));
        // This drag starts in an open cell and ends in a veiled one, which the list of possible
        // moves needn't contain.
        pupil.Drag(Pupil.Cell(4, 3), Pupil.Cell(5, 3));
        pupil.Stage.Press(Key.Escape);
        pupil.Stage.Play(1);
        Assert.Equal(board, Chips());
        Assert.Equal(moves, SessionAssistant.MovesCount);

        // The same swap taken from its other end counts too, and costs one move.
        pupil.Drag(Pupil.Cell(4, 3), Pupil.Cell(4, 2));
        Assert.Equal(moves - 1, SessionAssistant.MovesCount);
    }

    [Fact]
    public void Escape_puts_the_hammer_back_while_a_lesson_waits_unseen()
    {
        using var pupil = new Pupil(9);
        // The Pupil may be ready as soon as a lesson is in progress, which is earlier than the
        // hammer can be used.
        pupil.Until(() => SessionAssistant.main.enableUserMoveRound && !ControlAssistant.IsLocked, "the player can't move");
        SessionAssistant.logic!.ProcessFirstMove();
        LevelStage.Hud.hammerButton.OnButtonClickAction();
        // Secures the starting point: the hammer is out and the lesson is still pending, or Escape
        // would prove nothing.
        Assert.True(LevelStage.Hud.hammerButton.IsOut && Match3Engine.FUEController.fueInProgress != null);
        pupil.Stage.Press(Key.Escape);
        pupil.Stage.Play(2);
        // One Escape may do one thing only, so the quit window must not have opened as well.
        Assert.False(LevelStage.Hud.hammerButton.IsOut || LevelStage.IsOpen(UIConstants.WINDOW_QUIT_MATCH3));
    }

    [Fact]
    public void Escape_goes_on_where_a_step_only_explains()
    {
        using var pupil = new Pupil(1);
        // The first step asks for a swap and is done properly; the ones after it must give way to
        // Escape alone.
        pupil.Next();
        pupil.FinishStep();
        while (pupil.Next() is not null)
        {
            var step = Pupil.Step;
            pupil.Stage.Press(Key.Escape);
            pupil.Until(() => Pupil.Step != step, $"{step!.GetType().Name} stays", seconds: 2);
        }

        pupil.AssertFree();
    }

    [Theory]
    [InlineData(4)]
    [InlineData(5)]
    [InlineData(6)]
    public void The_first_rainbow_is_spent_on_a_fruit_that_the_level_asks_for(int seed)
    {
        using var pupil = new Pupil(4, seed: seed);
        Reach(pupil, nameof(FUEUseEnergyAction));
        // The expected gesture holds only positions, so its target is traced back to the slot
        // whose cell is nearest.
        var partner = FieldAssistant.main.allSlots.MinBy(x => Vector2.Distance(Pupil.Cell(x.x, x.y), Tutorials.Expected!.Value.To))!;
        Assert.True(SessionAssistant.logic!.CollectionItem(partner.GetChip()!.id));
    }

    [Fact]
    public void A_lesson_that_is_done_stays_away_and_one_that_was_left_comes_again()
    {
        using var pupil = new Pupil(5);
        pupil.Next();
        // The lesson is left in the middle of a step here, so it must return. After the skip it
        // counts as done and must not.
        Restart();
        Assert.NotNull(pupil.Next());
        pupil.Skip();
        Restart();
        Assert.Null(Lesson.fueInProgress);
        pupil.AssertFree();

        // Loads the level again within the same stage, so the saved list of completed lessons
        // carries over.
        void Restart()
        {
            LevelLoadController.LoadCurrLevel();
            LevelStage.Hud.FUEHowToPlayPhase();
        }
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void Only_the_continuation_of_the_lesson_is_free(bool takesIt)
    {
        using var pupil = new Pupil(9);
        var game = pupil.Stage.Game!;
        // More than the usual price of 150, so a wrongly charged continuation would show in the
        // balance instead of failing for lack of coins.
        game.AddCurrency(1000, SoftCurrencyType.Coins, ignoreSave: true);
        var coins = game.GetShownCurrency(SoftCurrencyType.Coins);
        pupil.Next();
        Assert.Equal("Free", Price());

        if (takesIt) pupil.FinishStep();
        else LevelTry.Current!.End(LevelOutcome.Lost);

        // Taking the offer brings five moves; losing leaves none. The coins stay the same either
        // way.
        Assert.Equal(takesIt ? 5 : 0, SessionAssistant.MovesCount);
        Assert.Equal(coins, game.GetShownCurrency(SoftCurrencyType.Coins));
        // The next offer has its price again.
        var offer = (UIOutOfMovesWindow)UIMainController.Instance.GetWindow(UIConstants.WINDOW_OUT_OF_MOVES)!;
        // The same window object is used again, so the free price must not cling to it when it is
        // filled for an ordinary failure.
        offer.HideWindowImmediately();
        offer.SetData([], failNumber: 1);
        Assert.Equal("150", Price());
    }

    [Fact]
    public void The_hammers_lesson_gives_one_to_a_player_without()
    {
        using var pupil = new Pupil(6);
        var game = pupil.Stage.Game!;
        // Adding the negative count empties the stock, including the hammers that Pupil hands out.
        // The level is then loaded again so that its lesson starts with none.
        game.AddBooster(BoosterType.Hammer, -game.GetBoosterCount(BoosterType.Hammer));
        LevelLoadController.LoadCurrLevel();
        LevelStage.Hud.FUEHowToPlayPhase();
        var moves = SessionAssistant.MovesCount;
        while (pupil.Next() is not null) pupil.FinishStep();

        Assert.Null(FieldAssistant.main.GetSlot(0, 0)!.GetBlock());
        // The hammer given was used up by the lesson, and its blow cost no move.
        Assert.Equal((0, moves), (game.GetBoosterCount(BoosterType.Hammer), SessionAssistant.MovesCount));
    }

    static string Price() => ((UIOutOfMovesWindow)UIMainController.Instance.GetWindow(UIConstants.WINDOW_OUT_OF_MOVES)!).CoinsCount.text.Text;

    static List<Chip?> Chips() => FieldAssistant.main.allSlots.ConvertAll(x => x.GetChip());

    /// <summary>
    /// Asks for everything the pointer would hit at the point; the veil is the picture around the
    /// hole.
    /// </summary>
    static bool IsVeiled(Vector2 point)
    {
        var hits = new List<Graphic>();
        Ui.HitsAt(point, hits);
        return hits.Contains(Pupil.Window.mask.outImage);
    }

    /// <summary>
    /// Plays the lesson up to a step of the given kind and leaves that step unfinished. A lock step
    /// never shows up as a result of Next, so it has to be noticed before Next runs on past it. A
    /// lesson that ends first fails the assertion.
    /// </summary>
    static void Reach(Pupil pupil, string kind)
    {
        while (true)
        {
            if (Pupil.Step?.GetType().Name == kind && Pupil.Step is FUELockAction) return;
            Assert.NotNull(pupil.Next());
            if (Pupil.Step!.GetType().Name == kind) return;
            pupil.FinishStep();
        }
    }

    /// <summary>
    /// Gives one entry for each variant of the default match type, so an item with several variants
    /// repeats its key. The list and its arrays are filled before the app is disposed, and hold
    /// only plain values and types.
    /// </summary>
    static List<(TutorialMode, int, string, Type[])> ReadAll()
    {
        using var app = App.Headless();
        return
        [
            .. from mode in new[] { TutorialMode.On, TutorialMode.Demos }
               from item in Assets.Load<FUESettings>("SettingsBundles/" + (mode == TutorialMode.On ? FUESettings.Lessons : FUESettings.Demos))!.settings
               from variant in item.steps
               where variant.condition.match3Type == Match3Type.Default
               select (mode, variant.condition.match3Level, item.key, variant.mechanic!.actions.Select(x => x.GetType()).ToArray()),
        ];
    }
}
