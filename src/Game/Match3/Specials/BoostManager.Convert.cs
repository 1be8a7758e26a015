namespace Match3Engine;

public sealed partial class BoostManager
{
    const int FlyingOrder = 50;

    /// <summary>Chips of one id fly onto the board and take the places of those of a colour that no well has.</summary>
    /// <param name="pos">Where they start; there are at most as many.</param>
    /// <param name="chipId">The colour that they bring.</param>
    /// <param name="pointsCount">How many.</param>
    public static void ApplyChipConvertWell(Transform[] pos, int chipId, int pointsCount)
    {
        var wells = FieldAssistant.main.ForceCachedItemsList(typeof(Well));
        Convert(pos, chipId, pointsCount, chip => !wells.Exists(well => ((Well)well).id == chip.id), rest: 0.5f);
    }

    /// <summary>Chips of one id fly onto the board and take the places of some that no goal is about.</summary>
    public static void ApplyChipConvert(Transform[] pos, int chipId, int pointsCount) =>
        Convert(pos, chipId, pointsCount, chip => NonCollectionItem(chip) && SessionAssistant.logic?.CanReplaceItem(chip.id) != false, rest: 0.1f);

    static bool NonCollectionItem(Chip chip) => SessionAssistant.logic?.CollectionItem(chip.id) != true;

    static void Convert(Transform[] starts, int id, int count, Func<Chip, bool> mayGo, float rest)
    {
        var slots = ChipThrow.Choose(Math.Min(count, starts.Length), x => SessionAssistant.CanReplaceChip(x, true, false) && mayGo(x.GetChip()!));
        Instance?.Run(Instance.ChipConvertRoutine(starts, id, slots, rest));
    }

    Steps ChipConvertRoutine(Transform[] starts, int id, List<Slot> slots, float rest)
    {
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

        yield return Wait.Seconds(rest);
    }

    static void ChangeOrder(Chip chip, int by)
    {
        if (chip.Host.Find<SpriteView>() is { } picture) picture.Order += by;
    }
}
