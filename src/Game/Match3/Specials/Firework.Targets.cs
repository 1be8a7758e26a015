namespace Match3Engine;

/// <summary>Cells where a hit would help a goal. The rockets themselves only look for earth.</summary>
public sealed partial class Firework
{
    /// <summary>Those whose chips hold a lamp up.</summary>
    public static List<Slot> FindLampSlots() =>
        FindSlots(slot => slot.GetChip() != null && slot.topSlot?.GetChip()?.Host.Get<Lamp>() != null);

    /// <summary>Chips and flowerbeds of that colour.</summary>
    public static List<Slot> FindColorSlots(int color) =>
        FindSlots(slot => slot.GetBlock() is Flowerbed bed ? bed.id == color : HoldsTarget(slot) && slot.GetChip()!.id == color);

    /// <summary>Chips on the grass that hides a gnome.</summary>
    public static List<Slot> FindPhotoPartSlots()
    {
        var gnomes = FieldAssistant.main.ForceCachedItemsList(typeof(Gnome));
        return FindSlots(slot => HoldsTarget(slot) && slot.GetGrass() != null && gnomes.Exists(x => ((Gnome)x).CellInObject(slot.x, slot.y)));
    }

    static bool HoldsTarget(Slot slot) => slot.GetChip() is { chipType: not (Chip.FIREWORK_CHIP_TYPE or Chip.EMPTY_CHIP_TYPE) };

    static List<Slot> FindSlots(Predicate<Slot> which) => FieldAssistant.main.allSlots.FindAll(which);
}
