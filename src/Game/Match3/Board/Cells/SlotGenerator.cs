namespace Match3Engine;

/// <summary>Fills its cell with new chips, which fall in from above.</summary>
public sealed class SlotGenerator : Behaviour
{
    /// <param name="generatedChip">None when the kind that was drawn can't be made.</param>
    /// <param name="sg">Where it is born.</param>
    public delegate void ChipCreatedEvent(Chip? generatedChip, SlotGenerator sg);

    /// <summary>Takes care of a chip instead; false leaves it to the generator.</summary>
    public delegate bool ChipManualCreation(SlotGenerator sg);

    /// <summary>Seconds between two chips, at least.</summary>
    const float delay = 0.1f;

    /// <summary>May also work below the top row.</summary>
    public bool auto;

    internal ChipManualCreation? GenerateManual;

    internal event ChipCreatedEvent? OnChipGenerated;

    Slot slot = null!;
    double lastTime = -10;

    internal Slot Slot => slot;

    protected override void OnCreate()
    {
        slot = Host.Get<Slot>()!;
        FieldAssistant.main.allSlotGenerators.Add(this);
    }

    protected override void OnDestroy()
    {
        FieldAssistant.main.allSlotGenerators.Remove(this);
        slot.OnGravityChanged();
    }

    protected override void OnTick()
    {
        if (!SessionAssistant.main.CanIGravity()) return;
        if (!auto && slot.y != FieldAssistant.Height - 1)
        {
            Destroy(this);
            return;
        }

        if (slot.GetChip() != null || slot.GetBlock() != null || slot.IsHeld)
        {
            Sleep();
            return;
        }

        if (Clock.Now < lastTime + delay) return;
        lastTime = Clock.Now;
        if (GenerateManual is not null && GenerateManual(this)) return;
        var chip = FieldAssistant.main.GetNewRandomChip(slot.x, slot.y, Transform.Position + Vector3.UnitY);
        if (chip != null && App.Current.Watched) chip.ComeInBelow(Transform.Position.Y + FieldAssistant.main.slotOffset / 2);
        OnChipGenerated?.Invoke(chip, this);
    }
}
