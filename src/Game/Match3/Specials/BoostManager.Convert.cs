namespace Match3Engine;

public sealed partial class BoostManager
{
    const int FlyingOrder = 50;

    /// <summary>Chips of one id fly onto the board and take the places of others.</summary>
    /// <param name="pos">Where they start; there are at most as many.</param>
    /// <param name="chipId">The colour that they bring.</param>
    /// <param name="pointsCount">How many.</param>
    public static void ApplyChipConvertWell(Transform[] pos, int chipId, int pointsCount)
    {
        if (Instance != null) Instance.Run(Instance.ChipConvertRoutineWell(pos, chipId, pointsCount));
    }

    Steps ChipConvertRoutineWell(Transform[] starts, int id, int count)
    {
        var slots = ChooseSlots(Math.Min(count, starts.Length));
        using var busy = SessionAssistant.main.matching.Take(this);
        var chips = new List<(Slot Slot, Chip Chip, SceneObject Trail, Hold Cell)>();
        var flight = 0f;
        for (var i = 0; i < slots.Count; i++)
        {
            var slot = slots[i];
            var chip = FieldAssistant.main.GetNewSimpleChip(slot.x, slot.y, starts[i].Position, id, 0, 0, dontSet: true);
            ChangeOrder(chip, FlyingOrder);
            var trail = ContentAssistant.main.GetItem(Constants.FLY_PARTICLES_EFFECT);
            trail.Transform.SetParent(chip.Transform, keepWorld: false);
            chips.Add((slot, chip, trail, slot.Reserve(this)));
            var punch = Utils.Rotate2DVec(new Vector3(0, 0.5f, 0), Rand.Int(0, 360));
            flight = MathF.Max(flight, AnimationAssistant.main.CollectElemFlyTo(
                chip.Transform, slot.Transform.Position, punch, 0.00001f, 0.5f, 0.9f, 0.7f, false, 8));
        }

        yield return Wait.Seconds(flight - 0.2f);
        foreach (var (slot, _, _, _) in chips)
            if (slot.GetChip() is { } old && old.Host.Find<SpriteView>() is { } picture)
                Tween.Fade(picture, 0, 0.4f);
        yield return Wait.Seconds(0.3f);
        foreach (var (slot, chip, trail, cell) in chips)
        {
            Destroy(trail);
            slot.Replace(chip);
            cell.Dispose();
            ChangeOrder(chip, -FlyingOrder);
        }

        yield return Wait.Seconds(0.5f);
    }

    /// <summary>Cells with plain chips of a colour that no well has; as many as there are.</summary>
    static List<Slot> ChooseSlots(int count)
    {
        var board = FieldAssistant.main;
        var wells = board.ForceCachedItemsList(typeof(Well));
        var chosen = new List<Slot>();
        while (chosen.Count < count)
        {
            var slot = board.GetRandomSlot(
                x => !chosen.Contains(x) && x.GetChip() is { } chip && !wells.Exists(well => ((Well)well).id == chip.id),
                x => SessionAssistant.CanReplaceChip(x, simple: true, withoutTransporters: false));
            if (slot == null) break;
            chosen.Add(slot);
        }

        return chosen;
    }

    static void ChangeOrder(Chip chip, int by)
    {
        if (chip.Host.Find<SpriteView>() is { } picture) picture.Order += by;
    }
}
