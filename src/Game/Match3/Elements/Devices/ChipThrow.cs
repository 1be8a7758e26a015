namespace Match3Engine;

/// <summary>New chips fly out of a box or flowerbed onto the board and take the places of others.</summary>
static class ChipThrow
{
    const float Speed = 6;

    /// <summary>Ends when they lie in their cells.</summary>
    /// <param name="thrower">Whoever throws; it also keeps the board waiting.</param>
    /// <param name="chips">Each lies in no cell yet.</param>
    public static Steps Fly(Behaviour thrower, List<(Slot Target, Chip Chip)> chips)
    {
        var longest = 0f;
        var cells = chips.ConvertAll(x => x.Target.Reserve(thrower));
        foreach (var (target, chip) in chips)
        {
            chip.artRootComponent!.SetLayer(Constants.PARTICLES_RENDER_LAYER);
            chip.artRoot!.Transform.LocalScale = new Vector3(0.5f);
            var punch = Utils.Rotate2DVec(new Vector3(0, 0.5f, 0), Rand.Int(0, 360));
            var flight = AnimationAssistant.main.CollectElemFlyTo(
                chip.Transform, target.Transform.Position, punch, rotate: 0.00001f, endScale: 1, fade: false, Speed);
            longest = MathF.Max(longest, flight);
            if (target.GetChip() is { } old) thrower.Run(HideLater(old, flight - 0.2f));
        }

        yield return Wait.Seconds(longest);
        foreach (var (target, chip) in chips)
        {
            target.Replace(chip);
            chip.artRootComponent!.SetLayer(Constants.DEFAULT_RENDER_LAYER);
        }

        foreach (var cell in cells) cell.Dispose();
    }

    /// <summary>Cells by chance, as many as there are.</summary>
    public static List<Slot> Choose(int count, Predicate<Slot> condition) =>
        Utils.GetRandomElements(FieldAssistant.main.allSlots, condition, count);

    static Steps HideLater(Chip chip, float seconds)
    {
        yield return Wait.Seconds(seconds);
        if (chip != null) chip.artRoot!.SetActive(false);
    }
}
