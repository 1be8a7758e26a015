/*
 * Plays the game without a screen and watches how its people move, speak, rest and come back after
 * a restart. Most tests call Enter first, which clears the town, sets the progress of the story
 * and places the named people through Scene. They then let frames pass with Play, Step or Until
 * and look at the walkers, the current actions and the bubbles on show. Who and Doing look people
 * up by name at each call, so they also work after a restart has replaced the characters. The last
 * test uses a Street instead of the town.
 */
using System.Linq;
using CharacterSystem;
using Match3Engine;
using Xunit;

namespace Brisvale.Game.Tests;

/// <summary>The real town with its real people.</summary>
public sealed class TownLifeTests : IDisposable
{
    readonly HeadlessGame game = new();

    public void Dispose() => game.Dispose();

    static TownMap Map => Assets.Load<TownMap>("Town/map")!;

    static IEnumerable<MovementController> OnFoot => Crowd.Walkers.Where(x => x is not BirdMovementController);

    /// <summary>The town as it is after that quest, with these people on the square and at the doors around it.</summary>
    void Enter(string lastQuest, int level, params string[] people)
    {
        game.EnterTown();
        // Entering may have begun a scene of the story, which must not go on while its people are
        // taken away.
        ActionManager.Instance!.Stop();
        // The names are copied to a list first, so that removing characters can't disturb the
        // enumeration. The swallows stay.
        foreach (var name in game.Game.GetAllCharacters().Keys.Where(x => !x.StartsWith("swallow")).ToList()) game.Game.RemoveCharacterFromScene(name);
        game.Progress.Match3Level = game.Progress.MaxMatch3Level = level;
        AreaController.Instance!.ResetArea();
        // Completes the quests in their order up to and including the named one. A name that isn't
        // among them would complete the whole story.
        foreach (var quest in QuestSystem.Instance!.AllQuests.Values)
        {
            quest.Status = Quest.State.Complete;
            if (quest.Id == lastQuest) break;
        }

        // Takes names that end in a dot and one character up to '3', so ".2" fits but ".7" and
        // ".12" don't, nearest to the map's origin first. Zip stops at the shorter list: people
        // beyond the number of spots would be left out without an error.
        var spots = Map.points.Where(x => x is { area: AreaType.Area0, net: "town" } && x.name is [.., '.', <= '3']).OrderBy(x => x.at.Length());
        Scene([.. people.Zip(spots).SelectMany(x => new ActionNode[]
        {
            new AddCharacterNode { characterName = x.First, place = x.Second.name }, new IdleEnableNode { Character = x.First, enable = true },
        })]);
    }

    void Scene(params ActionNode[] nodes)
    {
        // The closing node is added here, so callers list only their own nodes. The method returns
        // when the scene has ended, and what follows can rely on its effects.
        ActionManager.Instance!.PlayQuestObject(new QuestObject { stage = [new ActionStageNode { action = [.. nodes, new HideCutSceneNode()] }] },
            new Quest(), clear: true);
        game.Until(() => !ActionManager.IsPlaying, "the scene doesn't end");
    }

    /// <summary>
    /// Residents are those of the cast who have click actions of their own, less those listed as
    /// passers-by.
    /// </summary>
    static string[] Residents() => [.. Templates.Names("cast").Where(x => Assets.Has<DataAsset>($"SettingsBundles/{MainCharacterAI.Folder}/{x}ClickActions"))
        .Except(Passers.PassersDataBase.Load("Townspeople")!.data.Collection.Select(x => x.characterName))];

    static BaseCharacter Who(string name) => GameController.FindCharacter(name)!;

    /// <summary>
    /// Gives an empty string for someone between two actions, so callers can compare or test the
    /// start of a name without a null check.
    /// </summary>
    static string Doing(string name) => Who(name).CharacterAI!.GetCurrentAction()?.Name ?? "";

    static bool Covers(TownMap.Plot plot, Vector3 point)
    {
        var cell = TownSpace.ToCell(point) - plot.at;
        // The comparison is strict on all sides: a plot 4 cells wide covers 1 to 3 but neither 0
        // nor 4, so walking along its edge is allowed.
        return cell.X > 0 && cell.Y > 0 && cell.X < plot.size.X && cell.Y < plot.size.Y;
    }

    [Fact]
    public void In_the_finished_town_everybody_gets_about_but_never_through_a_house_or_onto_anothers_spot()
    {
        game.Start();
        var residents = Residents();
        Enter("light", level: 130, residents);
        // Building comes after Enter, which resets the area. Plots without a building of that name
        // are passed over.
        foreach (var plot in Map.buildings) Building.Named(plot.id)?.Build();
        // Homes have a gate, the town's gate is one, the jetty is walked on, and the chairs are sat on.
        var solid = Map.buildings.FindAll(x => x.kind != TownMap.PlotKind.Home && x.id is not ("gate" or "jetty" or "chairs"));
        HashSet<string> walked = [], passers = [];
        var mostPassers = 0;

        // 400 looks, a quarter of a second apart, cover 100 seconds of town life.
        for (var i = 0; i < 400; i++)
        {
            game.Play(0.25f);
            // Only people at rest are compared, since walkers may cross each other's way. Two who
            // stand less than half a unit apart count as sharing a spot.
            var standing = OnFoot.Where(x => !x.IsMoving).ToList();
            Assert.Empty(
                from a in standing
                from b in standing
                where a != b && Vector3.Distance(a.Spot, b.Spot) < 0.5f
                select $"{a.Name} on {b.Name} at {a.Spot} after {i / 4f} s");
            Assert.Empty(from walker in OnFoot from plot in solid where Covers(plot, walker.Transform.Position) select $"{walker.Name} in {plot.id}");
            walked.UnionWith(Crowd.Walkers.Where(x => x.IsMoving).Select(x => x.Name));
            var visiting = OnFoot.Where(x => x.baseCharacter!.CharacterAI!.passerData != null).Select(x => x.Name).ToList();
            passers.UnionWith(visiting);
            mostPassers = Math.Max(mostPassers, visiting.Count);
        }

        // Everybody must have been seen moving at least once in that time, the swallows included.
        Assert.Empty(residents.Append("swallow").Except(walked));
        Assert.Equal(4, mostPassers);
        // No more than four passers-by were there at once, so a fifth name means that one has left
        // and another has come.
        Assert.True(passers.Count > 4, "no passer-by has made way for another");
        Assert.Empty(game.Errors);
    }

    [Theory]
    [InlineData("hello", 1, "square")]
    [InlineData("zebra", 15, "square Board")]
    public void What_the_keeper_does_follows_the_story_and_what_is_built(string lastQuest, int level, string places)
    {
        Enter(lastQuest, level, "tansy");
        if (level > 1) Building.Named("Board")!.Build();
        var ai = Who("tansy").CharacterAI!;
        // The actions are loaded again because the Board was built after the keeper had been
        // placed.
        ai.LoadDefaultActions();
        // Only the first word of an action's name tells the place. Repeated places are dropped,
        // but their order counts: "square" must come before "Board".
        Assert.Equal(places.Split(' '), ai.AvailableActions.Values.Where(x => x.UpdateConditions()).Select(x => x.Name.Split(' ')[0]).Distinct());
    }

    [Fact]
    public void Nobody_sets_foot_under_the_clouds()
    {
        Enter("hello", level: 1, "tansy");
        var zone = Who("tansy").MovementController!.pathfinder!;
        for (var i = 0; i < 60; i++)
        {
            game.Play(1);
            // A walker has no area of its own, so that of the nearest waypoint stands for it.
            // Birds are held to the rule as well.
            Assert.All(Crowd.Walkers, x => Assert.Equal(AreaType.Area0, x.pathfinder!.FindClosestNode(x.Spot)!.area));
        }

        List<IWaypoint> path = [];
        // Besides watching who walks where, this asks for one route across the town. Locks are
        // ignored, so that a reserved destination can't make the search fail.
        Assert.True(zone.TryFindPath(zone.GetNamedPoint("windmill"), zone.GetNamedPoint("lighthouse"), path, ignoreLock: true));
        Assert.All(path, x => Assert.Equal(AreaType.Area0, ((WaypointData)x).area));
    }

    [Fact]
    public void A_tap_is_answered_and_then_the_day_goes_on()
    {
        Enter("hello", level: 1, "tansy");
        game.Play(1);
        // Remembered after a second of play, when she has something to do, to see that the same
        // action is taken up again after the answer.
        var before = Doing("tansy");
        // The position is at her feet, so the tap is aimed 0.7 units higher, at her body.
        game.Click(Camera.Main!.ToScreen(Who("tansy").GetPosition() + Vector3.UnitY * 0.7f).AsVector2());
        game.Play(0.5f);
        Assert.Equal("Wave", Who("tansy").AnimController!.Animator!.Current.Name);
        Assert.True(App.Find<UIDialogueBubble>() != null);

        // The answer runs as an action whose name begins with "Bubbles", so its end shows in the
        // name.
        game.Until(() => !Doing("tansy").StartsWith("Bubbles"), "the answer doesn't end", seconds: 3);
        Assert.Equal(before, Doing("tansy"));
        Assert.Empty(game.Errors);
    }

    [Theory]
    [InlineData(Match3Type.Default, LevelOutcome.Won, true, "Level won")]
    [InlineData(Match3Type.Training, LevelOutcome.Won, true, "Level won")]
    [InlineData(Match3Type.Default, LevelOutcome.Lost, true, "Level lost")]
    [InlineData(Match3Type.Default, LevelOutcome.Left, true, "Level lost")]
    [InlineData(Match3Type.Default, LevelOutcome.Left, false, null)]
    [InlineData(Match3Type.Training, LevelOutcome.Left, false, null)]
    public void People_rest_under_a_level_and_have_a_word_about_how_it_went(Match3Type series, LevelOutcome outcome, bool hasMoved, string? word)
    {
        Enter("parlour", level: 5, "tansy", "osgood");
        game.Progress.WinningStreak = 3;
        LevelLoadController.SetMatch3Type(series);
        LevelLoadController.SetKey(series == Match3Type.Training ? "sentence" : "");
        LevelLoadController.SetCurrentLevelNum();
        SceneLoader.Instance!.LoadMatch3();
        // Being in the level isn't enough: the loader must also have come to rest before the
        // walkers are checked and the level is ended.
        game.Until(() => SceneLoader.IsInLevel && SceneLoader.IsAtRest, "the level doesn't come");
        Assert.DoesNotContain(Crowd.Walkers, x => x.Host.ActiveInScene);

        // The first move decides how leaving counts: after it people speak of a lost level, before
        // it they say nothing about it.
        if (hasMoved) SessionAssistant.logic!.ProcessFirstMove();
        LevelTry.Current!.End(outcome);
        game.Game.QuitMatch3Level();
        game.Until(() => !SceneLoader.IsInLevel && SceneLoader.IsAtRest, "the town doesn't come");
        // Find gives null when the action begins with neither phrase, which is just what the cases
        // without a word expect.
        foreach (var name in new[] { "tansy", "osgood" })
            Assert.Equal(word, Array.Find(["Level won", "Level lost"], Doing(name).StartsWith));
        game.Until(() => Doing("tansy") is { Length: > 0 } now && !now.StartsWith("Level"), "the keeper's day doesn't go on");
    }

    [Fact]
    public void Neighbours_speak_one_after_the_other_and_fall_silent_when_a_scene_begins()
    {
        Enter("parlour", level: 5, "tansy", "osgood");
        foreach (var (name, aside) in new[] { ("tansy", 0f), ("osgood", 0.8f) })
        {
            // What each was doing is finished before the move, and the words are loaded last, so
            // that both begin to chat from places 0.8 units apart.
            Who(name).CharacterAI!.Finish();
            Who(name).MovementController!.PlaceAt(new Vector3(aside, 0, -2), -1);
            Who(name).CharacterAI!.LoadAfterMatch3Actions(true);
        }

        HashSet<string> heard = [];
        game.Until(() =>
        {
            // Checked in each frame until both have been heard, so even a short overlap of the two
            // would be noticed.
            Assert.InRange(Speakers().Count, 0, 1);
            heard.UnionWith(Speakers());
            return heard.Count == 2;
        }, "one of them never speaks");
        // The scene is a mere pause of five seconds. It is still on three frames later, so the
        // silence comes from its beginning and not from anything said in it.
        ActionManager.Instance!.PlayQuestObject(new QuestObject { stage = [new ActionStageNode { action = [new PauseNode { Duration = 5 }] }] },
            new Quest(), clear: true);
        game.Step(3);
        Assert.Empty(Speakers());

    }

    [Fact]
    public void A_thought_hangs_over_its_thinker_in_pictures_or_out_of_sight_and_goes()
    {
        Enter("hello", level: 1, "elephant");
        string[] thought = [];
        // The condition also stores what it finds, so the pictures compared below are those of the
        // very frame in which the thought appeared.
        game.Until(() => (thought = Thought()).Length > 0, "she thinks of nothing", seconds: 60);
        Assert.Equal(["house", "meat", "warning"], thought);

        // With the head at the upper edge it would lie over the face.
        LookBelowHead(Device.ScreenSize.Y / 2);
        Assert.Empty(Thought());
        // The same thought must come back once there is room again: it was only out of sight and
        // had not ended.
        LookBelowHead(0);
        Assert.NotEmpty(Thought());
        game.Until(() => Thought().Length == 0, "she thinks for ever", seconds: 4);

        // Moves the camera so that its middle lies the given distance below her head on the
        // screen. Half the screen's height puts the head at the upper edge, and 0 puts it in the
        // middle.
        void LookBelowHead(float distance)
        {
            var (lens, elephant) = (CameraController.Instance!, Who("elephant"));
            var head = lens.MainCamera.ToScreen(elephant.Picture.Position + elephant.dialogueOffset);
            lens.MoveCameraByTargetPosition(lens.MainCamera.ToWorld(head - distance * Vector3.UnitY), 1000);
            game.Step(3);
        }

        static string[] Thought()
        {
            List<UIIconsBubble> bubbles = [];
            App.FindAll(bubbles);
            // A bubble whose anchored X isn't above 0 counts as out of sight and gives an empty
            // array, the same as no bubble. Of each sprite's name only the part after the last
            // slash is compared.
            return bubbles.Find(x => x.Speaker?.Name == "elephant" && ((UiRect)x.Transform).AnchoredPosition.X > 0) is { } own ? Array.ConvertAll(own.icons, x => x.Sprite!.Name.Split('/')[^1]) : [];
        }
    }

    [Fact]
    public void Nobody_repeats_what_has_just_been_said()
    {
        Enter("hello", level: 1, "tansy", "osgood", "granny");
        var keys = new[] { "Life.tansyClickActions.1", "Life.tansyClickActions.2" };
        // Nobody waits for the end of his bubble, so all three want to speak at once while the
        // first words are still on show.
        var talk = new[] { "tansy", "osgood", "granny" }
            .Select(x => new ShowRandomBubbleTextNode { CharacterName = x, TextKeys = keys, Duration = 5, DoNotWaitForFinish = true });
        ActionManager.Instance!.PlayQuestObject(new QuestObject { stage = [new ActionStageNode { action = [.. talk, new PauseNode { Duration = 5 }] }] },
            new Quest(), clear: true);
        game.Step(9);
        List<UIDialogueBubble> bubbles = [];
        App.FindAll(bubbles);
        // Three speakers share two lines, so only two bubbles may appear, one with each line. Both
        // sides are sorted because it doesn't matter who says which.
        Assert.Equal(keys.Select(x => Language.Get(x, Constants.LOCALIZATION_SHEET_PHRASES)).Order(), bubbles.Select(x => x.dialogueTextElement!.Text).Order());
    }

    [Fact]
    public void A_line_comes_again_only_when_all_others_have_been_said_also_after_a_restart()
    {
        Enter("hello", level: 1, "tansy");
        List<string> heard = [];
        for (var i = 0; i < 8; i++)
        {
            // The restart falls in the middle of the eight rounds, so the later lines show whether
            // the turn was kept in the save.
            if (i == 4)
            {
                game.Close();
                game.EnterTown();
                // Her greeting must be over and its bubble gone, or its words would be taken for
                // the next line.
                game.Until(() => Doing("tansy") is { Length: > 0 } now && !now.StartsWith("Greeting") && Words() == "", "she greets for ever");
            }

            Who("tansy").CharacterAI!.LoadAfterMatch3Actions(win: true);
            game.Until(() => Words() != "", "she says nothing");
            heard.Add(Words());
            game.Until(() => Words() == "", "she talks for ever");
        }

        var lines = heard.Distinct().Count();
        // At least two lines are needed for a turn to mean anything, and at most seven for one to
        // come again within eight rounds.
        Assert.InRange(lines, 2, 7);
        // With three lines, the fourth must equal the first, the fifth the second and so on: the
        // lines come round in a fixed order.
        for (var i = lines; i < heard.Count; i++) Assert.Equal(heard[i - lines], heard[i]);

        static string Words()
        {
            List<UIDialogueBubble> bubbles = [];
            App.FindAll(bubbles);
            return bubbles.Find(x => x.Speaker != null)?.dialogueTextElement!.Text ?? "";
        }
    }

    [Theory]
    [InlineData(1.2f, false)]
    [InlineData(-1.2f, true)]
    public void Nobody_talks_from_behind_a_building(float behind, bool isHeard)
    {
        Enter("gate", level: 5, "tansy");
        Building.Named("gate")!.StepProgress("built");
        game.Play(1);
        var tansy = Who("tansy");
        tansy.CharacterAI!.Finish();
        // An offset of 1.2 along Z puts her behind the gate and -1.2 in front of it. She is placed
        // before the words are loaded, so they begin at the new spot.
        tansy.MovementController!.PlaceAt(Building.Named("gate")!.Object!.Transform.Position + behind * Vector3.UnitZ, -1);
        tansy.CharacterAI.LoadAfterMatch3Actions(true);
        var wasHeard = false;
        // Runs the full five seconds even after something was heard, because silence can only be
        // shown by waiting.
        for (var seconds = 0; seconds < 5; seconds++)
        {
            game.Play(1);
            wasHeard |= Speakers().Count > 0;
        }

        Assert.Equal(isHeard, wasHeard);
    }

    [Fact]
    public void Who_chats_falls_silent_when_another_bubble_would_cover_the_words()
    {
        Enter("gate", level: 5, "tansy", "osgood");
        var (tansy, osgood) = (Who("tansy"), Who("osgood"));
        // Osgood gets no actions of his own, so the only words he has are those shown for him
        // below.
        osgood.CharacterAI!.Enable(false);
        osgood.MovementController!.PlaceAt(tansy.GetPosition() + 0.5f * Vector3.UnitX, -1);
        tansy.CharacterAI!.Finish();
        tansy.CharacterAI.LoadAfterMatch3Actions(true);
        game.Until(() => Speakers().Contains("tansy"), "she doesn't chat", seconds: 10);

        // Shown directly and not through his actions, so the rule by which neighbours take turns
        // doesn't hold it back.
        App.Find<UIBubbles>()!.ShowBubble<UIDialogueBubble>(osgood, "Oh, good.", out _);
        // Both bubbles are there at first. Hers gives way within the next three frames, and the
        // new one stays.
        Assert.Equal(2, Speakers().Count);
        game.Step(3);
        Assert.Equal(["osgood"], Speakers());
    }

    [Theory]
    [InlineData(0.7f)]
    [InlineData(-0.7f)]
    public void A_bubble_moves_aside_from_a_neighbours_face_and_stays_on_its_tail(float aside)
    {
        Enter("gate", level: 5, "child", "tansy");
        var (child, tansy) = (Who("child"), Who("tansy"));
        // Neither may walk off or speak by himself, since the places of both are part of the
        // measurement.
        foreach (var person in new[] { child, tansy }) person.CharacterAI!.Enable(false);
        tansy.MovementController!.PlaceAt(child.GetPosition() + aside * Vector3.UnitX, -1);
        CameraController.Instance!.MoveCameraByTargetPosition(child.GetPosition(), 1000);
        App.Find<UIBubbles>()!.ShowBubble<UIDialogueBubble>(child, "I've got one.", out var bubble);
        game.Play(0.5f);

        var paper = (UiRect)bubble.Transform;
        // Her face is taken at 0.7 of the way up to where her own bubble would hang, and turned
        // into the paper's coordinates so that it can be compared with its rectangle.
        var face = paper.PointAt(CameraController.Instance.MainCamera.ToScreen(tansy.GetPosition() + tansy.dialogueOffset * 0.7f).AsVector2());
        // Only the sideways distance counts. A bubble that had merely moved up or down would still
        // fail.
        Assert.True(face.X < paper.Rect.X || face.X > paper.Rect.XMax, $"{face} is under {paper.Rect}");
        Assert.True(bubble.bubbleSpots!.Spots.Active);
    }

    static List<string> Speakers()
    {
        List<UIBubble> bubbles = [];
        App.FindAll(bubbles);
        // Bubbles of other people are left out, so a passer-by who talks doesn't disturb the
        // counts.
        return [.. bubbles.Select(x => x.Speaker?.Name ?? "").Where(x => x is "tansy" or "osgood")];
    }

    [Fact]
    public void After_a_restart_the_same_people_are_where_the_last_scene_left_them_and_greet()
    {
        Enter("hello", level: 1, "tansy");
        // Each node leaves something to be found again: tansy the end of her walk, osgood his seat
        // and his skin. Granny is added as a guest and isn't expected back.
        Scene(
            new AddCharacterNode { characterName = "tansy", place = "square" },
            new GoToNamedPointNode { CharacterName = "tansy", pointName = "fountain", Speed = 3 },
            new AddCharacterNode { characterName = "osgood", place = "tub" },
            new CharacterChangeSkinNode { characterName = "osgood", skinName = "apron" },
            new AddCharacterNode { characterName = "granny", place = "square", guest = true },
            new IdleEnableNode { Character = "osgood", enable = false },
            new IdleEnableNode { Character = "granny", enable = true },
            new IdleEnableNode { Character = "tansy", enable = true });

        game.Kill();
        game.EnterTown();
        game.Play(0.6f);

        // Passers-by come and go by themselves and are left out. The names are sorted because the
        // order of the walkers doesn't matter.
        Assert.Equal(["osgood", "tansy"], OnFoot.Where(x => x.baseCharacter!.CharacterAI!.passerData == null).Select(x => x.Name).Order());
        Assert.True(Num.Same(Who("tansy").MovementController!.pathfinder!.GetNamedPoint("fountain"), Who("tansy").GetPosition()));
        Assert.Equal(("apron", "Sit"), (Who("osgood").skinManager.currentSkin, Who("osgood").AnimController!.Animator!.Current.Name));
        Assert.StartsWith("Greeting", Doing("tansy"));

        game.Until(() => !Doing("tansy").StartsWith("Greeting"), "she greets for ever");
        // The greeting has ended by now, so a second one can only come from loading the idles
        // again.
        game.Game.LoadStartCharactersIdles();
        game.Until(() => Doing("tansy").StartsWith("Greeting"), "she doesn't greet again", seconds: 60);
    }

    [Fact]
    public void A_speaker_in_the_tub_has_his_words_over_his_hat_and_his_clothes_in_the_portrait()
    {
        Enter("hello", level: 1, "tansy");
        Scene(
            new AddCharacterNode { characterName = "osgood", place = "tub" },
            new CharacterChangeSkinNode { characterName = "osgood", skinName = "apron" });
        var osgood = Who("osgood");
        var seated = BubbleAbove(osgood);
        // Moved out of the tub to tansy's place on the ground, he gives the height to compare
        // with. Seated, his words must hang 0.3 to 0.6 units higher.
        osgood.SetPosition(Who("tansy").GetPosition());
        Assert.InRange(seated - BubbleAbove(osgood), 0.3f, 0.6f);

        var window = UICharacterDialogueWindow.Current;
        window.OpenCutScene();
        window.ChangeDialogueSprite("Left", DialogueHolonSpriteType.Default, "osgood-calm");
        Assert.Equal("apron", window.dialogueObjectsRoot.Host.Find<UiPuppet>()!.Skin);

        // In the picture, in units of the town.
        static float BubbleAbove(BaseCharacter who)
        {
            App.Find<UIBubbles>()!.ShowBubble<UIDialogueBubble>(who, "Oh, good.", out var bubble);
            // His own position is subtracted, so the two measurements can be compared although he
            // stands elsewhere in the second.
            var above = TownSpace.ToPicture(bubble.GetMapPosition() - who.GetPosition()).Y;
            bubble.Hide();
            return above;
        }
    }

    [Fact]
    public void Another_save_brings_its_own_people()
    {
        Enter("hello", level: 1, "tansy", "quentin");
        var quentin = Who("quentin");
        // Only the save forgets him, while he is still in the scene. If the reset kept the people
        // of the scene, he would show up in the checks below.
        StorageController.Instance!.data.characterData.Forget(quentin);
        StorageController.Instance.SaveAll(fromMatch3: false);

        game.Game.SoftReset();
        SceneLoader.Instance!.LoadGarden();
        game.Until(() => !game.Game.IsResetPending && game.IsInTown, "the town doesn't come back");
        game.Step(2);

        // The variable still holds the old object, so this can only be true through the type's own
        // equality, which treats a removed character as null.
        Assert.True(quentin == null);
        // Tansy is in the save and was in the scene as well, and must not come back twice.
        Assert.Single(Crowd.Walkers, x => x.Name == "tansy");
        Assert.Equal(4, Crowd.Walkers.Count(x => x.Name == "swallow"));
    }

    [Fact]
    public void A_frame_in_which_people_only_walk_allocates_nothing()
    {
        using var street = new Street();
        new SceneObject("camera").Add<Camera>().Size = 20;
        // The cast is needed for its helpers, but birds and passers-by are switched off so that
        // only the two walkers are measured.
        Templates.Make("TownCast").Transform.Child("people/birds")!.Host.SetActive(false);
        App.Find<PassersController>()!.Enabled = false;
        var (first, second) = (street.Put("tansy", 0).MovementController!, street.Put("osgood", 5).MovementController!);
        first.extraSpeedMovement.useExtraSpeedMovement = second.extraSpeedMovement.useExtraSpeedMovement = true;
        first.MoveToTarget("p4", 0, -1, deleteObj: false);
        // Two seconds of walking come first, so that what is allocated only on first use is out of
        // the way before the count begins.
        Walk(120);

        // His first step counts, too.
        second.MoveToTarget("p1", 0, -1, deleteObj: false);
        // Read after the second walker has his order, so finding his route isn't counted but his
        // setting out is.
        var before = GC.GetAllocatedBytesForCurrentThread();
        Walk(120);
        Assert.Equal(0, GC.GetAllocatedBytesForCurrentThread() - before);
        // Two shadows show that they were part of the measured frames, one for each walker.
        Assert.Equal(2, App.Find<CharactersShadowController>()!.particleSystem.Count);

        static void Walk(int frames)
        {
            while (frames-- > 0) App.Current.Step(1 / 60f);
        }
    }
}
