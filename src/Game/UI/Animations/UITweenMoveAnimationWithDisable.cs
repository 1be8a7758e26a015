namespace Brisvale.Game;

/// <summary>Switches its object off once the element is out of the picture.</summary>
public sealed class UITweenMoveAnimationWithDisable : UITweenMoveAnimation
{
    public override void HideElement(UIAnimationMode mode)
    {
        _lastTween?.Kill();
        base.HideElement(mode);
        if (mode == UIAnimationMode.Immediate) SwitchOff();
        else _lastTween!.OnDone(SwitchOff);
    }

    public override void ShowElement(UIAnimationMode mode)
    {
        // The end of an earlier hide would switch the object off while it counts as shown.
        _lastTween?.Kill();
        Host.SetActive(true);
        StartMove(fromPosition);
        isElementShown = true;
    }

    protected override void OnCreate() => Host.SetActive(isElementShown);

    void SwitchOff() => Host.SetActive(false);
}
