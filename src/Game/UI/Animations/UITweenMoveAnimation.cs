namespace Brisvale.Game;

/// <summary>Moves an element in and out of the picture.</summary>
public class UITweenMoveAnimation : UIElementBaseAnimation
{
    public float duration;

    /// <summary>Where it is shown.</summary>
    public Vector2 fromPosition;

    /// <summary>Where it is hidden.</summary>
    public Vector2 toPosition;

    /// <summary>Moves by whole units.</summary>
    public bool useSnapping;

    /// <summary>Changes when a move is asked for, not when it ends.</summary>
    public bool isElementShown = true;

    protected Motion? _lastTween;

    public override void ShowElement(UIAnimationMode mode)
    {
        Move(toPosition, fromPosition, mode);
        isElementShown = true;
    }

    public override void HideElement(UIAnimationMode mode)
    {
        Move(fromPosition, toPosition, mode);
        isElementShown = false;
    }

    public void Toggle()
    {
        if (isElementShown) HideElement(UIAnimationMode.Default);
        else ShowElement(UIAnimationMode.Default);
    }

    public override bool IsAnimationPlaying() => _lastTween is { Playing: true };

    public Motion? GetLastTween() => _lastTween;

    protected override void OnCreate()
    {
        if (isElementShown) fromPosition = TargetElement.AnchoredPosition;
        else toPosition = TargetElement.AnchoredPosition;
    }

    protected void StartMove(Vector2 to)
    {
        _lastTween = Tween.Place(TargetElement, to, duration);
        if (useSnapping) _lastTween.Snap();
    }

    void Move(Vector2 from, Vector2 to, UIAnimationMode mode)
    {
        if (mode == UIAnimationMode.Immediate)
        {
            // A move still under way would carry the element off again.
            _lastTween?.Kill();
            TargetElement.AnchoredPosition = to;
        }
        else
        {
            if (mode == UIAnimationMode.Force) TargetElement.AnchoredPosition = from;
            StartMove(to);
        }
    }
}
