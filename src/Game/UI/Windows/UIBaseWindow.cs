namespace Brisvale.Game;

/// <summary>
/// A window or popup. Features find it by its name and open and close it; it can hold windows and popups of its own.
/// </summary>
public abstract partial class UIBaseWindow : Behaviour
{
    public enum WindowState
    {
        Open = 0,
        Closed = 1,
        CloseAnimation = 2,
        OpenAnimation = 3,
    }

    // Set by the template.
    public string nameId = "";
    public UiRect? ContainerForChilds;
    public UiRect? ContainerForPopups;
    public UIBaseWindow[] windowsToPreload = [];
    public UIBaseWindow[] popupsToPreload = [];
    public UIBaseWindowAnimation? windowAnimation;

    /// <summary>Opens and closes without being counted as active.</summary>
    public bool _preventQueue;

    /// <summary>The Escape key doesn't close it.</summary>
    public bool _preventEscape;

    [Authored] public WindowState CurrentState { get; private set; } = WindowState.Closed;

    /// <summary>The window that loaded this one.</summary>
    public UIBaseWindow? ParentWindow { get; set; }

    static UIWindowAnimationController? Animations => UIMainController.Instance.animationController;

    public virtual void OpenWindow()
    {
        if (Animations is { } animations)
        {
            animations.PlayOpenAnimation(this);
        }
        else
        {
            Host.SetActive(true);
            SwitchState(WindowState.Open);
        }

        if (!_preventQueue) UIMainController.Instance.AddWindowToQueue(this);
    }

    /// <summary>At once while the screen is free, else in its turn.</summary>
    public virtual void OpenWindowInQueue() => UIMainController.Instance.OpenInQueue(this);

    public virtual void CloseWindow()
    {
        if (Animations is not { } animations)
        {
            HideWindowImmediately();
            return;
        }

        if (Host.Find<Backdrop>() is { } backdrop) backdrop.LetGo();
        animations.PlayCloseAnimation(this);
        if (!_preventQueue) UIMainController.Instance.RemoveWindowFromQueue(this);
    }

    /// <summary>The player pressed Escape while this was the top window: it takes the way out that costs nothing, or stays.</summary>
    public virtual void TryCloseWindowByEscapeButton()
    {
        if (!_preventEscape) CloseWindow();
    }

    public virtual void HideWindowImmediately()
    {
        if (Animations is { } animations) animations.HideImmediately(this);
        Host.SetActive(false);
        SwitchState(WindowState.Closed);
        if (!_preventQueue) UIMainController.Instance.RemoveWindowFromQueue(this);
    }

    public virtual void ShowWindowImmediately()
    {
        if (Animations is { } animations) animations.ShowImmediately(this);
        Host.SetActive(true);
        SwitchState(WindowState.Open);
        if (!_preventQueue) UIMainController.Instance.AddWindowToQueue(this);
    }

    public virtual bool IsWindowVisible() => CurrentState is WindowState.Open or WindowState.OpenAnimation;

    public virtual void SwitchState(WindowState state) => CurrentState = state;

    /// <summary>Runs once, when the window comes to life. Who overrides it calls the base.</summary>
    protected virtual void CreateWindow()
    {
        // Not on the window itself: a closed one is switched off, which would end it.
        (LoadsGradually ? UIMainController.Instance : (Behaviour)this).Run(PreloadChilds());
        if (CurrentState == WindowState.Open) OpenWindow();
        else HideWindowImmediately();
    }

    /// <summary>False while it still moves.</summary>
    public bool IsWindowCompletelyOpen() => CurrentState == WindowState.Open;

    public bool IsWindowCompletelyClosed() => CurrentState == WindowState.Closed;

    public void PreventWindowEscape(bool value) => _preventEscape = value;

    public void PreventWindowQueue(bool value) => _preventQueue = value;

    protected override void OnCreate() => CreateWindow();
}
