/*
 * Plays short made-up scenes before an Audience and checks what they leave in the town, for four
 * ways of watching or skipping them. Cases yields scenes together with the state they must lead
 * to, and See plays one in the given way and returns when it is over. The other two tests follow
 * walks that are cut short and a scene that contains a level. Play and Manager come from Audience
 * by the static using.
 */
using System.Linq;
using Business;
using CharacterSystem;
using Match3Engine;
using Xunit;
using static Brisvale.Game.Tests.Audience;

namespace Brisvale.Game.Tests;

/// <summary>The kinds of steps that no scene of the story takes, in the town after its first scene.</summary>
public sealed class SeldomStepsTests
{
    /// <summary>A scene, what it says about the town afterwards, and what that has to be.</summary>
    sealed record Case(string Name, ActionNode[] Steps, Func<object?> Left, object? Expected);

    public enum Way
    {
        Watched,

        /// <summary>Before any of its steps has begun.</summary>
        SkippedAtOnce,

        /// <summary>While one of them runs.</summary>
        SkippedLater,

        /// <summary>By the button of the dialogue, which ends the talk only.</summary>
        SkippedTalk,
    }

    [Theory]
    [InlineData(Way.Watched)]
    [InlineData(Way.SkippedAtOnce)]
    [InlineData(Way.SkippedLater)]
    [InlineData(Way.SkippedTalk)]
    public void Each_ends_and_leaves_the_same_whether_it_is_watched_or_skipped(Way way)
    {
        using var player = new Audience();
        player.SitThrough(skip: true);
        // Faults are gathered instead of asserted at once, so that one run names all the cases
        // that went wrong.
        List<string> faults = [];
        // The cases share one game and follow one another in it: what one leaves is the ground for
        // the next.
        foreach (var (name, steps, left, expected) in Cases(player.Game))
        {
            See(player, way, steps);
            // Windows close, and a held gesture ends by itself.
            player.Game.Play(0.5f);
            if (!Equals(expected, left())) faults.Add($"{name}: {left()} and not {expected}");
        }

        Assert.True(faults.Count == 0, string.Join('\n', faults));
        Assert.Empty(player.Game.Errors);
    }

    /// <summary>Only what has begun goes on after a skip.</summary>
    [Theory]
    [InlineData(Way.Watched, "goal", "goal", true)]
    [InlineData(Way.SkippedAtOnce, "start", "start", false)]
    [InlineData(Way.SkippedLater, "goal", "on the way", true)]
    [InlineData(Way.SkippedTalk, "goal", "goal", true)]
    public void A_skip_decides_how_far_somebody_walks_and_whether_he_is_given_something_to_do(Way way, string toPoint, string toOneOfSeveral, bool isGiven)
    {
        using var player = new Audience();
        player.SitThrough(skip: true);
        var osgood = GameController.FindCharacter("osgood")!;
        // He has no plans of his own.
        osgood.CharacterAI!.Enable(false);
        var square = TownSpace.ToWorld(Assets.Load<TownMap>("Town/map")!.points.Find(x => x.name == "square")!.at);
        // After a finished first walk he stands in the square, so both goals are 3 away, well
        // beyond the 0.5 that counts as having arrived.
        Vector3[] several = [square + Vector3.UnitX * 3, square - Vector3.UnitX * 3];

        // The map's Z goes into the step's y. Skipped while it runs, this walk still reaches its
        // goal, whereas the next one, to one of several points, stops short of it.
        Assert.Equal(toPoint, Walk(new GoToPointNode { CharacterName = "osgood", x = square.X, y = square.Z }, square));
        Assert.Equal(toOneOfSeveral, Walk(new GoToRandomPointNode { CharacterName = "osgood", points = [.. several] }, several));
        // Skipped before it has begun, the step adds nothing to his queue. In the other three ways
        // the stage is there afterwards.
        See(player, way, new AddActionStageNode { characterName = "osgood", idleObject = "addressFinish", stage = "stage" });
        Assert.Equal(isGiven, osgood.CharacterAI.ActionQueue.Any(x => x.Name == "stage"));
        Assert.Empty(player.Game.Errors);

        // Plays one walk in the way under test, waits until he stands still, and names where that
        // is. An unchanged position is tested first, so somebody who already stood at the goal and
        // didn't move gives "start".
        string Walk(ActionNode step, params Vector3[] goals)
        {
            var start = osgood.GetPosition();
            See(player, way, step);
            player.Game.Until(() => !osgood.MovementController!.IsMoving, "he walks on and on");
            var end = osgood.GetPosition();
            // A walk ends at the waypoint nearest to its goal.
            return end == start ? "start" : goals.Any(x => Vector3.Distance(x, end) < 0.5f) ? "goal" : "on the way";
        }
    }

    /// <summary>
    /// A level started by a scene is loaded even if the scene is skipped at once. What differs is
    /// whether the scene is still playing while the level is open.
    /// </summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void A_scene_with_a_level_ends_with_the_win_and_at_once_when_it_is_skipped(bool skip)
    {
        using var player = new Audience();
        player.SitThrough(skip: true);
        Play([new StartMatch3Node { Level = 1 }]);
        if (skip) Manager.NextStage();
        player.Game.Until(() => SceneLoader.IsInLevel && SceneLoader.IsAtRest, "no level");
        // Watched, the scene stays open behind the level and goes on after it. Skipped, it is
        // already over here.
        Assert.Equal(!skip, ActionManager.IsPlaying);

        LevelTry.Current!.End(LevelOutcome.Won);
        player.Game.Game.QuitMatch3Level();
        player.Game.Until(() => player.Game.IsInTown, "no town");
        // Plays out what is left of the watched scene after the return to the town.
        player.SitThrough(skip: false);
        Assert.Empty(player.Game.Errors);
    }

    /// <summary>
    /// Plays the steps as one scene, skips it as the way demands and waits for its end. The two
    /// hiding steps close text and dialogue, as a scene has to do by its own steps.
    /// </summary>
    static void See(Audience player, Way way, params ActionNode[] steps)
    {
        Play([.. steps, new HideTextNode(), new HideCutSceneNode()]);
        // Comes straight after Play, with no step of the game in between, so that none of the
        // steps has begun.
        if (way == Way.SkippedAtOnce) Manager.NextStage();
        if (way is Way.SkippedLater or Way.SkippedTalk) player.Game.Step(2);
        // A scene of quick steps may be over by now, and then there is nothing left to skip.
        if (way == Way.SkippedLater && ActionManager.IsPlaying) Manager.NextStage();
        if (way == Way.SkippedTalk) Manager.SkipDialogActions();
        // Without skipping here, so that the way alone decides what is cut short.
        player.SitThrough(skip: false);
    }

    /// <summary>
    /// Being an iterator, it runs the code before a yield only when the case before it has been
    /// played and checked. Preparations therefore see the town as the earlier cases left it, and
    /// the order of the cases matters. Left is a function for the same reason: it is called after
    /// the scene.
    /// </summary>
    static IEnumerable<Case> Cases(HeadlessGame app)
    {
        var game = app.Game;
        Building market = Building.Named("market")!, parlour = Building.Named("parlour")!;
        string Looks(Building x) => $"{x.CurrentState} {x.CurrentSkin}";
        BaseCharacter? Find(string name) => GameController.FindCharacter(name);

        var crafts = new[] { "frame", "roof" }.Select(x => new SceneObject(x)).ToArray();
        // The stages are bare objects, of which the one named last has to be active alone: "False
        // True" stands for frame and roof. The pause between the steps gives a later skip
        // something to interrupt.
        market.Object!.buildingCraftStages = crafts;
        yield return new("craft stage",
            [new BuildingCraftStageNode { BuildingName = "market", CraftStage = "frame" }, new PauseNode { Duration = 1 },
                new BuildingCraftStageNode { BuildingName = "market", CraftStage = "roof" }],
            () => string.Join(' ', crafts.Select(x => x.Active)), "False True");

        parlour.MakeCustomizeable();
        // Puts on a and then b, so that the step has an earlier look, a, to go back to.
        foreach (var look in new[] { "a", "b" }) parlour.ChangeCustomizeSkin(look, BuildingTransitionType.FromCustomize);
        yield return new("look before", [new BuildingProgressLastSkinNode { BuildingName = "parlour" }], () => Looks(parlour), "Customizeable a");
        yield return new("look of the shop", [new BuildingShopSkinNode { BuildingName = "parlour", CurrentSkin = "c" }],
            () => Looks(parlour), "Customizeable c");

        // What the cart needs before it can be built: a zone to stand in and a blueprint under its
        // own name.
        Templates.Add("""
            <Templates>
              <Object name="Zone"><MeshView /><GeneratedMesh meshFilter="#self" /><BuildZone mesh="#self" /></Object>
              <Object name="Business/BusinessBlueprints/cart"><BusinessBuilding /></Object>
            </Templates>
            """);
        Templates.Make("Zone");
        var cart = new TimedActionBusinessNode { businessName = "cart", maxLvl = 2, time = [60, 60], overrideSpriteReference = "Coin" }.GetBuilding();
        game.BuildManager.items.Add(cart);
        // Level 5 is asked for, but with a maxLvl of 2 the cart ends at level 1. It stands in zone
        // 0, the one made above.
        yield return new("business", [new BusinessBuildNode { BusinessName = "cart" }, new IncreaseBusinessLevelActionNode { BusinessName = "cart", Level = 5 }],
            () => (cart.state, cart.buildZoneID, cart.level), (BusinessItem.State.Built, 0, 1));

        var square = TownSpace.ToWorld(Assets.Load<TownMap>("Town/map")!.points.Find(x => x.name == "square")!.at);
        // Nobody called quentin has to be there before: the step brings him into the town and into
        // the saved data. The next case needs him, for it takes him out of both.
        yield return new("a walk of somebody new", [new GoToNode { CharacterName = "quentin", x = square.X, y = square.Z }],
            () => (Find("quentin") != null, Saved("quentin")), (true, true));
        yield return new("somebody goes", [new RemoveCharacterNode { characterName = "quentin" }],
            () => (Find("quentin") != null, Saved("quentin")), (false, false));
        yield return new("a gesture for a time", [new AnimWithDirectionNode { CharacterName = "osgood", Animation = "sit", Time = 2, DirectionToLook = 0 }],
            () => Find("osgood")!.AnimController!.Animator!.Bool("sit"), false);
        // Two entries dress the same character, by different quests. The one for hello has to win,
        // although the one for light comes later in the list.
        yield return new("dressed by the story",
            [new SetSkinByQuestNode { skinDatas = [new() { characterName = "osgood", skinName = "apron", questId = "hello" },
                new() { characterName = "osgood", skinName = "default", questId = "light" }] }],
            () => Find("osgood")!.skinManager.currentSkin, "apron");

        var view = CameraController.Instance!;
        // Taken before both cases of the camera. The first has to change the rectangle and the
        // second to bring this one back, which proves something only in this order.
        var limits = view.cameraVisibleRect;
        yield return new("no limits of the view", [new CameraRectNode { useLock = false }], () => view.cameraVisibleRect == limits, false);
        yield return new("limits of the view", [new CameraRectNode { useLock = true }], () => view.cameraVisibleRect == limits, true);
        yield return new("a lesson closes", [new ShowFueNode { stageName = "open_shop" }, new HideFueNode { stageName = "open_shop" }],
            () => UIGameFUEWindow.Visible == null, true);
        foreach (var journal in new ActionNode[] { new OpenJournalNode { openJournal = true }, new OpenQuestsNode(), new OpenAnimalQuestsNode() })
            yield return new(journal.GetType().Name, [journal], () => app.IsClosed(UIConstants.WINDOW_JOURNAL), true);

        yield return new("an item of the shop", [new SetShopItemStatusNode { ShopItemKey = "statue", Status = Shop.Status.unlocked }],
            () => Shop.ShopController.Instance!.shopItems.Find(x => x.key == "statue")!.status, Shop.Status.unlocked);
        yield return new("a training", [new UnlockTrainingItemNode { trainingItemKey = "joke" }],
            () => Training.TrainingController.Instance!.Find("joke")!.currentStatus, Shop.Status.unlocked);
        // Only the new quest is looked at afterwards. The other steps have to end and to log no
        // error, which the test checks after the last case.
        yield return new("notes and reports",
            [new AddQuestNode { newQuestName = "gate" }, new ShowSpeedupWindowNode(), new AnalyticsTutorialStepNode { TutorialStepID = "a" },
                new TrackQuestCompletedNode(), new UnlockAchievementNode()],
            () => QuestSystem.Instance!.GetQuestByName("gate")!.Status, Quest.State.Available);
        var life = Find("osgood")!.CharacterAI!;
        // Any action he has at this moment will do for the removal. It is read here, once the
        // earlier cases are through.
        var known = life.AvailableActions.Keys.First();
        yield return new("what somebody may do", [new IdleAnimationsNode { Character = "osgood", ToAdd = ["bakerClickActions"], ToRemove = [known] }],
            () => (life.AvailableActions.ContainsKey("Bubbles 1"), life.AvailableActions.ContainsKey(known)), (true, false));
    }

    /// <summary>
    /// Asks the stored data and not the town, so that a case can tell somebody who is merely gone
    /// from somebody who is also forgotten.
    /// </summary>
    static bool Saved(string name) => StorageController.Instance!.data.characterData.сharacters.Exists(x => x.CharacterName == name);
}
