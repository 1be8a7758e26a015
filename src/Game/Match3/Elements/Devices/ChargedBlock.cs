namespace Match3Engine;

/// <summary>
/// A device that chips of one colour charge: they fly into it as into a goal that the player doesn't see.
/// Nothing that happens around it harms it.
/// </summary>
public abstract class ChargedBlock : Block
{
    TargetHiddenTask? task;

    public override bool ProcessMatchIn() => true;

    public override bool ProcessMatchNear(int nearId) => true;

    public override bool TryCrush() => false;

    protected override void OnCreate()
    {
        base.OnCreate();
        SessionAssistant.OnSessionStart += JoinSession;
    }

    protected override void OnDestroy()
    {
        base.OnDestroy();
        SessionAssistant.OnSessionStart -= JoinSession;
    }

    /// <summary>The goals of the level are known, so they take their chips first.</summary>
    protected abstract void OnSessionStart();

    /// <summary>From now on it takes chips of that colour, in place of the one before.</summary>
    /// <param name="color">Their id.</param>
    /// <param name="need">How many it takes.</param>
    /// <param name="kind">Devices of some kinds get ready shortly before a chip arrives.</param>
    protected void Want(int color, int need, Constants.ChipType? kind = null)
    {
        WantNothing();
        if (SessionAssistant.logic is not CollectLevelLogic logic) return;
        task = new TargetHiddenTask(color, need, Transform, (int)(kind ?? 0));
        task.OnUpdate += x => OnCharged(x.Collected);
        task.OnComplete += _ => OnFull();
        task.OnPrepareAnimate += _ => OnArriving();
        logic.AddTask(task);
    }

    protected void WantNothing()
    {
        if (task is not null && SessionAssistant.logic is CollectLevelLogic logic) logic.RemoveTask(task);
        task = null;
    }

    /// <summary>So many chips have arrived.</summary>
    protected abstract void OnCharged(int count);

    protected virtual void OnFull() { }

    protected virtual void OnArriving() { }

    /// <summary>Opens its cell again and goes.</summary>
    protected void Leave()
    {
        WantNothing();
        slot.locked = false;
        slot.gravity = true;
        slot.SetBlock(null);
        FieldAssistant.main.field.blocks[slot.x, slot.y] = 0;
        Destroy(Host);
    }

    /// <summary>The devices of the board before are only gone at the end of the frame.</summary>
    void JoinSession()
    {
        if (FieldAssistant.main.GetSlot(slot.x, slot.y) == slot) OnSessionStart();
    }
}
