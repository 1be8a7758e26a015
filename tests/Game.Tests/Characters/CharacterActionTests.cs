/*
 * Runs scene nodes on a small test street and checks who is in town, where they stand, what they
 * play and what is saved. Street.Play runs nodes to their end and returns the seconds that took;
 * Street.Stage only builds the stage, which the test then drives with Update and Wait. The way
 * points lie two units apart, so point n is at x = 2n and At(5) is the place of x = 10. Comparing
 * a character with null is also a test for destruction: a variable that still holds the reference
 * equals null once the object is gone.
 */
using System.Linq;
using Xunit;

namespace Brisvale.Game.Tests;

public sealed class CharacterActionTests : IDisposable
{
    readonly Street street = new();

    public void Dispose() => street.Dispose();

    /// <summary>
    /// In saved order. The first letter of the list's name is a Cyrillic one, so copy the name
    /// instead of typing it.
    /// </summary>
    string[] SavedNames => [.. street.Saved.сharacters.Select(x => x.CharacterName)];

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void A_scene_leaves_the_same_people_whether_it_is_watched_or_skipped(bool skip)
    {
        street.Put("quentin", 1);
        street.Put("florian", 2);
        // Each node covers another way to come or go: a plain newcomer, a second name for the
        // rabbit blueprint, a guest who is never listed or saved, a removal, and a walk that ends
        // in removal.
        ActionNode[] nodes =
        [
            new AddCharacterNode { characterName = "osgood", positionx = 3, positiony = 4, applyStartDirection = true, startDirection = 6, immediate = true },
            new AddCharacterNode { characterName = "rabbit 2", characterBlueprintName = "rabbit" },
            new AddCharacterNode { characterName = "granny", guest = true },
            new CharacterChangeSkinNode { characterName = "osgood", skinName = "apron" },
            new RemoveCharacterNode { characterName = "quentin" },
            new GoToAndDeleteNode { CharacterName = "florian", x = 10 },
            new IdleEnableNode { Character = "granny", enable = true },
            new IdleEnableNode { Character = "rabbit 2", enable = true },
        ];
        // ForceFinish has to bring about the end state of all nodes without any time passing.
        if (skip) Street.Stage(nodes).ForceFinish();
        else street.Play(nodes);

        Assert.Equal(["osgood", "rabbit 2"], street.Game.GetAllCharacters().Keys.Order());
        Assert.Equal(["osgood", "rabbit 2"], SavedNames);
        var osgood = GameController.FindCharacter("osgood")!;
        // The node's positiony becomes Z, and start direction 6 comes out as a turn of 90 degrees.
        Assert.Equal(("apron", new Vector3(3, 0, 4), true), (osgood.skinManager.currentSkin, osgood.GetPosition(), osgood.IsOnStage));
        Assert.Equal(90, osgood.GetRotation().Y, 0.1f);
        // Idling was enabled for the rabbit, which hands it back from the scene; osgood had no
        // such node and stays on stage.
        Assert.False(GameController.FindCharacter("rabbit 2")!.IsOnStage);
        street.Until(() => Crowd.Walkers.Count == 2);
    }

    [Fact]
    public void Who_was_sent_away_takes_only_himself_along_and_leaves_the_way_free()
    {
        var first = street.Put("granny", 0);
        street.Play(new GoToAndDeleteNode { CharacterName = "granny", x = 10, Speed = 5 });
        // The name is free as soon as the node ends, while the body is still walking off.
        Assert.True(GameController.FindCharacter("granny") == null && first != null);

        var second = street.Put("granny", 1);
        // Ten units at speed 5 take two seconds, so the first granny is gone by now. Her removal
        // must not take the second one along, who bears the same name.
        street.Wait(4);
        Assert.True(first == null && second != null && GameController.FindCharacter("granny") == second);
        // This is the very point the first one walked to; it must not stay reserved for her.
        street.Play(new GoToNamedPointNode { CharacterName = "granny", pointName = "p5", Speed = 5 });
        Assert.True(Num.Same(street.At(5), second!.GetPosition()));
    }

    [Fact]
    public void Who_is_sent_away_without_a_path_goes_at_once()
    {
        var granny = street.Put("granny", 0);
        // No way point lies at this spot, so there is nothing to walk along and the removal comes
        // without delay.
        street.Play(new GoToAndDeleteNode { CharacterName = "granny", x = 5, y = 9 });
        Assert.True(granny == null);
    }

    /// <summary>
    /// The theory gets just the keys, which makes each case readable by name.
    /// </summary>
    public static TheoryData<string> Hopeless => [.. HopelessNodes.Keys];

    /// <summary>
    /// Built anew on every access, so no case gets a node that has already run.
    /// </summary>
    static Dictionary<string, ActionNode> HopelessNodes => new()
    {
        ["no way"] = new GoToNamedPointNode { CharacterName = "tansy", pointName = "island" },
        ["no such point"] = new GoToNamedPointNode { CharacterName = "tansy", pointName = "nowhere" },
        ["nobody to walk"] = new GoToPointNode { CharacterName = "nobody", x = 4 },
        ["no template"] = new GoToNode { CharacterName = "nobody", x = 4 },
        ["no names"] = new GoToRandomNamedPointNode { CharacterName = "tansy" },
        ["no points"] = new GoToRandomPointNode { CharacterName = "tansy" },
        ["nobody to wait for"] = new PauseWhileCharactersMoveNode { CharactersNames = ["nobody", "tansy"] },
        ["nobody to send away"] = new GoToAndDeleteNode { CharacterName = "nobody" },
        ["no such gesture"] = new AnimationNode { CharacterName = "tansy", Animation = "juggle" },
        ["nobody to wave"] = new AnimationNode { CharacterName = "nobody", Animation = "wave" },
        ["no box"] = new AddCharacterWithBoxNode { characterName = "thimble", boxName = "NoSuchBox" },
        ["no stage"] = new AddActionStageNode { characterName = "tansy", idleObject = "NoSuchAsset", stage = "a" },
    };

    [Theory]
    [MemberData(nameof(Hopeless))]
    public void What_cannot_be_done_holds_up_no_scene(string what)
    {
        street.Put("tansy", 0).TakeOnStage();
        // A node that can't do its work must finish almost at once; if it waited for a goal that
        // never comes, the whole scene would hang.
        Assert.InRange(street.Play(HopelessNodes[what]), 0, 0.1f);
    }

    /// <summary>
    /// A play count of 1 lasts as long as the gesture itself, 1.9 seconds for wave and 2 for sit.
    /// With a count of 0 the given time decides, so sit is held for 3.
    /// </summary>
    [Theory]
    [InlineData("wave", 1, 0, 1.9f)]
    [InlineData("sit", 0, 3, 3)]
    [InlineData("sit", 1, 0, 2)]
    public void A_gesture_is_waited_for_and_then_over(string gesture, int playCount, float time, float seconds)
    {
        var machine = street.Put("tansy", 0).AnimController!.Animator!;
        Assert.Equal(seconds, street.Play(new AnimationNode { CharacterName = "tansy", Animation = gesture, PlayCount = playCount, Time = time }), 0.15f);
        // Leaves time for the change back to a standing state, which comes after the node has
        // ended.
        street.Wait(1);
        Assert.StartsWith("Stand", machine.Current.Name);
    }

    [Fact]
    public void One_who_sleeps_gets_up_for_a_walk()
    {
        var tansy = street.Put("tansy", 0);
        // No node switches the sleep off again, so the walk itself must end it before the first
        // step.
        street.Play(
            new BoolAnimationNode { CharacterName = "tansy", Animation = "sleep", IsPlayAnimation = true },
            new PauseNode { Duration = 1 },
            new GoToPointNode { CharacterName = "tansy", x = 2 });
        Assert.True(Num.Same(street.At(1), tansy.GetPosition()));
    }

    [Fact]
    public void The_timer_of_an_idle_gesture_ends_nothing_in_a_scene()
    {
        var tansy = street.Put("tansy", 0);
        // This gesture belongs to idling and has its own timer, which is still running when the
        // scene starts. If it ended the sitting, less than 3 seconds would pass.
        tansy.AnimController!.PlayAnimation("work", 1, 0, reverse: false);
        var seconds = street.Play(new AddCharacterNode { characterName = "tansy" },
            new AnimWithDirectionNode { CharacterName = "tansy", Animation = "sit", Time = 3 });
        Assert.Equal(3, seconds, 0.2f);
    }

    [Fact]
    public void Several_walk_together_and_the_slowest_is_waited_for()
    {
        var (tansy, quentin) = (street.Put("tansy", 0), street.Put("quentin", 1));
        var walks = new GoToCharactersNode
        {
            characterDatas = [new() { CharacterName = "tansy", x = 4, Speed = 1 }, new() { CharacterName = "quentin", x = 10, Speed = 4 }],
        };
        // Tansy needs 4 seconds for 4 units at speed 1; quentin covers the 8 units from x = 2 at
        // speed 4 in two. The node lasts as long as the slower walk.
        Assert.Equal(4, street.Play(walks), 0.3f);
        Assert.True(Num.Same(street.At(2), tansy.GetPosition()) && Num.Same(street.At(5), quentin.GetPosition()));
    }

    [Fact]
    public void A_random_walk_avoids_the_last_point_and_a_taken_one()
    {
        var walker = street.Put("tansy", 0).MovementController!;
        // Quentin takes p3, which leaves p1 and p2. As the last point is ruled out too, the six
        // walks must alternate between those.
        street.Put("quentin", 3);
        List<string> visited = [];
        for (var i = 0; i < 6; i++)
        {
            street.Play(new GoToRandomNamedPointNode { CharacterName = "tansy", points = ["p1", "p2", "p3"], Speed = 8 });
            visited.Add(walker.GetLastTargetPointName());
        }

        Assert.DoesNotContain("p3", visited);
        Assert.All(visited.Zip(visited.Skip(1)), pair => Assert.NotEqual(pair.First, pair.Second));
    }

    [Fact]
    public void Somebody_comes_out_of_a_box_when_it_opens()
    {
        var stage = Street.Stage(new AddCharacterWithBoxNode { characterName = "thimble", boxName = "Parcels", positionx = 2 });
        // A few updates start the node; from there on the clock of the street runs the box.
        for (var i = 0; i < 5; i++) stage.Update();
        street.Wait(0.9f);
        // The box takes about a second to open, so after 0.9 nobody has been saved yet.
        Assert.Empty(SavedNames);

        street.Wait(0.3f);
        Assert.Equal(["thimble"], SavedNames);
        // The node is done once the character is out, so the scene can go on while the box is
        // still closing; it disappears later by itself.
        Assert.True(stage.ActionQueue[0].IsCompleted() && App.Find<SpawnBox>() != null);

        street.Wait(0.6f);
        Assert.True(App.Find<SpawnBox>() == null && street.Game.GetCharacterByName("thimble") != null);
    }

    [Fact]
    public void The_saved_list_can_be_made_anew_of_those_who_are_in_town()
    {
        street.Saved.Remember(street.Put("tansy", 0));
        EngineObject.DestroyNow(street.Game.GetCharacterByName("tansy")!.Host);
        street.Put("thimble", 2);

        // Despite its name this loads nobody: it rebuilds the saved list from the characters
        // present, so tansy, saved but destroyed, drops out.
        street.Saved.LoadAllCharacters();

        Assert.Equal(["thimble"], SavedNames);
    }

    [Fact]
    public void A_held_gesture_ends_when_the_animations_are_reset()
    {
        var tansy = street.Put("tansy", 0).AnimController!;
        // Held for a minute, so within the next seconds nothing but the reset can end it.
        Street.Stage(new AnimationNode { CharacterName = "tansy", Animation = "sit", Time = 60 }).Update();
        street.Wait(1);
        Assert.StartsWith("Sit", tansy.Animator!.Current.Name);

        tansy.ResetAnimations();
        street.Wait(1);

        Assert.StartsWith("Stand", tansy.Animator.Current.Name);
    }

    [Fact]
    public void Things_of_the_town_can_be_forgotten_and_its_hand_made_waypoints_brought_in()
    {
        Templates.Add("""<Object name="Vane"><MachinePlayer data="cast/extra" /><Puppet data="cast/duck" /><AnimationObject objectName="vane" /></Object>""");
        Templates.Make("Vane");
        // The new object needs a moment to enter itself under its objectName.
        street.Wait(0.1f);
        Assert.Single(street.Game.GetAnimationObjectByName("vane"));

        street.Game.ClearAnimationObjList();
        GameController.LoadNavigationPointsToScene();

        Assert.Empty(street.Game.GetAnimationObjectByName("vane"));
        Assert.True(PathfinderManager.HasInstance);
    }

    [Fact]
    public void All_things_of_a_name_play_and_show_their_prop_meanwhile()
    {
        Templates.Add("""
            <Object name="Scarecrow">
              <MachinePlayer data="cast/extra" /><Puppet data="cast/duck" /><CharacterAnimatorController /><AnimationObject objectName="crow" />
              <AnimationObjectsActivator><animObjects><item animName="cheer" gObject="#hat" /></animObjects></AnimationObjectsActivator>
              <Object name="hat" />
            </Object>
            """);
        // Two copies under one objectName, so a single node has to reach both.
        var hats = Enumerable.Range(0, 2).Select(_ => Templates.Make("Scarecrow").Transform.Child("hat")!.Host).ToList();
        street.Wait(0.1f);
        Assert.DoesNotContain(hats, x => x.Active);

        var stage = Street.Stage(new AnimationNode { CharacterName = "crow", Animation = "cheer" });
        stage.Update();
        street.Wait(1);
        stage.Update();
        // Halfway through, the node is still running and both hats show; they were hidden before
        // and must be hidden again at the end.
        Assert.True(stage.ActionQueue[0].IsRunning() && hats.TrueForAll(x => x.Active));
        street.Wait(1);
        stage.Update();
        Assert.Empty(stage.ActionQueue);
        Assert.DoesNotContain(hats, x => x.Active);
    }

    [Fact]
    public void A_saved_character_or_skin_that_is_gone_is_skipped_with_a_line()
    {
        // Three cases in one list: a known character with an unknown skin falls back to the
        // default one, an unknown character is left out, and a valid entry after them must still
        // be applied.
        street.Saved.сharacters = [new() { CharacterName = "tansy", skin = "ballgown" }, new() { CharacterName = "dodo" },
            new() { CharacterName = "osgood", skin = "apron" }];
        street.Saved.Apply();
        Assert.Equal(["tansy", "osgood"], SavedNames);
        Assert.Equal(["default", "apron"], SavedNames.Select(x => GameController.FindCharacter(x)!.skinManager.currentSkin));
        Assert.Contains("Not found character dodo", street.Complaints);
        Assert.Contains(street.Complaints, x => x.Contains("ballgown"));
    }
}
