namespace Brisvale.Game;

/// <summary>Shows and hides a group without switching it off.</summary>
public sealed class UICanvasGroupAlpha : Behaviour
{
    // Set by the template.
    public UiGroup canvasGroup;

    public void Show(bool visible) => canvasGroup.Alpha = visible ? 1 : 0;

    public void Hide(bool hidden) => Show(!hidden);

    public void SetInteractable(bool value) => canvasGroup.TakesInput = value;

    public void SetActive(bool value)
    {
        Show(value);
        SetInteractable(value);
    }
}
