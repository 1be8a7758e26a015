/*
 * Covers the smaller windows around a level, each opened or filled directly and then read back
 * through its public elements. Tests of windows inside a level run on a LevelStage, the one that
 * leads from the town into a level on a TownStage. Windows that move or load something get a
 * second to do so before they are checked.
 */
using System.Linq;
using Match3Engine;
using Xunit;

namespace Brisvale.Game.Tests;

public sealed class SmallLevelWindowTests
{
    [Fact]
    public void The_picker_builds_the_level_of_its_button()
    {
        using var stage = new LevelStage();
        stage.Begin();
        var picker = UIMainController.Instance.GetWindow<UISelectLevelWindow>("SelectLevel")!;
        picker.OpenWindow();
        stage.Play(1);
        // Children are counted from 0, so child 6 is the seventh button and builds st007.
        stage.Click(picker.ChildsContainer.Child(6)!.Host);
        stage.Play(1);
        Assert.Equal("st007", FieldAssistant.main.fieldData.LevelId);
        Assert.False(picker.IsWindowVisible());
    }

    [Fact]
    public void The_plain_start_window_leads_into_the_level()
    {
        using var stage = new TownStage(level: 2);
        stage.Window<UIMatch3StartWindow>(UIConstants.WINDOW_STARTMATCH3).OpenWindow();
        var start = stage.Await<UIMatch3StartWindow>(UIConstants.WINDOW_STARTMATCH3);
        Assert.Equal("2", start.MatchLevelCountText.Text);
        // The new element must hang under the list's container, or it would not be laid out with
        // the other goals.
        Assert.Same(start.TasksListContainer, start.AddTaskElement().Transform.Parent);
        stage.Press(start, "panel/play");
        stage.AwaitMoves();
    }

    [Fact]
    public void The_summary_leaves_out_what_brought_nothing_and_the_widgets_show()
    {
        using var stage = new LevelStage();
        var summary = UIMainController.Instance.GetWindow<UIMatch3ToScreenWindow>("Match3ToScreen")!;
        // Of the three numbers, 7 appears as the bonus for moves, while the 0 hides the timer's
        // line.
        summary.SetData("Well done", 50, 7, 0);
        Assert.Equal(("7", true, false), (summary.moveBonus.text.Text, summary.levelBonus.Host.Active, summary.timerBonus.Host.Active));

        var keeper = UIMainController.Instance.GetWindow<UIMatch3LinnetWindow>("Match3Linnet")!;
        keeper.OpenWindow();
        keeper.ShowLinnet(happy: false);
        stage.Play(1);
        // The happy one stays where it is and serves as the mark: the sad one rises above it and
        // later returns to its height, within 0.01.
        Assert.True(keeper.SadLinnetTrans.Transform.Position.Y > keeper.HappyLinnetTrans.Transform.Position.Y);
        keeper.HideLinnet(happy: false);
        stage.Play(1);
        Assert.Equal(keeper.HappyLinnetTrans.Transform.Position.Y, keeper.SadLinnetTrans.Transform.Position.Y, 0.01f);

        var tooltip = Templates.Make("Match3Tooltip").Get<UIMatch3Tooltip>()!;
        // Single demands that all the images share one sprite and returns it, and that sprite must
        // be one of the tooltip's own.
        Assert.Contains(Assert.Single(tooltip.images.Select(x => x.Sprite).Distinct()), tooltip.sprites);
    }
}
