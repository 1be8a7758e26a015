namespace Match3Engine;

/// <summary>How a chip travels to the cell that holds it: all falling, sliding and refilling on the screen.</summary>
public partial class Chip
{
    /// <summary>World units per second, each second.</summary>
    const float acceleration = 46;

    const float velocityLimit = 96;
    const float VelocityFromRest = 4;

    /// <summary>World units per second. A chip at rest has 0, one just made starts at 1.</summary>
    float velocity = 1;

    /// <summary>Towards lower rows, chips speed up faster.</summary>
    float chipmultiply = 1;

    /// <summary>While it travels, the session counts it.</summary>
    Hold moving;

    /// <summary>In motion, and counted as such by the session.</summary>
    internal bool move { get; private set; } = true;

    public float Velocity => velocity;

    /// <summary>It has reached a cell through which carried things leave the board.</summary>
    internal bool IsOnCollector =>
        parentSlot != null && parentSlot.slot.GetCollector() != null && !swappingAnim && !LockGravity &&
        Transform.Position == parentSlot.Transform.Position;

    protected override void OnTick()
    {
        if (!SessionAssistant.main.isPlaying || collapseToPowerup) return;
        var scaled = KeepScale();
        if (destroing || swappingAnim) return;
        if (parentSlot == null && prevSlot != null && !matching) DropLost();
        else if (parentSlot != null && !Num.Same(Transform.Position, parentSlot.Transform.Position)) Travel();
        else if (move) Land();
        else if (scaled) SleepUntilMoved();
    }

    /// <summary>Another chip took its cell, and nobody gave it a new one.</summary>
    void DropLost()
    {
        Log.Error($"{Name} has lost its cell {prevSlot!.slot.x},{prevSlot.slot.y}", this);
        HideChip();
    }

    /// <summary>Goes back to the scale at rest; true when it has it.</summary>
    bool KeepScale()
    {
        if (Transform.LocalScale == defScale) return true;
        Transform.LocalScale = Vector3.Lerp(Transform.LocalScale, defScale, MathF.Min(15 * Clock.Delta, 1));
        return false;
    }

    void Travel()
    {
        if (!move) Start();
        var target = parentSlot!.Transform.Position;
        var position = Transform.Position;
        chipmultiply = RowFactor(target.Y) ?? chipmultiply;
        velocity = MathF.Min(velocity + acceleration * Clock.Delta * chipmultiply, velocityLimit);

        // What lies within reach is taken at once, so that the chip never passes its holder.
        var step = velocity * Clock.Delta;
        if (MathF.Abs(position.X - target.X) < step) position.X = target.X;
        if (MathF.Abs(position.Y - target.Y) < step) position.Y = target.Y;
        float dx = MathF.Sign(target.X - position.X), dy = MathF.Sign(target.Y - position.Y);
        if (dx != 0 && dy != 0) step *= MathF.Sqrt(0.5f);
        Transform.Position = position + new Vector3(dx * step, dy * step, 0);
        PlayTravel(step > 0 && (dx != 0 || dy != 0));
    }

    void Start()
    {
        move = true;
        moving = SessionAssistant.main.gravity.Take(this);
        velocity = VelocityFromRest;
        OnGravityChanged();
    }

    void Land()
    {
        move = false;
        velocity = 0;
        movementID = SessionAssistant.main.GetMovementID();
        moving.Dispose();
        OnGravityChanged();
        PlayLanding();
    }

    /// <summary>None where the last one goes on.</summary>
    static float? RowFactor(float y) => Num.Round(y) switch
    {
        -4 or -3 => 1.7f,
        -2 or -1 => 1.4f,
        0 => 1.1f,
        1 => 0.85f,
        2 or 3 or 4 => 0.9f,
        _ => null,
    };
}
