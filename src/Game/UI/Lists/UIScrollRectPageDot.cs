namespace Brisvale.Game;

/// <summary>Stands for one page of a paged view, and lights up as that page comes.</summary>
public sealed class UIScrollRectPageDot : Behaviour
{
    // Set by the template.
    public Picture dot;
    public Button? button;

    public void SetActive(bool value) => Host.SetActive(value);

    /// <param name="value">1 while its page is in view.</param>
    public void SetValue(float value) => dot.Color = dot.Color with { A = Math.Clamp(value, 0, 1) };
}
