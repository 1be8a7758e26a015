/*
 * Plays the scenes of the quests and the side scenes, and checks what they leave in the town and
 * what the screen shows meanwhile. PlayAll gives the towns that are compared between watching and
 * skipping. Two long tests hang a check on Game.OnStep, which gathers faults as text and also
 * answers the dialogue, so their loops just start scenes and wait. Hidden, Overrun and Covered
 * judge a single moment by the positions of Crowd.Walkers. The last two tests follow one passer-by
 * through a scene and kill the game in the middle of another.
 */
using System.IO;
using System.Linq;
using CharacterSystem;
using Xunit;

namespace Brisvale.Game.Tests;

public sealed class StoryScenesTests
{
    /// <summary>Said while the camera shows what is spoken of, or from behind a door.</summary>
    static readonly string[] Offstage = ["We do have one hill.", "In the wood.", "with its stairs showing.", "Behind that wall.", "That was for a kite.", "Come in."];

    [Fact]
    public void Every_scene_of_the_script_ends_and_leaves_the_same_town_watched_or_skipped()
    {
        var (watched, skipped) = (PlayAll(skip: false), PlayAll(skip: true));
        // Compared scene by scene, so that a difference is reported for the scene after which it
        // first shows.
        Assert.All(watched, scene => Assert.Equal(scene.Value, skipped[scene.Key]));
        Assert.Contains("lighthouse: Built 13", watched["light"]);
        Assert.Contains("pool: Customizeable b", watched["pool"]);
        Assert.Contains("snowbear: Built built", watched["snowbear"]);
        Assert.Contains("snowbear: Built gone", watched["thaw"]);
        Assert.DoesNotContain(watched["gate"], x => x.StartsWith("granny lives"));
    }

    /// <summary>The town after each of them.</summary>
    static Dictionary<string, List<string>> PlayAll(bool skip)
    {
        using var player = new Audience();
        var towns = new Dictionary<string, List<string>>();
        player.SitThrough(skip);
        player.OpenAllAreas();
        // The first quest is left out, since its scene was sat through above. The others have to
        // come in the order of the list, because each must be open when its turn comes.
        foreach (var quest in QuestSystem.Instance!.AllQuests.Values.Skip(1).Where(x => x.ActionsOnFinish != ""))
        {
            Assert.True(quest.Status == Quest.State.Available, $"{quest.Id} isn't open in its turn");
            player.Do(quest, skip);
            towns[quest.Id] = player.Town();
        }

        foreach (var (folder, name) in SideScenes())
        {
            // Play has to say that the scene was found and begun. Otherwise the town would be
            // noted down unchanged and both runs would agree about nothing.
            Assert.True(SideCutscene.Play(folder, name));
            player.SitThrough(skip);
            towns[$"{folder}/{name}"] = player.Town();
        }

        Assert.Empty(player.Game.Errors);
        return towns;
    }

    /// <summary>Those of no quest.</summary>
    static IEnumerable<(string Folder, string Name)> SideScenes() =>
        from folder in new[] { Constants.PATH_TO_SHOP_CUTSCENE_ACTIONS, Constants.PATH_TO_TRAINING_CUTSCENE_ACTIONS, ActionManager.QuestFolder }
        from file in ContentFiles.List("resources/SettingsBundles/" + folder, ".xml")
        let name = Path.GetFileNameWithoutExtension(file)
        where !name.EndsWith("Start") && !name.EndsWith("Finish")
        select (folder, name);

    [Fact]
    public void Nobody_waits_more_than_three_seconds_for_a_walk_and_whoever_speaks_is_seen_above_the_dialogue()
    {
        // A wider one shows more to the left and to the right.
        using var player = new Audience(speed: 1, new Vector2(1024, 768));
        List<string> faults = [];
        List<UIBubble> bubbles = [];
        var (waited, read) = (0f, 0f);
        // Runs on each step of the game: it looks for faults first and answers the dialogue last,
        // so that a line is judged while it is still on the screen.
        void Watch()
        {
            var stage = Audience.Manager.StageQueue.FirstOrDefault();
            var holder = stage?.ActionQueue.Find(x => x.IsRunning());
            // Reported when the wait is over: waited still holds its whole length here and is set
            // back to 0 in the next line.
            if (holder is not WaitForWalkersAction && waited > 3) faults.Add($"{stage!.ParentQuest!.Id}: a walk of {waited:0.0} s");
            waited = holder is WaitForWalkersAction ? waited + Clock.Delta : 0;
            bubbles.Clear();
            UIGameWindow.Current!.bubbles.Host.FindAll(bubbles);
            foreach (var bubble in bubbles)
            {
                // Bubbles without a character, and those outside the scene of a quest, are passed
                // over.
                if (bubble.Speaker?.Host.Get<BaseCharacter>() is not { } speaker || stage?.ParentQuest!.Id is not { } id) continue;
                if (speaker.IsHidden) faults.Add($"{id}: {speaker.characterName} speaks from behind a building");
                if (bubble is UIDialogueBubble { dialogueTextElement: not null })
                    faults.AddRange(Covered(bubble, speaker).Select(x => $"{id}: the words of {speaker.characterName} cover the face of {x}"));
            }

            faults.AddRange(Overrun().Select(x => $"{stage?.ParentQuest!.Id}: {x}"));
            // Somebody hides the speaker if he stands still less than 2.5 before him and less than
            // 0.3 to the side, and if his dialogueOffset is higher than 0.7 of the speaker's. A
            // child or an animal below that doesn't count.
            if (Audience.Dialogue.DialogueBubble!.Speaker is { } talking) faults.AddRange(Hidden(talking).Select(x => $"{stage?.ParentQuest!.Id}: {x}"));
            read = Audience.Dialogue.WaitsForAccept ? read + Clock.Delta : 0;
            // A line that waits for the player is left for 1.5 s before its speaker is judged and
            // the line is answered. While nothing waits, read is 0 and the step goes on to
            // Respond.
            if (read is > 0 and < 1.5f) return;
            // The speaker's place is taken as a share of the screen, so the limits don't depend on
            // its size. On 768 rows a height of 300 is 0.39, which is below 0.42 and so a fault.
            // The Offstage lines are excepted, as their speakers needn't be in view.
            if (read > 0 && !Offstage.Any(Audience.Dialogue.dialogueTextElement.Text.Contains)
                && CameraController.Instance!.MainCamera.ToScreen(Audience.Dialogue.DialogueBubble!.GetMapPosition()).AsVector2() / Device.ScreenSize
                    is var head and not { X: > 0.05f and < 0.95f, Y: > 0.42f and < 0.95f })
                faults.Add($"{stage!.ParentQuest!.Id}: \"{Audience.Dialogue.dialogueTextElement.Text}\" comes from {head:0.00}");
            player.Respond(skip: false);
        }

        // Has to be set before the first quest starts: the loop below never answers a line itself.
        player.Game.OnStep = Watch;
        player.OpenAllAreas();
        foreach (var quest in QuestSystem.Instance!.AllQuests.Values.Where(x => x.ActionsOnFinish != ""))
        {
            foreach (var step in new Action[] { quest.Start, quest.Complete })
            {
                // A quest can be complete after its start already, and then it isn't completed a
                // second time.
                if (quest.Status != Quest.State.Complete) step();
                player.Game.Until(() => !ActionManager.IsPlaying, "the scene doesn't end", seconds: 60);
            }
        }

        // A fault that lasts is added again on each step, so equal ones are joined here.
        Assert.True(faults.Count == 0, string.Join('\n', faults.Distinct()));
    }

    /// <summary>Those who stand before one who speaks, and are as high.</summary>
    static IEnumerable<string> Hidden(Transform speaker) =>
        from near in Crowd.Walkers
        where near.Transform != speaker && near.baseCharacter is { IsOnStage: true } other && !near.IsMoving
            && other.dialogueOffset.Y > speaker.Host.Get<BaseCharacter>()!.dialogueOffset.Y * 0.7f
        let gap = speaker.Position - near.Transform.Position
        where MathF.Abs(gap.X) < 0.3f && gap.Z is > 0 and < 2.5f
        select $"{near.Name} stands before {speaker.Name}, who speaks";

    /// <summary>Those through whom the van drives.</summary>
    static IEnumerable<string> Overrun() =>
        from van in Crowd.Walkers
        where van is { Name: "van", IsMoving: true, baseCharacter: { IsOnStage: true, IsHidden: false } }
        from near in Crowd.Walkers
        where near != van && near.baseCharacter is { IsOnStage: true, IsHidden: false } && Vector3.Distance(van.Transform.Position, near.Transform.Position) < 0.35f
        select $"the van drives through {near.Name}";

    /// <summary>
    /// Names those standing still whose face lies under the paper of a bubble. The face is taken at
    /// three quarters of the dialogueOffset and moved down by 22 before the test, so that one 10
    /// above the lower edge falls out, at -12.
    /// </summary>
    static IEnumerable<string> Covered(UIBubble bubble, BaseCharacter speaker) =>
        from near in Crowd.Walkers
        where near.baseCharacter is { IsOnStage: true } other && other != speaker && !near.IsMoving
        let paper = (UiRect)bubble.Transform
        let face = CameraController.Instance!.MainCamera.ToScreen(near.baseCharacter!.Picture.Position + near.baseCharacter.dialogueOffset * 0.75f)
        // Below the words there is clear room for the tail.
        where paper.Rect.Contains(paper.PointAt(face.AsVector2()) - new Vector2(0, 22))
        select near.Name;

    [Theory]
    [InlineData(1)]
    [InlineData(2)]
    [InlineData(3)]
    public void Strollers_are_neither_among_the_people_of_a_scene_nor_in_front_of_them_or_of_each_other(int seed)
    {
        using var player = new Audience(speed: 6, seed: seed);
        HashSet<string> faults = [];
        // Whoever has acted in the present scene. He stays in it after his exit, so that he isn't
        // taken for a stroller while he walks off.
        HashSet<MovementController> cast = [];
        player.Game.OnStep = () =>
        {
            player.Respond(skip: false);
            // Emptied between scenes and while the next one is about to begin, or the cast of one
            // scene would be excused in the next.
            if (!ActionManager.IsPlaying || ActionManager.IsAboutToBegin) cast.Clear();
            if (!ActionManager.IsPlaying) return;
            var acting = Crowd.Walkers.Where(x => !x.IsLeaving && x.baseCharacter is { IsOnStage: true }).ToList();
            cast.UnionWith(acting);
            // A stroller is too near within 1 of an actor, or up to 3 before him when less than
            // 0.3 to the side. At 0.2 to the side and 2 in front he is a fault, at 0.5 and 2 he is
            // not.
            faults.UnionWith(
                from other in Crowd.Walkers
                where other.IsOnFoot && !cast.Contains(other)
                from actor in acting
                let gap = actor.Transform.Position - other.Transform.Position
                // The second one stands before the actor, and is as high.
                where gap.Length() < 1 || Math.Abs(gap.X) < 0.3f && gap.Z is > 0 and < 3
                select $"{Audience.Manager.StageQueue.FirstOrDefault()?.ParentQuest?.Id}: {other.Name} beside {actor.Name}");
            var looking = Crowd.Walkers.Where(x => x.IsLookingOn).ToList();
            // Onlookers are compared in pairs, in both orders. Two at the same depth count as
            // well, since a gap of 0 is included.
            faults.UnionWith(
                from near in looking
                from far in looking
                let gap = far.Transform.Position - near.Transform.Position
                where near != far && Math.Abs(gap.X) < 0.3f && gap.Z is >= 0 and < 1.5f
                select $"{Audience.Manager.StageQueue.FirstOrDefault()?.ParentQuest?.Id}: {near.Name} looks on before {far.Name}");
        };
        foreach (var quest in QuestSystem.Instance!.AllQuests.Values.Where(x => x.ActionsOnFinish != ""))
        {
            // The chapter is asked for anew before each quest, so the number grows with the story:
            // 30 in chapter 3.
            player.Reach(10 * QuestSystem.Instance.GetCurrentChapter()!.No);
            foreach (var step in new Action[] { quest.Start, quest.Complete })
            {
                if (quest.Status != Quest.State.Complete) step();
                player.Game.Until(() => !ActionManager.IsPlaying, "the scene doesn't end", seconds: 60);
                player.Game.Play(0.7f);
            }
        }

        foreach (var (folder, name) in SideScenes())
        {
            Assert.True(SideCutscene.Play(folder, name));
            player.Game.Until(() => !ActionManager.IsPlaying, "the scene doesn't end", seconds: 60);
            player.Game.Play(0.7f);
        }

        Assert.True(faults.Count == 0, string.Join('\n', faults));
    }

    [Fact]
    public void Who_has_no_part_in_a_scene_is_gone_when_it_opens_looks_on_from_its_edge_and_walks_on_after_it()
    {
        using var player = new Audience(speed: 1);
        player.SitThrough(skip: true);
        var idler = GameController.FindCharacter("tansy")!;
        var walker = idler.MovementController!;
        var (square, gate) = (walker.pathfinder!.GetNamedPoint("square"), walker.pathfinder.GetNamedPoint("gate"));
        // Ends what she is doing, so that her own plans don't lead her away from the place where
        // she is put.
        idler.CharacterAI!.Finish();
        walker.PlaceAt(gate, -1);
        // He appears at the gate, just where she stands. The long pause keeps the scene open for
        // all that is checked below.
        Audience.Play([new ShowCutSceneNode(), new AddCharacterNode { characterName = "osgood", place = "gate" }, new PauseNode { Duration = 20 }, new HideCutSceneNode()]);
        player.Game.Until(() => GameController.FindCharacter("osgood") is { IsOnStage: true }, "he doesn't appear");
        Assert.True(Vector3.Distance(gate, idler.Transform.Position) > 5);

        idler.CharacterAI.Finish();
        walker.PlaceAt(square, -1);
        // Sent off while the scene plays, on a way that leads past the gate.
        walker.MoveToTarget("road", 1, -1, deleteObj: false);
        // As a bird would flutter.
        var figure = idler.Host.Get<CharacterFigure>()!;
        figure.flightHeight = 0.5f;
        player.Game.Until(() => walker.IsLookingOn, "she walks through the scene", seconds: 10);
        // She has stopped at the edge, neither among the actors nor far from them, and still in
        // the air. A second later she has to be down on the ground.
        Assert.InRange(Vector3.Distance(gate, idler.Transform.Position), 2, 3.5f);
        Assert.True(figure.art.LocalPosition.Y > 0);
        player.Game.Play(1);
        Assert.Equal((true, 0), (walker.IsLookingOn, figure.art.LocalPosition.Y));
        player.SitThrough(skip: false);
        // Coming within 1 of the gate shows that she took up her walk again, for she had stopped
        // at least 2 away.
        player.Game.Until(() => Vector3.Distance(gate, idler.Transform.Position) < 1, "she stays there", seconds: 10);
    }

    [Fact]
    public void Killed_in_a_scene_the_game_comes_back_before_its_quest_and_after_it_with_everything()
    {
        using var player = new Audience();
        var game = player.Game;
        player.SitThrough(skip: true);
        player.Do(QuestSystem.Instance!.GetQuestByName("gate")!, skip: true);
        // The star is the price of the quest. It is saved with the town, so that each return finds
        // it unspent.
        game.Game.AddCurrency(1, SoftCurrencyType.Stars);
        StorageController.Instance!.SaveAll(fromMatch3: false);
        var before = player.Town();

        // The pool's scene builds, lets choose, sends a letter and pays for the day: each time it gets one stage further.
        for (var stages = 1; ; stages++)
        {
            // Looked up again in each round, because the game was killed and entered anew since
            // the last one.
            var pool = QuestSystem.Instance!.GetQuestByName("pool")!;
            Assert.Equal(Quest.State.Available, pool.Status);
            pool.TakePrice();
            pool.Start();
            // With four stages, the first round stops when 3 are left and the fourth when none is,
            // which ends the loop without a kill.
            var left = Audience.Manager.StageQueue.Count - stages;
            // The pattern is always true: it is there to call Respond before each look at the
            // queue, whatever it returns.
            game.Until(() => player.Respond(skip: true) is var _ && Audience.Manager.StageQueue.Count <= left, "the scene hangs");
            if (left == 0) break;
            game.Kill();
            game.EnterTown();
            // A scene that was broken off leaves nothing behind, not even the price that was
            // taken.
            Assert.Equal(before, player.Town());
        }

        player.SitThrough(skip: true);
        var after = player.Town();
        // Nothing is saved by the test after the scene, so what comes back is what the game itself
        // has stored.
        game.Kill();
        game.EnterTown();
        Assert.Equal(after, player.Town());
        // The town may hold more than these three. They stand for what was chosen, paid and sent
        // in the scene.
        Assert.Superset(new HashSet<string> { "pool: Customizeable b", "Stars: 0", "letter Welcome" }, after.ToHashSet());
    }
}
