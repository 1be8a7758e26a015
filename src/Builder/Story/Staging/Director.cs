using System.Linq;
using System.Xml.Linq;
using Brisvale.Game;

namespace Brisvale.Builder;

/// <summary>Turns one scene into nodes. It keeps track of where everybody stands and what the camera shows, and adds what the script leaves unsaid.</summary>
sealed partial class Director
{
    const float PauseSeconds = 1, BuildSeconds = 1.7f;
    const int AnimalAreaCoins = 100, LongestName = 14;

    readonly Script script;
    readonly SceneText scene;
    readonly GeneratedTexts texts;
    readonly Floor floor;
    readonly NodeList nodes = new();
    readonly List<Actor> actors = [];

    /// <summary>Of the step at hand.</summary>
    int index;

    /// <summary>Something has been shown since the last stop that the player may want to skip.</summary>
    bool isShowing;

    /// <summary>The middle of what the player last saw being built.</summary>
    Vector3? lastBuilt;

    /// <summary>It opens when the player next has something to choose: a look, or at the end of the scene.</summary>
    string? tutorial;

    public Director(Script script, SceneText scene, TownMap map, GeneratedTexts texts)
    {
        (this.script, this.scene, this.texts) = (script, scene, texts);
        // Nobody walks through an area that lies beyond all places of the scene: it may be closed.
        var places = scene.Steps.Where(x => x.Kind is StepKind.Enter or StepKind.Cast or StepKind.Walk or StepKind.Camera).Select(x => x.What).ToHashSet();
        floor = new Floor(map, map.points.Where(x => places.Contains(x.name)).Select(x => x.area).DefaultIfEmpty().Max());
    }

    Step? Next => scene.Steps.ElementAtOrDefault(index + 1);

    public XElement Compile(Action<Source, string> fault)
    {
        nodes.Play("ShowCutSceneNode");
        for (index = 0; index < scene.Steps.Count; index++)
        {
            var step = scene.Steps[index];
            try
            {
                Direct(step);
            }
            catch (ScriptFault e)
            {
                fault(step.At, e.Message);
            }
        }

        End();
        return nodes.ToAsset(scene.At);
    }

    void Direct(Step step)
    {
        if (step.Kind is StepKind.Enter or StepKind.Cast)
        {
            Cast(step);
            return;
        }

        if (step.Kind is StepKind.OpenTab or StepKind.Teach)
        {
            if (tutorial != null) throw new ScriptFault($"the tutorial \"{tutorial}\" is still to come");
            tutorial = step.Kind == StepKind.OpenTab ? "open_" + step.What : step.What;
            return;
        }

        if (step.Kind is StepKind.Friend or StepKind.Photo or StepKind.Coins or StepKind.Wear or StepKind.ThenPlay
            || step is { Kind: StepKind.Letter, How: "later" })
        {
            Give(step);
            return;
        }

        OpenShot();
        if (step.Kind is StepKind.Choose or StepKind.AskName or StepKind.Letter or StepKind.Reward or StepKind.OpenArea or StepKind.Show) Ask(step);
        else Show(step);
    }

    /// <summary>Steps that the player watches.</summary>
    void Show(Step step)
    {
        isShowing = true;
        switch (step.Kind)
        {
            case StepKind.Line: Say(step); break;
            case StepKind.Bubble: Bubble(step); break;
            case StepKind.Caption: Caption(step); break;
            case StepKind.Walk: Walk(step); break;
            case StepKind.Leave: Leave(step); break;
            case StepKind.Do: Gesture(step); break;
            case StepKind.Camera: Camera(step); break;
            case StepKind.Pause: nodes.Wait(PauseSeconds); break;
            case StepKind.Sound: nodes.Play("AudioClipNode", new { containerName = "AudioContainer", clipName = step.What }); break;
            case StepKind.Build: Build("BuildingProgressNode", step); break;
            case StepKind.Begin: Build("BuildingBuildNode", step); break;
            case StepKind.Finish: Build("BuildingFinishNode", step); break;
        }
    }

    /// <summary>Steps that take no time.</summary>
    void Give(Step step)
    {
        switch (step.Kind)
        {
            case StepKind.Friend: nodes.Begin("UnlockJournalFriendNode", new { friendId = step.What }); break;
            case StepKind.Photo: nodes.Begin("UnlockStoryPhotoNode", new { photoId = step.What }); break;
            case StepKind.Letter: nodes.Begin("AddMailNode", new { mailName = step.What }); break;
            case StepKind.Coins: nodes.Begin("GiftActionNode", new { giftsName = "Coins" + step.What }); break;
            case StepKind.Wear: nodes.Play("CharacterChangeSkinNode", new { characterName = Find(step.Who[0]).Name, skinName = step.What }); break;
            case StepKind.ThenPlay when Next != null: throw new ScriptFault("\"then play\" is a scene's last line");
        }
    }

    /// <summary>Steps at which the player has to act; a skip ends before them.</summary>
    void Ask(Step step)
    {
        Stop();
        switch (step.Kind)
        {
            case StepKind.Choose:
                Teach();
                nodes.Play("BuildingCustomizeNode", new { buildingName = floor.Building(step.What).id });
                // The window of the looks has moved the camera.
                Aim(shot!, wait: false);
                break;
            case StepKind.AskName:
                nodes.Play("SetUserStringNode",
                    new { inputStringKey = "name", defaultValue = "Friend", localizationTextKey = "UserInput.Name", characterLimit = LongestName });
                break;
            case StepKind.Letter: nodes.Play("ShowMailNode", new { mailName = step.What, waitForClose = true }); break;
            case StepKind.Reward when step.What == "login": nodes.Play("ShowGetFacebookAwardNode"); break;
            case StepKind.Reward: nodes.Play(step.What == "day" ? "DailyRewardNode" : "ChapterRewardNode"); break;
            case StepKind.Show: OpenWindow(step.What); break;
            case StepKind.OpenArea:
                nodes.Play("UnlockAnimalAreaJournalNode", new { areaId = step.What, rewardValue = AnimalAreaCoins, currencyType = SoftCurrencyType.Coins });
                break;
        }

        nodes.NewStage();
    }

    /// <summary>The window finds its captions by its name: "NightPopup.1" and so on.</summary>
    void OpenWindow(string name)
    {
        nodes.Play("OpenPopupNode", new { nameId = name });
        for (var number = 1; Next is { Kind: StepKind.Caption } caption; number++, index++) texts.Add("Dialogues", $"{name}.{number}", caption.What);
        // It still covers the town when the scene goes on.
        for (; Next is { Kind: StepKind.Build } step; index++) nodes.Play("BuildingProgressNode", new { buildingName = step.What, progressSkin = step.How });
    }

    /// <summary>A skip ends here, so the picture is then set up again as one who watched has it.</summary>
    void Stop()
    {
        if (!isShowing) return;
        foreach (var actor in actors) Halt(actor);
        nodes.Play("HideTextNode");
        ForgetTalk();
        nodes.NewStage();
        foreach (var actor in actors.Where(x => x.State == Actor.Motion.Standing))
        {
            if (actor.HasWalked) Put(actor, actor.Position);
            if (actor.Held.Length > 0) SetGesture(actor, actor.Held, true);
            actor.HasWalked = false;
        }

        if (shot != null) Aim(shot, wait: false, again: true);
        isShowing = false;
    }

    void Build(string kind, Step step)
    {
        var middle = floor.Middle(floor.Building(step.What).id);
        // What is changed out of sight, like the fountain that the bath has left, needs no show.
        var isSeen = step.How.Length == 0 || shot!.Shows(middle) || int.TryParse(step.How, out _);
        if (isSeen)
        {
            LowerText();
            lastBuilt = middle;
            if (!shot!.Shows(middle)) Aim(new Shot(middle, Shot.Usual), wait: true);
            foreach (var actor in actors) Turn(actor, middle, away: true);
        }

        var skin = step.How.Length > 0 ? step.How : "built";
        if (scene.Kind == SceneKind.Shop)
        {
            Offer(step.What, skin);
            return;
        }

        nodes.Play(kind, new { buildingName = step.What, progressSkin = skin });
        if (isSeen) nodes.Wait(BuildSeconds);
    }

    /// <summary>What the shop builds is paid when the player keeps it. The question has a stage of its own, so that no skip passes it.</summary>
    void Offer(string buildingName, string skinName)
    {
        nodes.NewStage();
        nodes.Play("BuildingCustomizeShopNode", new { buildingName, skinName });
        nodes.NewStage();
    }

    void End()
    {
        OpenShot();
        Stop();
        foreach (var actor in actors)
        {
            Release(actor);
            nodes.Begin("IdleEnableNode", new { character = actor.Name, enable = true });
        }

        nodes.Begin("CameraZoomNode", new { zoomValue = 1 });
        nodes.Play("HideCutSceneNode");
        if (scene.Steps.LastOrDefault()?.Kind == StepKind.ThenPlay) nodes.Play("OpenMatch3WindowNode");
        else if (QuestOpened() is { } next) nodes.Play("AddQuestNotificationNode", new { newQuestName = next.Id, duration = 3 });
        Teach();
    }

    void Teach()
    {
        if (tutorial != null) nodes.Play("ShowFueNode", new { stageName = tutorial });
        tutorial = null;
    }

    /// <summary>
    /// One that opens with the end of this scene; at the end of a day, the first one of the next. If others still hold it back, the note doesn't come.
    /// </summary>
    QuestRow? QuestOpened()
    {
        if (scene.Kind != SceneKind.Quest || script.Quests.Find(x => x.FinishScene == scene.Asset) is not { } quest) return null;
        return script.After(quest).MinBy(x => x.OpensAfter.Length) ?? script.Quests.SkipWhile(x => x != quest).Skip(1).Take(1).FirstOrDefault(x => x.Line == QuestLine.Story);
    }

    Actor Find(string id) => actors.Find(x => x.Id == id) ?? throw new ScriptFault($"\"{id}\" isn't in this scene yet");

    /// <summary>One who is new has no spot yet and isn't among the actors.</summary>
    Actor FindOrMake(string id) =>
        actors.Find(x => x.Id == id) ?? new Actor(id, RoleOf(id), enters: scene.Steps.Exists(x => x.Kind == StepKind.Enter && x.Who.Contains(id)));

    Role RoleOf(string id) => script.Cast.GetValueOrDefault(id.Split('#')[0]) ?? throw new ScriptFault($"\"{id}\" isn't in the cast");
}
