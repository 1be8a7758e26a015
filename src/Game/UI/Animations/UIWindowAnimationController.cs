namespace Brisvale.Game;

/// <summary>Plays the animations of windows and tells the windows when they have ended.</summary>
public sealed class UIWindowAnimationController : Behaviour
{
    readonly List<UIBaseWindow> _animatedWindows = [];

    public void PlayOpenAnimation(UIBaseWindow window)
    {
        window.Host.SetActive(true);
        window.Transform.ToFront();
        CloseButton.FollowToFront(window);
        // What the window before gave is still seen to land.
        if (!window._preventQueue) UIMainController.Instance.FindWindow(UIFlyToolPopup.WindowName)?.Transform.ToFront();
        if (window.windowAnimation.OrNull() is not { } animation)
        {
            window.SwitchState(UIBaseWindow.WindowState.Open);
            return;
        }

        var before = window.CurrentState;
        if (before is UIBaseWindow.WindowState.Open or UIBaseWindow.WindowState.OpenAnimation) return;
        window.SwitchState(UIBaseWindow.WindowState.OpenAnimation);
        if (before == UIBaseWindow.WindowState.CloseAnimation) animation.StopAnimation();
        animation.PlayOpenAnimation();
        Follow(window);
    }

    public void PlayCloseAnimation(UIBaseWindow? window)
    {
        if (window == null) return;
        if (window.windowAnimation.OrNull() is not { } animation)
        {
            window.Host.SetActive(false);
            window.SwitchState(UIBaseWindow.WindowState.Closed);
            return;
        }

        switch (window.CurrentState)
        {
            case UIBaseWindow.WindowState.Closed:
                window.Host.SetActive(false);
                return;
            case UIBaseWindow.WindowState.CloseAnimation:
                return;
            case UIBaseWindow.WindowState.OpenAnimation:
                animation.StopAnimation();
                break;
        }

        window.SwitchState(UIBaseWindow.WindowState.CloseAnimation);
        animation.PlayCloseAnimation();
        Follow(window);
    }

    public void HideImmediately(UIBaseWindow window)
    {
        if (window.windowAnimation.OrNull() is { } animation) animation.HideImmediately();
    }

    public void ShowImmediately(UIBaseWindow window)
    {
        if (window.windowAnimation.OrNull() is not { } animation) return;
        // A close that played on would fade the window out again.
        if (window.CurrentState == UIBaseWindow.WindowState.CloseAnimation) animation.StopAnimation();
        animation.ShowImmediately();
    }

    /// <summary>The window is about to go.</summary>
    public void RemoveWindowAnimation(UIBaseWindow window) => _animatedWindows.Remove(window);

    protected override void OnTick()
    {
        // A window that becomes open or closed may start others; these come at the end of the list.
        for (var i = 0; i < _animatedWindows.Count; i++)
        {
            var window = _animatedWindows[i];
            if (window != null && IsMoving(window)) continue;
            _animatedWindows.RemoveAt(i--);
            if (window != null && window.CurrentState == UIBaseWindow.WindowState.Closed) window.Host.SetActive(false);
        }

        if (_animatedWindows.Count == 0) Sleep();
    }

    void Follow(UIBaseWindow window)
    {
        if (!_animatedWindows.Contains(window)) _animatedWindows.Add(window);
        Wake();
    }

    /// <summary>False from the first frame on in which nothing of it plays; its state has followed then.</summary>
    static bool IsMoving(UIBaseWindow window)
    {
        if (window.CurrentState is UIBaseWindow.WindowState.Open or UIBaseWindow.WindowState.Closed) return false;
        if (window.windowAnimation.OrNull() is { } animation)
        {
            animation.UpdateAnimation();
            if (animation.IsAnimationPlaying()) return true;
        }

        window.SwitchState(window.CurrentState == UIBaseWindow.WindowState.CloseAnimation ? UIBaseWindow.WindowState.Closed : UIBaseWindow.WindowState.Open);
        return false;
    }
}
