/*
 * Fades the cell's illumination in and out and sets the alpha of its pictures. Show and Hide first
 * call Light, which finishes the running fade and sets the starting alpha, then they jump to the
 * end or start a new tween. A cell without an illumination ignores both.
 */
namespace Match3Engine;

public sealed partial class Slot
{
    const float FullAlpha = 0.8f;
    const float HalfAlpha = 0.4f;

    /// <summary>
    /// Shared by all cells and emptied after use, so it holds on to no pictures.
    /// </summary>
    static readonly List<SpriteView> Pictures = [];

    Motion? _selectionTweener;
    Action? switchOff;

    public void ShowSelection() => ShowSelection(0, 0);

    public void HideSelection() => HideSelection(0, 0);

    public void ShowSelection(float duration, float delay) => Show(FullAlpha, duration, delay);

    public void HideSelection(float duration, float delay) => Hide(FullAlpha, duration, delay);

    public void ShowHalfSelection(float duration, float delay) => Show(HalfAlpha, duration, delay);

    public void HideHalfSelection(float duration, float delay) => Hide(HalfAlpha, duration, delay);

    /// <summary>The glow under chips that collapse into a bomb.</summary>
    public void ShowCollapseChipsToBombIllum() => ShowHalfSelection(0.2f, 0);

    public void HideCollapseChipsToBombIllum() => HideHalfSelection(0.3f, 0);

    /// <summary>Of everything that is drawn on this cell.</summary>
    public void SetAlpha(float value)
    {
        Host.FindAll(Pictures);
        foreach (var picture in Pictures) picture.Color = picture.Color with { A = value };
        Pictures.Clear();
    }

    void Show(float alpha, float duration, float delay)
    {
        if (!Light(true, 0)) return;
        if (IsAtOnce(duration, delay)) Light(true, alpha);
        else _selectionTweener = Tween.Fade(slotIllumination!, alpha, duration).After(delay);
    }

    /// <summary>
    /// The alpha is where the fade starts, not where it ends: hiding a full selection with 0.4
    /// drops it from 0.8 at once, then fades to 0.
    /// </summary>
    void Hide(float alpha, float duration, float delay)
    {
        if (!Light(null, alpha)) return;
        if (IsAtOnce(duration, delay)) Light(false, 0);
        else _selectionTweener = Tween.Fade(slotIllumination!, 0, duration).After(delay).OnDone(switchOff ??= () => Light(false, 0));
    }

    /// <summary>
    /// A duration of 0 with a delay of 0.5 still makes a tween, so the delay counts.
    /// </summary>
    static bool IsAtOnce(float duration, float delay) => duration + delay <= 0 || !App.Current.Watched;

    /// <summary>Ends the last change and sets where the next one starts.</summary>
    bool Light(bool? active, float alpha)
    {
        // The field is cleared before completing, because the end of a hide can run switchOff,
        // which enters Light again. The new state is set afterwards, so it overrides what that
        // left.
        var last = _selectionTweener;
        _selectionTweener = null;
        last?.Complete(true);
        if (slotIllumination == null) return false;
        if (active is { } on) slotIllumination.Host.SetActive(on);
        slotIllumination.Color = slotIllumination.Color with { A = alpha };
        return true;
    }
}
