namespace Brisvale.Game;

/// <summary>
/// One step of a stage. An override calls its base first. <see cref="ForceFinish"/> may come in any state, also before the start
/// and after the end, and leaves the town as if the action had played.
/// </summary>
public class ActionBase
{
    public enum State
    {
        Waiting = 0,
        Running = 1,
        RunningDetached = 2,
        Completed = 3,
    }

    public State CurrentState;

    /// <summary>The actions behind it start beside it.</summary>
    public bool DoNotWaitForFinish;

    public ActionStage? ParentStage;

    bool hasGiven;

    /// <summary>Read it when the action runs: the stage gets its quest after it was built.</summary>
    public Quest? ParentQuest => ParentStage?.ParentQuest;

    /// <summary>Detached or not.</summary>
    public bool isRunning() => CurrentState is State.Running or State.RunningDetached;

    /// <summary>It holds back the actions behind it.</summary>
    public bool IsRunning() => CurrentState == State.Running;

    public bool IsCompleted() => CurrentState == State.Completed;

    /// <summary>It may take as long as the player likes, though no window is open for it.</summary>
    public virtual bool WaitsForPlayer => false;

    /// <summary>It has a text that the player hasn't seen yet.</summary>
    public virtual bool Tells => false;

    /// <summary>It wants something of the player, and hasn't got it yet.</summary>
    public virtual bool Asks => false;

    /// <summary>Before its cutscene begins: loads what would else hold up a frame.</summary>
    public virtual void Prepare(PictureStock pictures) { }

    /// <summary>When its cutscene shows: tells where its people will be.</summary>
    public virtual void Claim(SceneGround ground) { }

    /// <summary>Its cutscene is thrown away: lets go of what it holds, and does nothing more.</summary>
    public virtual void Drop() { }

    public virtual void Start() => CurrentState = DoNotWaitForFinish ? State.RunningDetached : State.Running;

    public virtual void Finish() => CurrentState = State.Completed;

    public virtual void ForceFinish()
    {
        CurrentState = State.Completed;
        if (ResourceManager.GetGeneralSettings().DebugMode) Log.Info($"Action {GetType().Name} finished forcefully");
    }

    /// <summary>Every frame while it runs, from the frame after its start.</summary>
    public virtual void Update() { }

    /// <summary>For an action that no node has built.</summary>
    public virtual void Create(Quest? parent, ActionStage stage) => (DoNotWaitForFinish, ParentStage) = (false, stage);

    /// <summary>Ready for another run.</summary>
    public void Reset() => (CurrentState, hasGiven) = (State.Waiting, false);

    /// <summary>Makes the window, and takes its pictures in.</summary>
    protected static void PrepareWindow(string nameId, PictureStock pictures) => pictures.AddAll(UIMainController.Instance.GetWindow(nameId)?.Host);

    /// <summary>True once in a run, however often the action is skipped: ask before giving something.</summary>
    protected bool FirstTime() => !hasGiven && (hasGiven = true);

    /// <summary>The name as it stands; for an empty one, that of the character who runs the stage.</summary>
    protected string NameOrOwner(string? characterName) => ParentStage?.NameOrOwner(characterName) ?? characterName ?? "";

    /// <summary>For an action that has nothing to wait for: the scene must go on.</summary>
    protected void GiveUp(string reason)
    {
        Log.Warning($"{GetType().Name}{(ParentQuest is { Id.Length: > 0 } quest ? $" of quest \"{quest.Id}\"" : "")}: {reason}");
        CurrentState = State.Completed;
    }
}
