using Match3Engine;
using Xunit;

namespace Brisvale.Game.Tests;

/// <summary>What is said before and after a level.</summary>
public sealed class LevelTalkTests
{
    static bool IsTalking => UIMainController.Instance.IsWindowVisible(UIConstants.WINDOW_CHARACTER_DIALOGUE);

    static float ButtonsShown => LevelStage.Hud.SettingsPanelTrans.Host.Get<UiGroup>()!.Alpha;

    [Fact]
    public void The_last_word_waits_until_the_board_is_at_rest()
    {
        using var stage = new LevelStage(level: 1);
        stage.Begin();
        var (session, move) = (SessionAssistant.main, SessionAssistant.main.FindMoves()[0]);
        AnimationAssistant.main.SwapChipTo(FieldAssistant.main.GetChip(move.fromX, move.fromY)!, move.toX > move.fromX ? Side.Right : Side.Top);
        for (var i = 0; i < 300 && session.gravity == 0; i++) stage.Step();
        SessionAssistant.logic!.ForceWin();
        Assert.False(session.CanIFinish());
        for (var i = 0; i < 600 && !IsTalking; i++) stage.Step();
        Assert.True(IsTalking && session.CanIFinish());
    }

    [Fact]
    public void What_is_said_before_a_level_is_said_once()
    {
        using var stage = new LevelStage(level: 8);
        Assert.True(Begins());
        Scenes.Load(SceneLoader.Level);
        stage.Step();
        Assert.False(Begins());

        stage.Game!.GetProgress().Match3Level = stage.Game.GetProgress().MaxMatch3Level = 10;
        Scenes.Load(SceneLoader.Level);
        stage.Step();
        Assert.True(Begins());

        // Whether somebody spoke.
        bool Begins()
        {
            var talked = false;
            for (var i = 0; i < 1800 && !SessionAssistant.main.enableUserMoveRound; i++)
            {
                talked |= IsTalking;
                Bot.Listen();
                stage.Step();
            }

            return talked;
        }
    }

    [Fact]
    public void Buttons_that_a_talk_covers_look_like_it()
    {
        using var stage = new LevelStage(level: 8);
        for (var i = 0; i < 600 && !IsTalking; i++) stage.Step();
        stage.Step();
        Assert.True(IsTalking && ButtonsShown < 1);
        stage.Begin();
        Assert.Equal((false, 1), (IsTalking, ButtonsShown));
    }
}
