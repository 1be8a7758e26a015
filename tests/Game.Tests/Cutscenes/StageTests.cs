/*
 * Drives an ActionStage by hand, one Update for a frame, and checks in which order its actions
 * start, end and are skipped. The actions are probes that write into the list told, which the
 * tests compare with the expected order. Further tests cover the weight of idle stages, stages
 * that are switched off and the typing of a dialogue line.
 */
using System.Linq;
using Xunit;

namespace Brisvale.Game.Tests;

public sealed class StageTests : IDisposable
{
    readonly App app = App.Headless();
    readonly List<string> told = [];

    sealed class Probe(string name, List<string> told) : ActionBase
    {
        public bool Fails { get; init; }

        public override void Start()
        {
            base.Start();
            told.Add(name);
            // Thrown after the name is noted, so that the list shows the start even of an action
            // that breaks.
            if (Fails) throw new InvalidOperationException("broken");
        }

        public override void ForceFinish()
        {
            base.ForceFinish();
            told.Add("skipped " + name);
        }
    }

    sealed class Answer(bool holds) : ActionConditionBase
    {
        public override void Update() => _state = holds;
    }

    Probe Action(string name, bool detached = false) => new(name, told) { DoNotWaitForFinish = detached };

    static ActionStage Started(params ActionBase[] actions)
    {
        var stage = new ActionStage { ActionQueue = [.. actions] };
        stage.Start();
        return stage;
    }

    static void Update(ActionStage stage, int frames)
    {
        while (frames-- > 0) stage.Update();
    }

    [Fact]
    public void A_detached_action_starts_with_the_next_one_and_keeps_its_stage_alive()
    {
        Probe first = Action("first"), beside = Action("beside", detached: true), last = Action("last");
        var stage = Started(first, beside, last);
        Update(stage, 5);
        Assert.Equal(["first"], told);

        // It takes two frames to go on: in the first nothing new starts, in the second the
        // detached action and its successor start together.
        first.Finish();
        Update(stage, 1);
        Assert.Equal(["first"], told);
        Update(stage, 1);
        Assert.Equal(["first", "beside", "last"], told);

        last.Finish();
        Update(stage, 5);
        Assert.False(stage.IsFinished);
        beside.Finish();
        Update(stage, 2);
        Assert.True(stage.IsFinished);
    }

    [Fact]
    public void A_skipped_stage_ends_the_running_action_and_forces_all_others()
    {
        var stage = Started(Action("beside", detached: true), Action("running"), Action("waiting"));
        Update(stage, 1);
        stage.ForceFinish();
        Update(stage, 1);
        // The running action is ended without ForceFinish, so it leaves no "skipped". The detached
        // one is forced although it runs, and the waiting one although it never started.
        Assert.Equal(["beside", "running", "skipped beside", "skipped waiting"], told);
        Assert.True(stage.IsFinished);
    }

    [Fact]
    public void An_action_that_fails_counts_as_done()
    {
        // The count belongs to the whole log, so the test compares the difference and not the
        // number.
        var errors = Log.Errors;
        Update(Started(new Probe("broken", told) { Fails = true }, Action("next")), 3);
        Assert.Equal(["broken", "next"], told);
        Assert.Equal(errors + 1, Log.Errors);
    }

    /// <summary>
    /// A base weight of 15 comes out as 10. A condition that fails sets the weight to 0. A base
    /// weight of 0 leaves the 7 from before and keeps the stage from being drawn, although its
    /// conditions hold.
    /// </summary>
    [Theory]
    [InlineData(15, true, true, 10)]
    [InlineData(3, false, false, 0)]
    [InlineData(0, true, false, 7)]
    public void An_idle_stage_weighs_what_its_conditions_allow(int weight, bool holds, bool mayBeDrawn, int expected)
    {
        var stage = new ActionStage { BaseWeight = weight, Weight = 7, Conditions = [new Answer(true), new Answer(holds)] };
        Assert.Equal((mayBeDrawn, expected), (stage.UpdateConditions(), stage.Weight));
    }

    [Fact]
    public void A_stage_that_is_switched_off_is_left_out_but_found_by_name()
    {
        var off = new ActionStageNode { enable = false, stageName = "off", action = [new PauseNode()] };
        var asset = new QuestObject { stage = [off, new() { action = [new ActionNode()] }] };
        List<ActionStage> stages = [];
        asset.GetActionStages(ref stages);
        // The plain ActionNode yields no action and the pause would yield one, so an empty queue
        // shows that the remaining stage is the second.
        Assert.Empty(stages.Single().ActionQueue);
        Assert.Single(asset.GetStageByName("off")!.ActionQueue);
        Assert.Null(asset.GetStageByName("Off"));
    }

    /// <summary>
    /// Tags don't count as letters: "Hello " and "fr" make 8. The rest stays in the text in the
    /// colour #00000000, with the open tag closed before it. All 13 letters give the line
    /// unchanged.
    /// </summary>
    [Theory]
    [InlineData(8, "Hello <color=#FF0000>fr</color><color=#00000000>iend</color><color=#00000000>!</color>")]
    [InlineData(13, "Hello <color=#FF0000>friend</color>!")]
    public void A_line_is_typed_without_half_a_tag(int letters, string shown) =>
        Assert.Equal(shown, new DialogueLine("Hello <color=#FF0000>friend</color>!").Typed(letters));

    public void Dispose() => app.Dispose();
}
