/*
 * Tests what characters do when no scene claims them: drawing stages by weight, loading idle
 * assets, answering taps and walking about. Mind puts a character on the street and returns its
 * AI; the stages it may choose from are in AvailableActions and the chosen ones wait in
 * ActionQueue. The last two tests leave the AI aside and cover a timed animation state and figures
 * that belong to the scenery.
 */
using System.Linq;
using Xunit;

namespace Brisvale.Game.Tests;

public sealed class IdleTests : IDisposable
{
    readonly Street street = new();

    public void Dispose() => street.Dispose();

    MainCharacterAI Mind(string name) => street.Put(name, 0).CharacterAI!;

    [Fact]
    public void Stages_are_drawn_by_their_weights_and_never_against_their_conditions()
    {
        var ai = Mind("farmer");
        ai.LoadDefaultActions();
        var stages = ai.AvailableActions.Values.ToList();
        // All stages lose their weight and conditions first, so that just the three set below can
        // be drawn.
        foreach (var stage in stages) (stage.BaseWeight, stage.Conditions) = (0, []);
        (stages[0].BaseWeight, stages[1].BaseWeight, stages[2].BaseWeight) = (1, 3, 10);
        // The quest isn't complete here, so the heaviest stage is out of the draw although it
        // would otherwise win most of the time.
        stages[2].Conditions.Add(new CompleteQuestConditionNode { QuestName = "light", isComplete = true }.GetCondition()!);

        for (var i = 0; i < 2000; i++) ai.AddRandomActionToQueue();

        var drawn = ai.ActionQueue.CountBy(x => x.Name).ToDictionary();
        Assert.Equal(2, drawn.Count);
        // Weights 1 and 3 are left, so the second stage gets three of four draws: about 1500 of
        // 2000, with 100 to either side for chance.
        Assert.InRange(drawn[stages[1].Name], 1400, 1600);
    }

    [Fact]
    public void An_asset_that_was_added_for_good_comes_back_with_the_everyday_ones()
    {
        var ai = Mind("thimble");
        ai.AddActionStage("thimbleClickActions", cache: true);
        ai.AddActionStage("thimbleOnStartGame", cache: false);
        // Loading the defaults clears the list, then brings back what was added with cache: true.
        // The stages of the uncached asset are lost.
        ai.LoadDefaultActions();
        Assert.Contains(ai.AvailableActions.Keys, x => x.StartsWith("Bubbles"));
        Assert.DoesNotContain(ai.AvailableActions.Keys, x => x.StartsWith("Greeting"));
    }

    /// <summary>
    /// A season, if set, gives the ending. Without one the chapter does, unless it is to be
    /// ignored, and then the name stays bare.
    /// </summary>
    [Theory]
    [InlineData(true, "", "Idle")]
    [InlineData(false, "", "Idle_training")]
    [InlineData(true, "winter", "Idle_winter")]
    public void An_assets_name_ends_in_the_chapter_or_the_season(bool ignoreChapter, string season, string expected)
    {
        var ai = Mind("tansy");
        (ai.IgnoreChapter, ai.idleChapter) = (ignoreChapter, season);
        Assert.Equal(expected, ai.GetDefaultActionName("Idle"));
    }

    [Fact]
    public void A_second_tap_and_a_tap_on_somebody_in_a_scene_do_nothing()
    {
        var ai = Mind("tansy");
        ai.StartIdle();
        ai.StartClickAction();
        ai.StartClickAction();
        // The first tap's stage is still in the queue, so the second adds none.
        Assert.Single(ai.ActionQueue);

        // The pause empties the queue, and neither idling nor a tap may fill it until it is
        // lifted.
        ai.Pause(true);
        ai.StartIdle();
        ai.StartClickAction();
        Assert.Empty(ai.ActionQueue);
    }

    [Fact]
    public void A_walk_without_a_way_ends_its_stage()
    {
        var ai = Mind("tansy");
        var stage = new ActionStage { BaseWeight = 1, ActionOwner = ai };
        // The pause after the hopeless walk would take 10 seconds; ending within 0.1 shows that
        // the rest of the stage is dropped too.
        stage.AddActions([new GoToNamedPointNode { pointName = "island" }, new PauseNode { Duration = 10 }]);
        ai.AddStageToActionQueue(stage, reset: true);
        ai.StartIdle();
        Assert.InRange(street.Until(() => stage.IsFinished), 0, 0.1f);
    }

    [Theory]
    [InlineData(false, 1)]
    [InlineData(true, 3)]
    public void A_waiting_state_fires_after_its_time(bool loop, int times)
    {
        var machine = street.Put("tansy", 0).AnimController!.Animator!;
        var waiting = new WaitAndSetRandomInt { trigger = "wave", intParameterName = "back", numberOfStates = 2, waitingTime = 1, loop = loop };
        waiting.OnEnter(machine);
        var fired = 0;
        for (var frame = 0; frame < 200; frame++)
        {
            waiting.OnUpdate(machine);
            // The trigger is read as a number and reset in each frame, so each firing counts once.
            // The 200 frames have room for three waits of a second, not for four.
            fired += machine.Int("wave");
            machine.Reset("wave");
        }

        Assert.Equal(times, fired);
    }

    [Fact]
    public void A_figure_of_the_scenery_comes_and_goes_with_its_place()
    {
        Templates.Add("""<Object name="Bench" position="3 0 1"><CharacterLocationAsset characterName="granny" /></Object>""");
        var bench = Templates.Make("Bench");
        Assert.Equal(new Vector3(3, 0, 1), Assert.Single(Crowd.Walkers).Spot);
        // Switching the place off must take its walker out of the crowd, or figures would pile up
        // as scenery comes and goes.
        bench.SetActive(false);
        street.Wait(0.1f);
        Assert.Empty(Crowd.Walkers);
    }
}
