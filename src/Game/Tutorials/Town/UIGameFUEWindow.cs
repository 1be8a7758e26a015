namespace Brisvale.Game;

/// <summary>Shows one tutorial of the town, over the windows that it leads through. However it closes, it gives them and the camera back.</summary>
public sealed partial class UIGameFUEWindow : UIBaseWindow
{
    // Set by the template.
    public Transform fueObjectsRoot;
    public UiRect textPanel;
    public Label textElement;

    /// <summary>Shown in stages that any click ends.</summary>
    public SceneObject nextMark;

    /// <summary>Tansy, who says the text.</summary>
    public SceneObject keeper;

    readonly List<UIBaseWindow> guarded = [];

    /// <summary>Raised when it closes.</summary>
    public event Action? OnFUEComplete;

    /// <summary>None while no tutorial of the town is open.</summary>
    public static UIGameFUEWindow? Visible => UIMainController.HasInstance && UIMainController.Instance.IsWindowVisible(UIConstants.WINDOW_GAME_FUE)
        ? UIMainController.Instance.FindWindow(UIConstants.WINDOW_GAME_FUE) as UIGameFUEWindow
        : null;

    public static IEnumerable<string> Names => Templates.Names(Constants.PATH_TO_FUE_BLUEPRINTS);

    /// <summary>The tutorial that was loaded last.</summary>
    public UIFUEObject? Current { get; private set; }

    /// <summary>No other window has come over it.</summary>
    public bool IsOnTop => UIMainController.Instance.GetTopActiveWindowNameId() == nameId;

    public TutorialInput? Expected => IsOnTop ? Current.OrNull()?.Expected : null;

    public static SceneObject? GetFUE(string fueObjectName)
    {
        var path = $"{Constants.PATH_TO_FUE_BLUEPRINTS}/{fueObjectName}";
        return AssetBundlesLoader.FindCommonResource<SceneObject>(path) ?? Templates.Get(path);
    }

    public static bool HasFUE(string fueObjectName) => GetFUE(fueObjectName)?.Get<UIFUEObject>() != null;

    /// <summary>Opens the window with that tutorial, unless the player knows it all; false when tutorials are off or there is no such one.</summary>
    public static bool Show(string name)
    {
        if (!Tutorials.AreOn || !HasFUE(name)) return false;
        if (GetFUE(name)!.Get<UIFUEObject>()!.IsKnown) return true;
        if (UIMainController.Instance.GetWindow<UIGameFUEWindow>(UIConstants.WINDOW_GAME_FUE) is not { } window) return false;
        // One that is still open ends properly first.
        window.CloseWindow();
        window.OpenWindow();
        window.LoadFUE(name);
        return true;
    }

    public void UnloadFUE()
    {
        CloseWindow();
        ClearFUEObjects();
    }

    public override void CloseWindow()
    {
        if (!IsWindowVisible()) return;
        base.CloseWindow();
        foreach (var window in guarded)
            if (window != null)
                window.PreventWindowEscape(false);
        guarded.Clear();
        HideTextBox();
        // A scene that still plays lets the camera go at its own end.
        if (CameraController.Instance is { } camera && !ActionManager.IsPlaying) camera.IsFreezed = false;
        if (Current != null) Current.OnClose();
        OnFUEComplete?.Invoke();
    }

    public override void TryCloseWindowByEscapeButton() { }

    /// <summary>Until the tutorial ends, that window stays below it, and Escape doesn't close it.</summary>
    public void Guard(UIBaseWindow window)
    {
        if (guarded.Contains(window) || window._preventEscape) return;
        guarded.Add(window);
        window.PreventWindowEscape(true);
    }

    protected override void OnLateTick()
    {
        PlaceText();
        var top = UIMainController.Instance.GetTopActiveWindowNameId();
        foreach (var window in guarded)
            if (window != null && window.nameId == top)
                OpenWindow();
    }

    void LoadFUE(string stageName)
    {
        if (CameraController.Instance is { } camera) camera.IsFreezed = true;
        ClearFUEObjects();
        Current = Clone(GetFUE(stageName)!, fueObjectsRoot).Get<UIFUEObject>()!;
        Current.OnOpen(this);
    }

    void ClearFUEObjects()
    {
        UtilityTools.ClearChild(fueObjectsRoot);
        Current = null;
    }
}
