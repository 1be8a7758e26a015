/*
 * Plays small boards drawn as text through the engine and checks chances, weights, waiting times
 * and stored ids, which the drawing does not show. A board test shapes the level through the
 * change callback or the progress through Player, starts the board, and reads the static
 * TestBoard.Field and TestBoard.Session. The tests of drop rates call Share, which estimates a
 * chance by drawing from ChipSet again and again. Board, session and chip set are reached through
 * static members, so each test disposes its board or app when it ends.
 */
using System.Linq;
using Match3Engine;
using Match3Level;
using Xunit;

namespace Brisvale.Game.Tests;

/// <summary>What makes a level easier or harder without being seen on its board.</summary>
public sealed class BalanceTests
{
    /// <summary>
    /// The energy awaited is 0 at level 3, 2 for one bomb at level 4, and 2 + 3 = 5 for two, since
    /// the second brings 2 * 1.5.
    /// </summary>
    [Theory]
    [InlineData(3, 1, 0)]
    [InlineData(4, 1, 2)]
    [InlineData(4, 2, 2 + 3)]
    public void Bombs_fill_the_bottle_from_level_four_on_and_a_chain_brings_half_as_much_again(int playerLevel, int bombs, float energy)
    {
        using var board = new TestBoard("r g . . . b y", change: Endless);
        Player(board, playerLevel);
        board.Start();
        var lit = Enumerable.Range(0, bombs).Select(i => TestBoard.Field.AddPowerup(6 * i, 0, 0, 0, 0)).ToList();
        board.Settle();
        board.NextStep();
        // The bombs at columns 0 and 6 go off with no step between them, which is how the second
        // comes to belong to a chain.
        foreach (var bomb in lit) bomb.DestroyChip();
        board.Settle();
        Assert.Equal(energy, TestBoard.Session.Host.Get<EnergyBottle>()!.Liquid, 0.01f);
    }

    /// <summary>
    /// At 0 the colours 0 and 1 come equally often, at 60 one comes about six times as often as the
    /// other. The bounds leave room for chance: a ratio of 6 passes from 4.8 to 7.5.
    /// </summary>
    [Theory]
    [InlineData(0, 1)]
    [InlineData(60, 6)]
    public void The_harder_it_shall_be_the_more_every_other_colour_is_favoured(int p, float ratio)
    {
        using var board = new TestBoard("r", colors: 4, change: level =>
        {
            Endless(level);
            level.tRatio.AddRange(Enumerable.Range(0, 4).Select(color => new TileRatios { number = color }));
        });
        Player(board, 11).GetProgress().CurrentP = p;
        TestBoard.Field.Host.Add<DodController>();
        board.Start().MovesCount = 10;
        Assert.InRange(Share(0) / Share(1), ratio * 0.8f, ratio * 1.25f);
        // The favour follows the move count: colour 0 has it at 10 moves and colour 1 at 11, so
        // the quotient is turned over.
        SessionAssistant.MovesCount++;
        Assert.InRange(Share(1) / Share(0), ratio * 0.8f, ratio * 1.25f);
    }

    [Fact]
    public void In_a_timed_level_the_favoured_colours_change_with_each_move_too()
    {
        using var board = new TestBoard("r", colors: 4, change: level =>
        {
            Endless(level);
            level.tRatio.AddRange(Enumerable.Range(0, 4).Select(color => new TileRatios { number = color }));
        });
        Player(board, 11).GetProgress().CurrentP = 60;
        TestBoard.Field.Host.Add<DodController>();
        LevelLoadController.LoadLevel(board.Level, new LevelBalance { time = 60 });
        TestBoard.Session.enableThreeSteppers();

        // Which colour is rare at first is left open, as only the change after one move matters
        // here.
        var isRare = Share(0) < Share(1);
        SessionAssistant.MovesCount--;

        Assert.NotEqual(isRare, Share(0) < Share(1));
    }

    /// <summary>
    /// Swapping b with the r to its right makes r r r, and no other swap lines up three. The rocket
    /// takes the cell of that r, so the second start finds no move and has to shuffle.
    /// </summary>
    [Fact]
    public void A_second_try_whose_booster_covers_the_only_move_is_shuffled()
    {
        using var board = new TestBoard("r r b r g y", change: Endless);
        board.Start();
        LevelLoadController.LoadLevel(board.Level, new LevelBalance { steps = 10 });
        board.Play(3);
        var slot = TestBoard.Field.GetSlot(3, 0)!;
        slot.GetChip()!.HideChip();
        TestBoard.Field.GetNewSwapRocket(3, 0, slot.Transform.Position);

        TestBoard.Session.enableThreeSteppers();
        board.Play(3);

        Assert.Equal(1, TestBoard.Session.Shuffles);
    }

    [Fact]
    public void Written_drop_rates_hold_round_by_round()
    {
        using var board = new TestBoard("r", change: Endless);
        var rates = TestBoard.Field.Host.Add<DodController>();
        board.Start().MovesCount = 1;
        LevelLoadController.SetDropRates(XmlRecords.Read<DropRateBalanceGroup>(new System.IO.MemoryStream("""
            <root><rndGroupsData>
              <rndGroups round="0"><drops><dr clr="4" rt="1" /></drops></rndGroups>
              <rndGroups round="1"><drops><dr clr="2" rt="1" /></drops></rndGroups>
            </rndGroupsData></root>
            """u8.ToArray())));
        // Each round lists a single colour, so its share is exactly 1 and needs no tolerance. With
        // MovesCount at 1 the drops of round 1 apply, at 3 those of round 0.
        rates.DroplistSwitcher(DodController.DodType.DefaultFromdrbXML, []);
        Assert.Equal(1, Share(2));
        SessionAssistant.MovesCount = 3;
        Assert.Equal(1, Share(4));
    }

    /// <summary>
    /// With 100 for each of two colours and 50 for the extra kind, the first chooser divides by the
    /// sum of 250. The second reads 50 as a percentage and splits the other half evenly, which
    /// gives 0.25 for each colour.
    /// </summary>
    [Theory]
    [InlineData(typeof(WeightChipset), 50 / 250f, 100 / 250f)]
    [InlineData(typeof(WeightCustomChipset), 0.5f, 0.25f)]
    [InlineData(typeof(CountWeightChipset), 0.25f, 0)]
    public void Each_chooser_weighs_extra_kinds_and_colours_in_its_way(Type kind, float nuts, float reds)
    {
        using var board = new TestBoard("r r", colors: 0);
        ChipSet.Clear((IChipset)Activator.CreateInstance(kind)!);
        ChipSet.AddChip(0, 100);
        ChipSet.AddChip(1, 100);
        ChipSet.AddExtraChip(6, 50);
        board.Build();
        // With 4000 draws the standard error is below 0.008, so 0.04 is about five times that.
        Assert.Equal(nuts, Share(6), 0.04f);
        Assert.Equal(reds, Share(0), 0.04f);
    }

    [Fact]
    public void The_default_weights_keep_their_order_and_are_handed_out_as_copies()
    {
        using var board = new TestBoard("r");
        var weights = LevelDefaultChipset.Instance;
        foreach (var (num, weight) in new[] { (3, 10), (1, 20), (2, 30), (3, 40) }) weights.AddChip(num, weight);
        weights.AddExtraChip(6, 5);
        weights.RemoveChip(1);
        weights.GetChipsets().Clear();
        // Adding 3 again replaces its weight but keeps its place before 2. Clearing the list that
        // was handed out leaves the weights alone, because it is a copy.
        Assert.Equal([new(3, 40), new(2, 30)], weights.GetChipsets());
        Assert.Equal([new(6, 5)], weights.GetExtraChipsets());
        Assert.True(LevelDefaultChipset.Instance.HasChip(6));
        LevelDefaultChipset.Clear();
        Assert.False(LevelDefaultChipset.Instance.HasChip(6));
    }

    [Fact]
    public void A_hint_comes_after_five_seconds_of_rest()
    {
        using var board = new TestBoard("r r g r", change: Endless);
        board.Start();
        board.Play(4.5f);
        Assert.False(IsHinted());
        board.Play(1.2f);
        Assert.True(IsHinted());

        // The r at column 3 completes r r r by moving left, so the hint shows as that animation on
        // it.
        bool IsHinted() => board.Chip(3, 0)!.animController!.IsPlaying("ChipWantLeft");
    }

    /// <summary>
    /// No colour occurs more than twice, so no swap can line up three and a reshuffle falls due.
    /// 3.8 seconds pass before the first check, but 2 of them in the pause, which do not count.
    /// </summary>
    [Fact]
    public void A_pause_while_the_reshuffle_waits_only_puts_it_off()
    {
        using var board = new TestBoard("r g b \n g b r \n y p o", change: Endless);
        board.Start();
        board.Play(1.8f);
        using (TestBoard.Session.PauseSession(TestBoard.Field)) board.Play(2);
        Assert.Equal(0, TestBoard.Session.Shuffles);
        board.Play(3);
        Assert.Equal(1, TestBoard.Session.Shuffles);
    }

    [Fact]
    public void A_level_keeps_its_id_until_that_is_cleared()
    {
        using var app = App.Headless();
        var id = Match3Internal.GetInternalId(Match3Type.Default, "", 12);
        // The first call stores the id in Prefs and the second returns the stored one, so both
        // must equal it.
        Assert.Equal((id, id), (Prefs.Text("match3.Default..12"), Match3Internal.GetInternalId(Match3Type.Default, "", 12)));
        Match3Internal.ClearId(Match3Type.Default, "", 12);
        Assert.NotEqual(id, Match3Internal.GetInternalId(Match3Type.Default, "", 12));
    }

    static float Share(int id) => Enumerable.Range(0, 4000).Count(_ => ChipSet.GetRandomChipId() == id) / 4000f;

    static void Endless(FieldData level) => level.goal1 = new Goal1 { colorId = 18, count = 1 };

    /// <summary>
    /// Lets one step pass before it touches the progress, and sets the current and the highest
    /// level alike. The tests call it before they start the board, and can set more on the
    /// controller it returns.
    /// </summary>
    static GameController Player(TestBoard board, int level)
    {
        var game = GameController.CreateInstance(dontDestroyOnLoad: true);
        board.Step();
        game.GetProgress().Match3Level = game.GetProgress().MaxMatch3Level = level;
        return game;
    }
}
