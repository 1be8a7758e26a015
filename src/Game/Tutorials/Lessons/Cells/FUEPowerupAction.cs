using Match3Engine.Extension;

namespace Match3Engine.FUE;

/// <summary>A step about a cell that is known only when its turn has come.</summary>
public abstract class FUEPowerupAction : FUEAction
{
    protected SceneSlot centerSlot = new(null);
    protected SceneSlot nearSlot = new(null);

    /// <summary>The first one of its kind that lies in a cell and fits.</summary>
    protected static Chip? Find<T>(Predicate<T> fits) where T : ChipBehaviour =>
        FieldAssistant.main.GetCachedItems(typeof(T))?.Find(x => x != null && x is T item && IsFree(item.GetChip()) && fits(item)) is T found
            ? found.GetChip()
            : null;

    /// <summary>Until the board rests with the chip on it, and is locked again. While there is none, the player plays on.</summary>
    protected Steps AwaitChip(Func<Chip?> find)
    {
        while (find() is null)
        {
            LetPlay();
            while (find() is null) yield return Wait.Frame;
            SetSceneBeforAction();
            yield return UntilAtRest();
        }

        SetSceneBeforAction();
        centerSlot = new SceneSlot(find()!.parentSlot!.slot);
    }

    static bool IsFree(Chip? chip) => chip is { destroing: false } && chip.parentSlot != null && chip.parentSlot.slot.SwapUnlocked() && chip.SwapUnlocked();
}
