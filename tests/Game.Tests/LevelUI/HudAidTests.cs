/*
 * Tries parts of the HUD on their own: the shuffle banner, words for bombs, goal slots, the energy
 * bottle, soot, payments and a tile's gradient. Some tests need a whole LevelStage, others only a
 * small board, a window stage or a bare app. They call the widget directly, let a measured time
 * pass and compare what is shown, so many of the numbers depend on how long an animation runs.
 */
using Match3Engine;
using Xunit;

namespace Brisvale.Game.Tests;

/// <summary>What the HUD and its widgets offer beyond what a level asks of them.</summary>
public sealed class HudAidTests
{
    [Fact]
    public void The_huds_own_shuffle_banner_is_there_once_and_goes_when_it_has_spun_out()
    {
        using var stage = new LevelStage();
        var popups = LevelStage.Hud.popups;
        HUDController.ShowShufflePopup();
        // The second call while the first banner is up must not add another.
        HUDController.ShowShufflePopup();
        stage.Play(1);
        HUDController.HideShufflePopup();
        // Hiding lets the banner finish its spin: after 0.3 seconds it is still there, after 0.8
        // it has gone.
        stage.Play(0.3f);
        Assert.Equal(1, popups.ChildCount);
        stage.Play(0.5f);
        Assert.Equal(0, popups.ChildCount);
    }

    [Fact]
    public void Bombs_that_go_off_when_the_hud_has_gone_bring_no_words()
    {
        using var stage = new LevelStage();
        using var log = new LogWatch();
        LevelStage.Hud.popups.Host.SetActive(false);
        HUDController.ShowExplosionChainPopup(Vector3.Zero, 3);
        // With its parent inactive the call does nothing, and it leaves no line in the log either.
        Assert.Equal((0, 0), (LevelStage.Hud.popups.ChildCount, log.Lines.Count));
    }

    [Fact]
    public void A_goals_slot_shows_its_numbers_again()
    {
        using var stage = new LevelStage();
        var logic = (CollectLevelLogic)SessionAssistant.logic!;
        var goal = logic.GetMainTaskList()[0];
        var slot = LevelStage.Hud.ProgressPanel.GetSlot(goal.TargetId)!;
        slot.SetProgress(4, 10);
        Assert.Equal("4/10", slot.Counter.Text);
        // The slot remembers 4 of 10 and now shows what is left, 10 - 4 = 6.
        slot.RefreshData();
        Assert.Equal("6", slot.Counter.Text);
        slot.SetData(3);
        slot.RefreshData();
        Assert.Equal("3", slot.Counter.Text);
        // Takes the numbers from the goal itself and so replaces what was set by hand.
        logic.UpdateCollectingDataInHUD();
        Assert.Equal($"{goal.Need}", slot.Counter.Text);
    }

    [Fact]
    public void The_bottle_tells_how_it_fills_and_that_it_stays_full_when_it_has_shrunk()
    {
        using var board = new TestBoard("r");
        var bottle = new SceneObject("bottle").Add<EnergyBottle>();
        var heard = new List<string>();
        bottle.OnBottleFillingStart += _ => heard.Add("start");
        bottle.OnBottleFillingFinish += _ => heard.Add("finish");
        bottle.OnBottleFill += _ => heard.Add("full");
        bottle.OnBottleUnfill += _ => heard.Add("still full");
        bottle.SetMaxLiquid(10);
        // More than fits, yet "full" is heard once.
        bottle.AddLiquid(17);
        board.Play(2);
        bottle.SetMaxLiquid(5);
        // By now the bottle holds only 5. The reset ends with OnBottleUnfill, which here says that
        // it is still full, and neither a new filling nor a second "full" is heard.
        bottle.ResetBottle();
        board.Play(2);
        Assert.Equal(["start", "finish", "full", "still full"], heard);
    }

    [Theory]
    [InlineData(0.1f, 4)]
    [InlineData(0.8f, 4)]
    [InlineData(0.8f, 12)]
    public void Energy_that_comes_while_the_bottle_empties_is_shown_without_waiting_for_more(float secondsLater, float energy)
    {
        using var board = new TestBoard("r");
        var bottle = new SceneObject("bottle").Add<EnergyBottle>();
        var charges = 0;
        bottle.OnBottleFill += _ => charges++;
        bottle.SetMaxLiquid(10);
        bottle.AddLiquid(10);
        board.Play(2);
        bottle.ResetBottle();
        // The emptying takes time, and energy is added both soon after its start and later. In
        // either case it must show without another call.
        board.Play(secondsLater);
        bottle.AddLiquid(energy);
        board.Play(2);
        // 4 is kept as it is with the one charge from before. 12 is cut to 10 and fills the bottle
        // a second time.
        Assert.Equal((Math.Min(energy, 10), energy > 10 ? 2 : 1), (bottle.Liquid, charges));
    }

    [Theory]
    [InlineData(0)]
    [InlineData(3)]
    public void A_bomb_can_leave_soot_that_goes_by_itself(int radius)
    {
        using var stage = new LevelStage();
        App.Current.Watched = true;
        FieldAssistant.main.GetNewBombByRadius(Vector3.Zero, radius).Host.Get<Bomb>()!.DoBlotEffect();
        stage.Play(0.2f);
        var soot = App.Find<Match3Engine.ObjectPool.AutoPushParticleEffect>()!;
        // The radius picks the effect by its name, and a single particle is expected after 0.2
        // seconds.
        Assert.Equal(($"Bomb_R{radius}_Blot", 1), (soot.Name, soot.particles!.Count));
        stage.Play(1.5f);
        // The effect is switched off and not destroyed, so its host can still be asked.
        Assert.False(soot.Host.Active);
    }

    [Fact]
    public void A_payment_by_chance_stays_within_its_bounds()
    {
        using var app = App.Headless();
        var paid = new HashSet<int>();
        for (var i = 0; i < 200; i++) paid.Add(LevelLogic.GetCoinsCount(movesCount: 7, powerupCount: 3) * LevelLogic.GetStarsCount());
        // All nine values from 12 to 20 must turn up in 200 draws, and no others.
        Assert.True(paid.SetEquals([12, 13, 14, 15, 16, 17, 18, 19, 20]));
    }

    [Fact]
    public void A_tile_appears_from_the_top_and_then_from_the_bottom()
    {
        using var stage = new WindowStage();
        // The template has to be known before Make can build the tile from it.
        Templates.Add("""<Ui name="Tile" size="10 10"><Picture /><Match3Engine.Gradient /><ToolTilePanel icon="icons/coin" alphaSpeed="5" /></Ui>""");
        var tile = Templates.Make("Tile", stage.Root.windowsRoot).Get<Match3Engine.Gradient>()!;
        stage.Play(1);
        // After one second the top is fully there while the bottom has only a little. After two
        // the bottom is at 0 and the top below one half, so the two ends change at different
        // times.
        Assert.Equal(1, tile.topColor.A);
        Assert.InRange(tile.bottomColor.A, 0.1f, 0.3f);
        stage.Play(1);
        Assert.True(tile.topColor.A < 0.5f && tile.bottomColor.A == 0);
    }
}
