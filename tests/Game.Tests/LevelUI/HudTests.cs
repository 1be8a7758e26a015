/*
 * Plays with the HUD of a running level: where its panels stand, how the board is locked and
 * freed, how hammers are bought and used, and how goals and time are written. Most tests open a
 * LevelStage, call Begin to get to play, then click, press keys or let time pass.
 * ControlAssistant.IsLocked is the state that many of them watch, since windows, the start of a
 * level and other callers can all hold the board.
 */
using Core.InputModule.Handlers;
using Match3Engine;
using Xunit;

namespace Brisvale.Game.Tests;

public sealed class HudTests
{
    [Fact]
    public void Panels_stand_beside_the_board_in_every_window_also_while_it_is_resized()
    {
        using var stage = new LevelStage();
        stage.Begin();
        // Panels looks up the skip button too, so it has to be shown before the first measurement.
        HUDController.ShowTapToSkipButton();
        // The widths go up and then down on the same stage, so a layout that only ever grows or
        // shrinks would be caught.
        foreach (var columns in new[] { 9, 11, 7 })
        {
            stage.SetColumns(columns);
            foreach (var (width, height) in new[] { (1024, 768), (1500, 1000), (1280, 800), (1280, 720), (1559, 720), (2560, 1080), (1280, 960), (900, 1400) })
            {
                stage.Window = new(width, height);
                // Gives the layout time to follow the new window before it is measured.
                stage.Play(0.1f);
                // The board is nine rows high and centred on the origin. Nine columns reach from
                // -4.5 to 4.5, eleven from -5.5 to 5.5, and both corners are turned into screen
                // points.
                var board = Rect.Between(FieldCamera.WorldToScreenPoint(new(-columns / 2f, -4.5f, 0)).AsVector2(), FieldCamera.WorldToScreenPoint(new(columns / 2f, 4.5f, 0)).AsVector2());
                foreach (var panel in Panels())
                {
                    var (area, what) = (panel.OnScreen(), $"{panel.Name}, {columns} columns, {width} x {height}: {panel.OnScreen()}");
                    Assert.False(area.Meets(board), $"over the board: {what}");
                    // Up to three units over the edge of the window are allowed.
                    Assert.True(area is { X: > -3, Y: > -3 } && area.XMax < width + 3 && area.YMax < height + 3, $"cut off: {what}");
                }
            }
        }
    }

    [Fact]
    public void The_next_level_keeps_nothing_that_was_hidden_or_picked_in_the_last()
    {
        using var stage = new LevelStage(level: 6);
        stage.Begin();
        var session = SessionAssistant.main;
        // Taken before anything is hidden, to compare with what the reloaded level shows.
        var icons = HUDController.GetCollectTaskImage()!;
        Assert.NotEmpty(icons);
        LevelStage.Hud.ProgressPanel.HideCollectSlots();
        session.SetDebris(1020);
        session.GetSelectedSlots(typeof(Bomb)).Add(FieldAssistant.main.allSlots[0]);
        Assert.Empty(HUDController.GetCollectTaskImage()!);
        // The picked slot is kept under its type only, so the list for lamps stays empty.
        Assert.Equal((true, 1, 0), (session.haveDebris, session.GetSelectedSlots(typeof(Bomb)).Count, session.GetSelectedSlots(typeof(Lamp)).Count));

        LevelLoadController.LoadCurrLevel();
        // One step after loading, the icons are back and both the debris mark and the picked slots
        // are gone.
        stage.Step();
        Assert.Equal(icons, HUDController.GetCollectTaskImage());
        Assert.Equal((false, 0), (session.haveDebris, session.GetSelectedSlots(typeof(Bomb)).Count));
    }

    [Fact]
    public void A_level_begins_once_and_is_locked_until_its_goals_were_shown()
    {
        using var stage = new LevelStage(level: 6);
        stage.Play(1);
        Assert.True(LevelStage.IsOpen(UIConstants.WINDOW_TASK_PANEL));
        Assert.True(ControlAssistant.IsLocked);

        // A tap and the end of its time close it only once.
        stage.Press(Key.Escape);
        stage.Press(Key.Escape);
        // Long enough for the panel's own time to run out after the key has already closed it. A
        // second closing must not upset the lock or the start.
        stage.Play(3);
        Assert.False(LevelStage.IsOpen(UIConstants.WINDOW_TASK_PANEL));
        Assert.False(ControlAssistant.IsLocked);
        Assert.True(SessionAssistant.main.enableUserMoveRound);

        // Hiding and showing the field again must not start the level anew, so the goals stay
        // closed.
        FieldCamera.HideField();
        stage.Play(2);
        FieldCamera.ShowField();
        stage.Play(1);
        Assert.False(LevelStage.IsOpen(UIConstants.WINDOW_TASK_PANEL));
    }

    /// <summary>
    /// 100 coins are too few and nothing is bought; 250 are enough for one pack of three hammers.
    /// </summary>
    [Theory]
    [InlineData(100, 0)]
    [InlineData(250, 3)]
    public void The_board_is_free_again_once_hammers_were_offered(int coins, int bought)
    {
        using var stage = new LevelStage(level: 6);
        stage.Game!.SetCurrency(coins, SoftCurrencyType.Coins);
        stage.Begin();
        stage.Click(LevelStage.Hud.hammerButton.Host);
        stage.Play(1);
        var offer = UIMainController.Instance.GetWindow<UIBuyBoosterWindow>(UIConstants.WINDOW_BUY_BOOSTER)!;
        Assert.True(offer.IsWindowCompletelyOpen());
        Assert.True(ControlAssistant.IsLocked);

        // Without the coins it stays open, under the bank.
        stage.Click(offer.CoinsCount.Host);
        // Without the coins two windows are closed, the bank and then the offer, and the board
        // must be locked before each closing. With the coins the offer closes by itself and the
        // loop does not run.
        for (var windows = bought == 0 ? 2 : 0; windows > 0; windows--)
        {
            stage.Play(1);
            Assert.True(ControlAssistant.IsLocked);
            stage.Press(Key.Escape);
        }

        stage.Play(1);
        Assert.False(offer.IsWindowVisible());
        Assert.False(ControlAssistant.IsLocked);
        Assert.Equal(bought, stage.Game.GetBoosterCount(BoosterType.Hammer));
    }

    [Fact]
    public void Hammers_can_still_be_bought_when_the_level_was_left_meanwhile()
    {
        using var stage = new LevelStage(level: 6);
        stage.Game!.SetCurrency(250, SoftCurrencyType.Coins);
        stage.Begin();
        stage.Click(LevelStage.Hud.hammerButton.Host);
        // The scene changes while the offer is open, and its window lives on.
        Scenes.Load(SceneLoader.Town);
        stage.Play(1);
        // Counted after the change of scene, so only errors from the purchase matter.
        var errors = Log.Errors;

        UIMainController.Instance.GetWindow<UIBuyBoosterWindow>(UIConstants.WINDOW_BUY_BOOSTER)!.ButtonBuyAction();
        stage.Play(1);

        Assert.Equal(3, stage.Game.GetBoosterCount(BoosterType.Hammer));
        Assert.Equal(errors, Log.Errors);
    }

    [Fact]
    public void The_chest_of_a_row_of_wins_goes_by_itself()
    {
        using var stage = new LevelStage(level: 6);
        stage.Begin();
        // The window is built from its template directly, without winning five levels first.
        var chest = (UITresureFlyPopup)UIMainController.Instance.LoadWindowByBlueprint(
            Templates.Get("WindowTresureFlyPopup")!.Get<UITresureFlyPopup>()!, attachToUIRoot: true);
        chest.OpenPopup(winningcount: 5);
        stage.Play(0.5f);
        Assert.True(chest.IsWindowVisible());
        // No key or click comes in between, so the popup has to close itself.
        stage.Play(5);
        Assert.False(chest.IsWindowVisible());
    }

    [Fact]
    public void What_a_win_unlocks_stays_locked_until_the_level_is_left()
    {
        using var stage = new LevelStage(level: 5);
        stage.Begin();
        SessionAssistant.logic!.ForceWin();
        stage.Play(5);
        var hammer = LevelStage.Hud.hammerButton;
        // The three hammers are already in the player's stock, but the button in this level still
        // shows its lock and no counter.
        Assert.Equal(3, stage.Game!.GetBoosterCount(BoosterType.Hammer));
        Assert.Equal((true, false), (hammer.hammerLock.IsLocked, hammer.counterIcon.Active));
    }

    [Fact]
    public void Whoever_locks_the_board_puts_the_hammer_back()
    {
        using var stage = new LevelStage(level: 6);
        // Given before the level begins, so the button has hammers to offer from the start.
        stage.Game!.AddBooster(BoosterType.Hammer, 3);
        stage.Begin();
        var hammer = LevelStage.Hud.hammerButton;
        stage.Click(hammer.Host);
        Assert.True(stage.Game.IsBoosterSelected(BoosterType.Hammer));

        var locked = ControlAssistant.LockInput(hammer);
        // While another caller holds the lock, a click still puts the hammer back and takes the
        // dark cover away. The lock itself stays until it is disposed.
        stage.Click(hammer.Host);
        Assert.False(stage.Game.IsBoosterSelected(BoosterType.Hammer));
        Assert.True(ControlAssistant.IsLocked);
        Assert.False(LevelStage.Hud.BlackCarpet.Active);

        locked.Dispose();
        // With the lock gone the same click picks the hammer up again.
        stage.Click(hammer.Host);
        // Games before this one may have struck at a later time.
        HammerBoosterHandlerVisitor.GetInstance().SetCoolDown(BoosterType.Hammer, -1);
        // Strikes the slot as a tap with the hammer would. One of three is used up, and the choice
        // ends with the strike.
        FieldAssistant.main.GetSlot(3, 3)!.OnPointerClick(HammerBoosterHandlerVisitor.GetInstance());
        stage.Play(2);
        Assert.Equal(2, stage.Game.GetBoosterCount(BoosterType.Hammer));
        Assert.Equal("2", hammer.counterText.Text);
        Assert.False(stage.Game.IsBoosterSelected(BoosterType.Hammer));
    }

    [Fact]
    public void A_goal_shows_what_is_left_and_opens_again_when_more_is_needed()
    {
        using var app = App.Headless();
        var slot = Templates.Make("GoalSlot").Get<UICollectTaskInfo>()!;
        slot.SetData(3, 10);
        Assert.Equal(("7", true, false), Look());
        // One more than needed shows 0 and not -1, and the mark of completion takes the counter's
        // place.
        slot.SetData(11, 10);
        Assert.Equal(("0", false, true), Look());
        // Of 12 now needed, 11 are there, so one is left and the finished goal opens again.
        slot.SetData(11, 12);
        Assert.Equal(("1", true, false), Look());
        slot.SetTwoData(4, 12);
        Assert.Equal(("/ 12", true, false), Look());

        (string, bool, bool) Look() => (slot.Counter.Text, slot.Counter.Host.Active, slot.CompleteIcon!.Active);
    }

    /// <summary>
    /// Parts of a second are dropped, so 125.7 becomes 2 x 60 + 5. Anything below zero counts as
    /// zero, and minutes run on past 59 with no hours.
    /// </summary>
    [Theory]
    [InlineData(125.7f, "02:05")]
    [InlineData(0.9f, "00:00")]
    [InlineData(-3, "00:00")]
    [InlineData(6000, "100:00")]
    public void Time_is_written_in_minutes_and_seconds(float seconds, string text) =>
        Assert.Equal(text, UILevelProgressPanel.ToTimerFormat(seconds));

    static UiRect[] Panels()
    {
        var hud = LevelStage.Hud;
        // The parts are of different classes, so each is taken as a Behaviour and its transform
        // cast to the UiRect that can be measured.
        return [.. Array.ConvertAll<Behaviour, UiRect>(
            [hud.ProgressPanel.LevelNumLabel, hud.ProgressPanel.CollectSlotsContainer, hud.EnergyBarSlider, hud.hammerButton,
            hud.PauseButton, hud.QuitButton, hud.characterWin, UIMainController.Instance.skip!.Find<Button>()!],
            x => (UiRect)x.Transform)];
    }
}
