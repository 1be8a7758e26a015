using Match3Engine.Extension;

namespace Match3Engine;

/// <summary>One cell of a conveyor ring. With every move of the player, each chip on the ring goes one cell further.</summary>
public sealed class Transporter : Immovable
{
    const float StillTime = 0.2f;
    const float Pause = 0.1f;

    /// <summary>
    /// Never between two matches of a cascade. All rings go together: the first one that does keeps none of the others waiting.
    /// </summary>
    static readonly Func<bool> IsStill = () =>
        SessionAssistant.main.CanIMove() && SessionAssistant.main.IsMatched ||
        FieldAssistant.main.allTransporters.Exists(static x => x.startedAt == Clock.Frame);

    // Set by the template.

    /// <summary>Seconds from one cell to the next.</summary>
    public float MoveDuration = 0.4f;

    /// <summary>The ring runs backwards.</summary>
    public bool Inverse;

    public SpriteView? arrow;

    /// <summary>The plate that travels with the chip.</summary>
    public SpriteView Substrate;

    public TransporterBack? back;

    internal int TransportId;
    internal Slot slot = null!;
    internal Transporter Next = null!;
    internal Transporter Prev = null!;

    /// <summary>The first cell of the ring; it drives the others.</summary>
    internal bool Main;

    // Where the next and the previous cell lie; Null when they aren't neighbours.
    Side _nextSide;
    Side _prevSide;
    Rgba arrowColor;

    /// <summary>Moves of the player that the ring still has to follow.</summary>
    int _count;

    /// <summary>Brings the next chip into this cell.</summary>
    Routine? arrival;

    /// <summary>The frame in which the ring last began to shift.</summary>
    long startedAt;

    public override Chip? GetChip() => slot.GetChip();

    public override void Initialize()
    {
        _nextSide = GetNeighborSide(Next.slot);
        _prevSide = GetNeighborSide(Prev.slot);
        if (back == null) return;
        back.transporter = this;
        back.Name = $"Tp_back_{slot.x}x{slot.y}";
        back.slot = slot;
        back.DetectBorders();
    }

    /// <summary>When all rings lie on the board.</summary>
    internal void initWaterBack()
    {
        if (back != null) back.Initialize();
    }

    protected override void OnFirstFrame()
    {
        if (arrow != null) arrowColor = arrow.Color;
        UpdateArrow();
        CheckSubstrateForChip(GetChip());
        if (Main) SessionAssistant.OnMovesCountWasChanged += OnMoveHandler;
    }

    protected override void OnDestroy()
    {
        if (Main) SessionAssistant.OnMovesCountWasChanged -= OnMoveHandler;
    }

    Side GetNeighborSide(Slot other)
    {
        foreach (var side in Utils.allSides)
            if (slot.GetNearSlot(side) == other)
                return side;
        return Side.Null;
    }

    /// <summary>Where the way jumps, the arrow points on as the one before.</summary>
    void UpdateArrow()
    {
        if (arrow == null) return;
        if (Math.Abs(Next.slot.x - slot.x) > 1 || Math.Abs(Next.slot.y - slot.y) > 1)
        {
            if (Prev.arrow != null) arrow.Transform.Rotation = Prev.arrow.Transform.Rotation;
        }
        else
        {
            var way = Next.slot.Transform.Position - slot.Transform.Position;
            arrow.Transform.LocalAngles = new Vector3(0, 0, MathF.Atan2(way.Y, way.X) * 180 / MathF.PI);
        }
    }

    /// <summary>What can neither fall nor break lies on the board itself: then there is no plate.</summary>
    void CheckSubstrateForChip(Chip? chip)
    {
        var hidden = IsFixed(chip);
        Substrate.Color = hidden ? Rgba.Clear : Rgba.White;
        if (arrow != null) arrow.Color = hidden ? Rgba.Clear : arrowColor;
    }

    static bool IsFixed(Chip? chip) => chip != null && chip.LockGravity && chip.LockDestroy;

    void OnMoveHandler()
    {
        if (!IsLevelOn() || SessionAssistant.MovesCount < 1) return;
        if (_count++ > 0) return;
        Run(StartMovingChipsRoutine());
    }

    static bool IsLevelOn()
    {
        var logic = SessionAssistant.logic;
        return SessionAssistant.IsPlaying && logic != null && !logic.IsFinished;
    }

    Steps StartMovingChipsRoutine()
    {
        using var locked = ControlAssistant.LockInput(this);
        using var pending = SessionAssistant.main.processing.Take(this);
        try
        {
            yield return Wait.Held(IsStill, StillTime);
            AudioAssistant.Shot("TransporterWater");
            if (!IsLevelOn()) yield break;
            startedAt = Clock.Frame;
            while (_count > 0)
            {
                using var animate = SessionAssistant.main.animate.Take(this);
                using var matching = SessionAssistant.main.matching.Take(this);
                if (Inverse) Prev.MoveBackward(slot, GetChip());
                else Next.MoveForward(slot, GetChip());
                while (IsShifting()) yield return Wait.Frame;
                Ground.UpdateAllGround();
                yield return Wait.Seconds(Pause);
                SessionAssistant.EventCount++;
                _count--;
            }
        }
        finally
        {
            _count = 0;
        }
    }

    /// <summary>Some cell of the ring still waits for its chip.</summary>
    bool IsShifting()
    {
        for (var t = Next; t != this; t = t.Next)
            if (t.arrival is { Running: true })
                return true;
        return arrival is { Running: true };
    }

    /// <summary>Takes over the chip of the cell before it, and so on to the first cell of the ring. All go at once.</summary>
    void MoveForward(Slot fromSlot, Chip? chip) => PassOn(fromSlot, chip, forward: true);

    void MoveBackward(Slot fromSlot, Chip? chip) => PassOn(fromSlot, chip, forward: false);

    void PassOn(Slot fromSlot, Chip? chip, bool forward)
    {
        for (var t = this; ; t = forward ? t.Next : t.Prev)
        {
            var carried = t.GetChip();
            t.Take(fromSlot, chip, forward ? t._prevSide : t._nextSide);
            if (t.Main) return;
            (fromSlot, chip) = (t.slot, carried);
        }
    }

    void Take(Slot fromSlot, Chip? chip, Side from)
    {
        // The ring moves it; its own motion rests.
        if (chip != null) chip.swappingAnim = true;
        arrival = Run(from != Side.Null ? MoveChipRoutine(fromSlot, chip) : TeleportChipRoutine(fromSlot, chip));
    }

    /// <summary>Glides over from a neighbour.</summary>
    Steps MoveChipRoutine(Slot fromSlot, Chip? chip)
    {
        using var reserved = slot.Reserve(this);
        Vector3 a = fromSlot.Transform.Position, b = slot.Transform.Position;
        CheckSubstrateForChip(chip);
        CheckEmoteAbilityOnSlot(fromSlot);
        Substrate.Transform.Position = a;
        for (var progress = 0f; progress < MoveDuration; progress += Clock.Delta)
        {
            Substrate.Transform.Position = Vector3.Lerp(a, b, progress / MoveDuration);
            if (chip != null) chip.Transform.Position = Substrate.Transform.Position;
            yield return Wait.Frame;
        }

        Substrate.Transform.Position = b;
        Put(chip);
        CheckSubstrateForChip(chip);
        Arrived(fromSlot);
    }

    /// <summary>Vanishes in a cell that is no neighbour, and appears here.</summary>
    Steps TeleportChipRoutine(Slot fromSlot, Chip? chip)
    {
        using var reserved = slot.Reserve(this);
        CheckSubstrateForChip(chip);
        Substrate.Transform.Position = fromSlot.Transform.Position;
        var plate = Host.Get<ClipPlayer>();
        var player = chip == null ? null : chip.Host.Get<ClipPlayer>();
        var before = AnimationExtension.GetPlayingAnimation(player);
        AnimationExtension.PlayAnimation(player, Constants.CHIP_HIDE_ANIM, false);
        yield return Wait.Seconds(IsFixed(chip) ? 0 : AnimationExtension.PlayAnimation(plate, "WoodHide", false));

        Substrate.Transform.Position = slot.Transform.Position;
        Put(chip);
        if (chip == null) player = null;
        AnimationExtension.PlayAnimation(player, Constants.CHIP_BORN_ANIM, false);
        if (before != null) AnimationExtension.PlayAnimation(player, before, true);
        yield return Wait.Seconds(chip == null || IsFixed(chip) ? 0 : AnimationExtension.PlayAnimation(plate, "WoodBorn", false));
        Arrived(fromSlot);
    }

    void Put(Chip? chip)
    {
        if (chip != null)
        {
            chip.Transform.Position = slot.Transform.Position;
            chip.movementID = SessionAssistant.main.GetMovementID();
        }

        slot.SetChip(chip == null ? null : chip);
        if (chip != null) chip.swappingAnim = false;
    }

    void Arrived(Slot fromSlot)
    {
        if (Prev.slot == fromSlot) Prev.UpdateArrow();
        if (Next.slot == fromSlot) Next.UpdateArrow();
    }

    /// <summary>The hint on a cell travels with its chip.</summary>
    void CheckEmoteAbilityOnSlot(Slot fromSlot)
    {
        if (fromSlot.GetAbility<EmoteAbility>() is not { } emote) return;
        emote.DestroyEmote();
        FieldAssistant.main.GetNewEmote(slot);
    }
}
