namespace Brisvale.Game;

/// <summary>Plays cutscenes, stage after stage. While it runs nothing is saved; it saves when its queue is empty.</summary>
public sealed partial class ActionManager : TallowSingleton<ActionManager>, IActionOwner
{
    public const string QuestFolder = Constants.PATH_TO_DATACARD_ACTIONS;

    static Action? OnFinishCallback;

    /// <summary>Of all that is queued.</summary>
    readonly PictureStock pictures = new() { Waits = true };

    readonly SceneGround ground = new();
    bool hasSkipped;

    public static event Action? OnQueueFinished;

    public List<ActionStage> StageQueue { get; } = [];

    public bool IsRunning
    {
        get;
        set
        {
            field = value;
            Wake();
        }
    }

    public bool IsPaused { get; private set; }

    /// <summary>The cutscene's pictures are there, so it may begin.</summary>
    public bool IsLoaded { get; private set; }

    /// <summary>A cutscene plays; false where there is no town.</summary>
    public static bool IsPlaying => HasInstance && Instance!.IsRunning;

    /// <summary>Of the cutscene that plays.</summary>
    public static SceneGround? Ground => IsPlaying ? Instance!.ground : null;

    /// <summary>A cutscene has been started, and doesn't show yet.</summary>
    public static bool IsAboutToBegin =>
        IsPlaying && Instance!.StageQueue is [{ ActionQueue: [ActionShowCutScene { CurrentState: ActionBase.State.Waiting }, ..] }, ..];

    /// <summary>A cutscene is about to begin, and nothing but its pictures holds it up: whatever opened now would lie over it.</summary>
    public static bool IsDue => IsAboutToBegin && !Instance!.IsHeld;

    /// <summary>The cutscene that plays has yet to open the window before a level.</summary>
    public static bool LeadsToLevel => IsPlaying && Instance!.IsAhead(static x => x is ActionOpenMatch3Window);

    /// <summary>The first scene of a new game would play behind the loading screen, and any other over the question which town goes on.</summary>
    bool IsHeld => IsPaused || GameController.HasInstance && (!GameController.Instance!.InitLoad || GameServer.Instance.IsAskingForSave);

    /// <summary>Runs once, when the queue is empty the next time.</summary>
    public static void AddOnFinishCallback(Action action) => OnFinishCallback += action;

    /// <param name="name">Of a cutscene of the story.</param>
    /// <param name="parent">The quest of all stages in the queue from now on.</param>
    /// <param name="clear">Drops what is queued, without finishing it.</param>
    public bool ReadFromDatacard(string? name, Quest? parent, bool clear) => ReadFromDatacard(QuestFolder, name, parent, clear);

    public bool ReadFromDatacard(string? folder, string? name, Quest? parent, bool clear)
    {
        if (string.IsNullOrEmpty(folder) || string.IsNullOrEmpty(name)) return false;
        if (AssetBundlesLoader.GetActionAsset(folder, name) is QuestObject asset) return ReadFromDatacard(asset, parent, clear);
        Log.Error($"Asset not found {name}", this);
        return false;
    }

    public bool ReadFromDatacard(QuestObject? asset, Quest? parent, bool clear)
    {
        if (Build(asset) is not { } stages) return false;
        if (clear) DropStages();
        StageQueue.AddRange(stages);
        foreach (var stage in StageQueue) (stage.ParentQuest, stage.ActionOwner) = (parent, this);
        return true;
    }

    /// <summary>Queues the stages of a <see cref="StageXml"/>; false when it is missing or can't be read.</summary>
    public bool ReadXMLList(string path, Quest? parent)
    {
        if (StageXml.Load(Constants.PATH_TO_ACTIONS, path) is not { } stages) return false;
        foreach (var stage in stages) (stage.ParentQuest, stage.ActionOwner) = (parent, this);
        StageQueue.AddRange(stages);
        return true;
    }

    public bool PlayQuestObject(QuestObject? asset, Quest? parent, bool clear)
    {
        if (!ReadFromDatacard(asset, parent, clear)) return false;
        Start();
        return true;
    }

    /// <summary>False when nothing is queued.</summary>
    public bool Start()
    {
        if (StageQueue.Count == 0) return false;
        StageQueue[0].Start();
        hasQuestion |= IsAhead(static x => x.Asks);
        IsRunning = true;
        // Until its pictures are there, a button of the HUD would lay a window over the scene.
        if (IsAboutToBegin && UIGameWindow.Current is { } hud) hud.HideBehind(UICharacterDialogueWindow.Current);
        return true;
    }

    /// <summary>The cutscene shows now, and has its place to itself.</summary>
    public void ClearPlace()
    {
        ground.Take(StageQueue);
        Crowd.Clear(ground);
    }

    /// <summary>After the cutscene, a quest with a timer offers its speed-up.</summary>
    public void AddQuestStartFinalActions(Quest quest) =>
        AddFinalStage(quest, "_final_start_action", ActionStage.StageType.Quest, new ActionShowSpeedupWindow());

    public void AddQuestFinishFinalActions(Quest quest) =>
        AddFinalStage(quest, "_final_finish_action", ActionStage.StageType.Final, new ActionTrackQuestCompleted());

    /// <summary>Drops what is queued, without finishing it, and saves.</summary>
    public bool Stop()
    {
        DropStages();
        pictures.Clear();
        ground.Release();
        IsLoaded = false;
        ReleaseCamera();
        // Before the listeners: one of them may start the next cutscene.
        IsRunning = false;
        // A scene that is dropped before it begins closes no window that would do it.
        if (UIMainController.HasInstance) UIMainController.Instance.LetNextFollow();
        var callback = OnFinishCallback;
        OnFinishCallback = null;
        OnQueueFinished?.Invoke();
        callback?.Invoke();
        // A scene's last lesson may have led the player to a level already.
        if (StorageController.Instance is { } storage) storage.SaveAll(fromMatch3: SceneLoader.IsSwitching);
        return true;
    }

    /// <summary>Skips the stage that plays.</summary>
    public void NextStage()
    {
        if (StageQueue.Count > 0)
        {
            var head = StageQueue[0];
            head.ForceFinish();
            StageQueue.Remove(head);
        }

        if (!Start()) Stop();
    }

    public void FinishActionYetNotFoundType(Type actionType)
    {
        if (StageQueue.Count > 0) StageQueue[0].ForceFinishUpTo(actionType);
        hasSkipped = true;
    }

    /// <summary>Whether the stage that plays has an end of a talk that a skip could jump to.</summary>
    public bool HasTalkAhead() => StageQueue.Count > 0
        && StageQueue[0].ActionQueue.FindIndex(static x => x.GetType() == typeof(ActionHideText) && x.CurrentState == ActionBase.State.Waiting) > 0;

    /// <summary>Skips to the end of the talk.</summary>
    public void SkipDialogActions() => FinishActionYetNotFoundType(typeof(ActionHideText));

    public void Pause(bool value) => IsPaused = value;

    public bool TryRenameCharacterName(ref string characterName) => false;

    protected override void OnTick()
    {
        if (!IsRunning) Sleep();
        if (!IsRunning || IsHeld) return;
        if (StageQueue.Count == 0)
        {
            Stop();
            return;
        }

        if (!IsLoaded && IsLoading()) return;
        pictures.Bring();

        // A long scene would take seconds to get rid of what was skipped.
        if (hasSkipped) StageQueue[0].RemoveCompleted();
        hasSkipped = false;
        WatchForHang(StageQueue[0]);

        // An action may replace the queue.
        for (var i = 0; i < StageQueue.Count; i++)
        {
            var stage = StageQueue[i];
            stage.Update();
            if (!stage.IsFinished) continue;
            StageQueue.Remove(stage);
            Start();
            return;
        }
    }

    protected override void OnDestroy()
    {
        if (Instance == this) OnFinishCallback = null;
        pictures.Clear();
        base.OnDestroy();
    }

    /// <summary>Skipped camera actions leave it frozen. A tutorial keeps it for itself.</summary>
    static void ReleaseCamera()
    {
        var isTaught = UIMainController.HasInstance && UIMainController.Instance.IsWindowVisible(UIConstants.WINDOW_GAME_FUE);
        if (CameraController.Instance is { } camera && !isTaught) camera.IsFreezed = false;
    }

    void DropStages()
    {
        foreach (var stage in StageQueue)
            foreach (var action in stage.ActionQueue)
                action.Drop();
        StageQueue.Clear();
        hasQuestion = false;
    }

    // The pictures come over several frames, so that none of them is seen to wait.
    bool IsLoading()
    {
        if (pictures.Bring()) return true;
        IsLoaded = true;
        if (App.Current.Platform.IsQuiet) return false;
        // What was just read is moved out of the way of the next collections: better here than in the middle of the scene.
        GC.Collect(1);
        return true;
    }

    List<ActionStage>? Build(QuestObject? asset)
    {
        if (asset == null)
        {
            Log.Error("Asset not found", this);
            return null;
        }

        try
        {
            List<ActionStage> stages = [];
            asset.GetActionStages(ref stages);
            foreach (var stage in stages)
                foreach (var action in stage.ActionQueue)
                    Prepare(action);
            return stages;
        }
        catch (Exception e)
        {
            Log.Error($"{asset.Name}: {e.Message}", this);
            return null;
        }
    }

    /// <summary>This only spares the scene a slow frame: when it fails, the scene plays all the same.</summary>
    void Prepare(ActionBase action)
    {
        try
        {
            action.Prepare(pictures);
        }
        catch (Exception e)
        {
            Log.Exception(e, action);
        }
    }

    void AddFinalStage(Quest quest, string suffix, ActionStage.StageType owner, ActionBase action)
    {
        var stage = new ActionStage { Name = quest.Id + suffix, ParentQuest = quest, Owner = owner };
        action.Create(quest, stage);
        Prepare(action);
        stage.ActionQueue.Add(action);
        StageQueue.Add(stage);
    }
}
