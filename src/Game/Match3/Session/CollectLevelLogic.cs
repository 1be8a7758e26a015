using Brisvale.Game;
using Match3Level;

namespace Match3Engine;

/// <summary>A level that is won by collecting things.</summary>
public sealed partial class CollectLevelLogic : LevelLogic
{
    const int GoldId = (int)Constants.ChipType.GoldFromNugget;
    const int DiamondId = (int)Constants.ChipType.Ground;
    const float CelebrationTime = 3.38f;

    /// <summary>The first one that still takes an id gets it.</summary>
    public readonly List<CollectingTask> TaskList = [];

    public override bool IsComplete
    {
        get
        {
            if (_complete) return true;
            foreach (var task in TaskList)
                if (task.Main && !task.CompleteProcces)
                    return false;
            return IsAllMiniLogicsComplete();
        }
    }

    public override void Initialize(FieldData data)
    {
        base.Initialize(data);
        foreach (var (id, amount, _) in LevelLoadController.GetTasks(data))
        {
            AddTask(id switch
            {
                GoldId => new NuggetsPanelCollectingTask(id, amount),
                DiamondId => new GroundDiamondsPanelCollectingTask(id, amount),
                _ when IsHidden(data, id) => new TreasureMapPanelCollectingTask(id, amount),
                _ => new PanelCollectingTask(id, amount),
            });
            HUDController.AddSlotToCollectPanel(id, amount);
        }
    }

    public override void LookForWin()
    {
        if (IsComplete && TaskList.Exists(x => x.Main)) Win();
    }

    public override bool Collect(CollectItemData data)
    {
        foreach (var task in TaskList)
        {
            if (task.TargetId != data.id || task.Complete) continue;
            Run(task.CollectAction(data, this));
            return true;
        }

        if (data.id == (int)Constants.ChipType.Cap && !data.simple) stepFly(data);
        return false;
    }

    public override bool CollectionItem(int id) => TaskList.Exists(x => x.Main && x.TargetId == id);

    public override bool CanReplaceItem(int id) => TaskList.TrueForAll(x => x.CanReplace(id));

    public void AddTask(CollectingTask task)
    {
        if (task.Main) task.OnUpdate += OnTaskUpdate;
        TaskList.Add(task);
    }

    public void RemoveTask(CollectingTask task)
    {
        task.OnUpdate -= OnTaskUpdate;
        TaskList.Remove(task);
    }

    /// <summary>A level won for the first time is celebrated.</summary>
    protected override Steps EndWonLevel()
    {
        // The last thing may land while the player looks at an offer.
        while (!SessionAssistant.IsPlaying) yield return Wait.Frame;
        if (GameController.HasInstance && LevelTry.Current is { IsFirstWin: true } attempt)
        {
            yield return Run(LevelDialogue.Play(attempt.Level, StartOrEnd.End));
            if (attempt.Type == Match3Type.Default) yield return Run(UIFragmentFixPopup.Play(attempt.Level));
            LevelWindows.Open("LevelFinish");
            yield return Wait.Seconds(CelebrationTime);
        }

        yield return Run(FinishLevelRoutine());
    }

    protected override void NoMovesRoutine()
    {
        if (SkipsEnd) return;
        LevelWindows.Offer(UIConstants.WINDOW_OUT_OF_MOVES);
        AudioAssistant.SwitchMusic2(false);
    }

    protected override void NoTimeRoutine()
    {
        if (!SkipsEnd) LevelWindows.Offer(UIConstants.WINDOW_TIME_UP);
    }

    /// <summary>Writes all goals to the panel anew.</summary>
    public void UpdateCollectingDataInHUD()
    {
        // A device that is fed a colour has the same id as the goal of that colour.
        foreach (var task in GetMainTaskList()) HUDController.SetCollectPanelSlotData(task.TargetId, task.Collected, task.Need);
    }

    public CollectingTask? GetTask(int target) => TaskList.Find(x => x.TargetId == target);

    public List<CollectingTask> GetMainTaskList() => TaskList.FindAll(x => x.Main);

    /// <summary>A picture of a chip that can leave the board.</summary>
    public static SceneObject GetCopyChip(Transform chip)
    {
        var copy = new SceneObject("Chip_Clone") { Layer = "Match3Field" };
        copy.Transform.Position = chip.Position;
        copy.Transform.LocalScale = chip.LocalScale;
        var view = copy.Add<SpriteView>();
        view.SortLayer = Constants.PARTICLES_RENDER_LAYER;
        view.Order = 100;
        if (chip.Host.Find<SpriteView>(inactive: true) is { } picture) view.Sprite = picture.Sprite;
        return copy;
    }

    /// <summary>Things that lie under the grass fly to the goals themselves.</summary>
    static bool IsHidden(FieldData data, int id) =>
        data.hiddenFragments is [var first, ..] && first.debrisID == id || id == Gnome.Goal && FieldAssistant.main.HasCachedItems(typeof(Gnome));

    /// <summary>No goal counts caps, but their light goes where the moves will arrive.</summary>
    static void stepFly(in CollectItemData data)
    {
        if (HUDController.GetCollectPanelSlotPos(data.id, cap: true) is not { } counter) return;
        var piece = CollectingTask.MakePiece(data);
        var punch = CollectingTask.GetPunch(data) * 0.35f;
        var flight = AnimationAssistant.main.CollectChipFlyTo(piece.Transform, counter, punch, CollectingTask.GetUpScale(data));
        AudioAssistant.Shot(Constants.MATCH_FLY, 0.4f);
        Destroy(piece, flight);
    }

    void OnTaskUpdate(CollectingTask task)
    {
        HUDController.SetCollectPanelSlotData(task.TargetId, task.Collected, task.Need);
        if (DodController.Instance is { } rates) rates.OnTaskUpdate(this);
        // A goal is also reached when less is needed.
        if (task.CompleteProcces) LookForWin();
    }
}
