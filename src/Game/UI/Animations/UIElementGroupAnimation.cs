/*
 * Passes every show or hide on to the listed animations, in list order and with the same mode, and
 * counts as playing while at least one of them does.
 */
namespace Brisvale.Game;

/// <summary>Several elements that come and go together.</summary>
public sealed class UIElementGroupAnimation : UIElementBaseAnimation
{
    public List<UIElementBaseAnimation> childs = [];

    public override void ShowElement(UIAnimationMode mode)
    {
        foreach (var child in childs) child.ShowElement(mode);
    }

    public override void HideElement(UIAnimationMode mode)
    {
        foreach (var child in childs) child.HideElement(mode);
    }

    public override bool IsAnimationPlaying() => childs.Exists(static x => x.IsAnimationPlaying());
}
