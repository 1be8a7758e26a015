namespace Brisvale.Game;

/// <summary>Shows and hides a part of a window.</summary>
public abstract class UIElementBaseAnimation : Behaviour
{
    public UiRect TargetElement;

    public abstract void ShowElement(UIAnimationMode mode);

    public abstract void HideElement(UIAnimationMode mode);

    public abstract bool IsAnimationPlaying();
}
