/*
 * Takes the board away in one short fade: bombs and rainbows are shrunk to nothing at the start,
 * gem chips play their own animation, and a tween feeds SetAlpha for the cells and their renderer.
 */
namespace Match3Engine;

public partial class FieldAssistant
{
    const float FadeTime = 0.3f;

    /// <summary>Fades the board out and removes it; then calls back.</summary>
    public virtual void HideSlotRenderer(Action callback)
    {
        foreach (var slot in allSlots)
            if (slot.GetChip() is { chipType: Chip.GEM_CHIP_TYPE } chip && chip.animations != null)
                chip.animations.PlayFadeOutAnimation(chip.childAnimController, queued: false);
        HideAll(typeof(Bomb));
        HideAll(typeof(Rainbow));
        Tween.Value(1, 0, FadeTime, SetAlpha, this).OnDone(() =>
        {
            // The callback comes last, so it finds the old field already removed.
            RemoveField();
            callback();
        });
    }

    void HideAll(Type kind)
    {
        // Pieces that lie in no cell keep their size.
        foreach (var item in GetCachedItems(kind) ?? [])
            if (item is ChipBehaviour piece && piece.GetChip() is { parentSlot: not null })
                piece.Transform.LocalScale = Vector3.Zero;
    }

    void SetAlpha(float value)
    {
        if (slotRenderer != null) slotRenderer.SetAlpha(value);
        foreach (var slot in allSlots) slot.SetAlpha(value);
    }
}
