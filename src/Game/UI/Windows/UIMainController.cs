namespace Brisvale.Game;

/// <summary>
/// The root of the interface. It knows every window by its name, which of them are open in which order, and which wait for
/// their turn. It lives through all scenes.
/// </summary>
public sealed class UIMainController : Behaviour
{
    /// <summary>With a window's nameId behind it, the name of its template.</summary>
    public const string TemplatePrefix = "Window";

    static UIMainController? _instance;

    // Set by the template.
    public UIBaseWindow[] preloadedWindows = [];
    public UiRect windowsRoot;
    public SceneObject? skip;
    public UIWindowAnimationController? animationController;
    public Transform poolContainer;
    public Canvas canvasScaler;

    readonly Dictionary<string, UIBaseWindow> _dict = [];

    // In the order of opening; the last one is the top.
    readonly List<UIBaseWindow> _activeWindowsQueue = [];

    /// <summary>What the town wants to show isn't opened over a level: its turn comes when the town is back.</summary>
    readonly List<(UIBaseWindow Window, bool InLevel)> _toOpenWindowsQueue = [];

    // A window that asks for itself while it comes to life would else be made again and again.
    readonly HashSet<string> making = [];
    float _screenAspect = 1;
    float templateMatch = float.NaN;
    Vector2 screen;

    /// <summary>Made from its template at the first use.</summary>
    public static UIMainController Instance
    {
        get
        {
            if (_instance != null) return _instance;
            var template = ResourceManager.GetResource<SceneObject>("Canvas", "Canvas");
            if (template != null) Clone(template);
            return _instance != null ? _instance : throw new InvalidOperationException("UIMainController is missing on the scene");
        }
    }

    public static bool HasInstance => _instance != null;

    /// <summary>A scene that is about to begin is an open window.</summary>
    int OpenCount => _activeWindowsQueue.Count + (ActionManager.IsDue ? 1 : 0);

    /// <summary>So many windows have been opened in this run: who waits can tell whether one came meanwhile.</summary>
    public int Opened { get; private set; }

    /// <summary>Whether it has been made.</summary>
    public bool HasWindow(string nameId) => FindWindow(nameId) != null;

    /// <summary>The window if it has been made; for those who only look at it or close it.</summary>
    public UIBaseWindow? FindWindow(string nameId) => _dict.TryGetValue(nameId, out var window) && window != null ? window : null;

    /// <summary>Whether it is open or opening. Asking doesn't make it.</summary>
    public bool IsWindowVisible(string nameId) => FindWindow(nameId) is { } window && window.IsWindowVisible();

    /// <summary>Does nothing for a window that is closed, closing or not made yet.</summary>
    public void CloseIfVisible(string nameId)
    {
        if (FindWindow(nameId) is { } window && window.IsWindowVisible()) window.CloseWindow();
    }

    /// <summary>Made at the first use, from the template "Window" + nameId; none when there is no such template.</summary>
    public UIBaseWindow? GetWindow(string nameId) => FindWindow(nameId) ?? MakeWindow(nameId);

    /// <summary>Null for a window of another class, too.</summary>
    public T? GetWindow<T>(string nameId) where T : UIBaseWindow
    {
        var window = GetWindow(nameId);
        if (window is null) Log.Warning($"Windows [ {nameId} ] not found! ");
        else if (window is not T) Log.Error($"The window {nameId} is no {typeof(T).Name}, so it doesn't open", window);
        return window as T;
    }

    /// <summary>Also looks among the windows that the town's HUD can load.</summary>
    public UIBaseWindow? GetWindowSearchBundle(string nameId) =>
        GetWindow(nameId) ?? (FindWindow(UIConstants.WINDOW_GAME_UI) as UIGameWindow)?.LoadBundleUI(nameId);

    public T? GetWindowSearchBundle<T>(string nameId) where T : UIBaseWindow => GetWindowSearchBundle(nameId) as T;

    /// <summary>The window of this template: the one that exists, or a new one.</summary>
    public UIBaseWindow LoadWindowByBlueprint(UIBaseWindow template, bool attachToUIRoot)
    {
        if (FindWindow(template.nameId) is { } known)
        {
            if (attachToUIRoot) known.Transform.SetParent(windowsRoot, keepWorld: true);
            return known;
        }

        making.Add(template.nameId);
        var window = Clone(template, attachToUIRoot ? windowsRoot : null);
        making.Remove(template.nameId);
        AddWindow(window);
        return window;
    }

    public void AddWindow(UIBaseWindow window)
    {
        if (window.nameId.Length == 0) Log.Error($"The window {window.Name} has no nameId", window);
        if (HasWindow(window.nameId)) Log.Error($"There are two windows \"{window.nameId}\"; the first one stays", window);
        else _dict[window.nameId] = window;
    }

    /// <summary>Ends the window with all windows in it.</summary>
    public void RemoveWindow(UIBaseWindow window)
    {
        if (window == null) return;
        if (FindWindow(window.nameId) == window) _dict.Remove(window.nameId);
        if (animationController != null) animationController.RemoveWindowAnimation(window);
        _toOpenWindowsQueue.RemoveAll(x => x.Window == window);
        RemoveWindowFromQueue(window);
        window.DestroyWindow();
    }

    /// <summary>Makes it the top window.</summary>
    public void AddWindowToQueue(UIBaseWindow window)
    {
        if (!_activeWindowsQueue.Remove(window)) Opened++;
        _activeWindowsQueue.Add(window);
    }

    /// <summary>The window is no longer active; one that waits may follow after a moment.</summary>
    public void RemoveWindowFromQueue(UIBaseWindow window)
    {
        _activeWindowsQueue.Remove(window);
        ForgetLost();
        LetNextFollow();
    }

    /// <summary>Opens one that waits, after a moment in which nothing but the window at the bottom is open.</summary>
    public void LetNextFollow()
    {
        if (_activeWindowsQueue.Count == 1) InvokeHelper.Invoke(TryOpenWindowFromOpenQueue, UIConstants.QUEUE_OPEN_DELAY);
    }

    /// <summary>One window may stay open underneath; with two, others wait.</summary>
    public void OpenInQueue(UIBaseWindow window)
    {
        ForgetLost();
        if (OpenCount < 2) window.OpenWindow();
        else if (!IsWaiting(window)) _toOpenWindowsQueue.Add((window, SceneLoader.IsInLevel));
    }

    /// <summary>Also waits for the end of a level.</summary>
    public void OpenInTown(UIBaseWindow window)
    {
        if (!SceneLoader.IsInLevel) OpenInQueue(window);
        else if (!IsWaiting(window)) _toOpenWindowsQueue.Add((window, InLevel: false));
    }

    public bool IsWaiting(UIBaseWindow window) => _toOpenWindowsQueue.Exists(x => x.Window == window);

    public void TryOpenWindowFromOpenQueue()
    {
        if (this == null) return;
        ForgetLost();
        var next = _toOpenWindowsQueue.FindIndex(static x => x.InLevel || !SceneLoader.IsInLevel);
        if (OpenCount != 1 || next < 0) return;
        var window = _toOpenWindowsQueue[next].Window;
        _toOpenWindowsQueue.RemoveAt(next);
        window.OpenWindow();
    }

    /// <summary>Asks whether to leave the game, unless it is asked already, or a scene or cutscene is on its way.</summary>
    public void ShowQuitGameWindow()
    {
        if (ActionManager.IsDue || GetWindow<UIQuitGamePopup>(UIConstants.POPUP_QUIT_GAME) is not { } popup || !popup.IsWindowCompletelyClosed()) return;
        if (FindWindow(UIConstants.WINDOW_SCENE_LOADING_SCREEN) is { } loading && !loading.IsWindowCompletelyClosed()) return;
        popup.OpenWindow();
    }

    /// <summary>Closes all windows but the one at the bottom: the town's buttons, also where they came later than a window.</summary>
    public void CloseAllWindowByEscape()
    {
        ForgetLost();
        var bottom = _activeWindowsQueue.Find(static x => x.nameId == UIConstants.WINDOW_GAME_UI) ?? (_activeWindowsQueue.Count > 0 ? _activeWindowsQueue[0] : null);
        foreach (var window in _activeWindowsQueue.ToArray())
            if (window != null && window != bottom)
                window.CloseWindow();
    }

    /// <summary>The turn of those that wait never comes.</summary>
    public void DropWaiting()
    {
        _toOpenWindowsQueue.Clear();
        (FindWindow(UIShowGetAwardPopup.WindowName) as UIShowGetAwardPopup)?.DropWaiting();
    }

    /// <summary>Nothing is open but the window at the bottom, and nothing waits for its turn.</summary>
    public bool IsScreenFree()
    {
        ForgetLost();
        return OpenCount < 2 && _toOpenWindowsQueue.Count == 0;
    }

    /// <summary>Nothing has been opened over these.</summary>
    public bool HasOnly(List<UIBaseWindow> windows) => !ActionManager.IsDue && _activeWindowsQueue.TrueForAll(windows.Contains);

    /// <summary>In the order of opening.</summary>
    public List<UIBaseWindow> GetActiveWindows() => [.. _activeWindowsQueue];

    /// <summary>Empty when no window is open.</summary>
    public string GetTopActiveWindowNameId() => _activeWindowsQueue.FindLast(x => x != null)?.nameId ?? "";

    /// <summary>Width over height, with two decimals.</summary>
    public float GetScreenAspect() => _screenAspect;

    /// <summary>On long screens the height counts more, so that nothing leaves the picture.</summary>
    public void SetScreenScale()
    {
        if (float.IsNaN(templateMatch)) templateMatch = canvasScaler.Match;
        canvasScaler.Match = MatchCanvasController.MatchFor(screen) ?? templateMatch;
    }

    protected override void OnCreate()
    {
        FitScreen();
        if (_instance != null) return;
        // The texts are read now, and not when the first window opens in the middle of a level.
        Language.CurrentLanguage();
        _instance = this;
        Scenes.Keep(Host);
        foreach (var window in preloadedWindows) AddWindow(window);
    }

    protected override void OnTick()
    {
        if (screen != App.Current.Platform.Graphics.Screen) FitScreen();
        if (!Keys.Down(Key.Escape)) return;
        ForgetLost();
        if (_activeWindowsQueue.Count > 0) _activeWindowsQueue[^1].TryCloseWindowByEscapeButton();
    }

    UIBaseWindow? MakeWindow(string nameId)
    {
        if (making.Contains(nameId) || AssetBundlesLoader.GetUIBlueprint<UIBaseWindow>(TemplatePrefix + nameId) is not { } template) return null;
        if (template.nameId == nameId) return LoadWindowByBlueprint(template, attachToUIRoot: true);
        Log.Error($"The template {TemplatePrefix}{nameId} holds the window \"{template.nameId}\"");
        return null;
    }

    /// <summary>Windows that went with their scene would hold up those in line.</summary>
    void ForgetLost()
    {
        _activeWindowsQueue.RemoveAll(static x => x == null);
        _toOpenWindowsQueue.RemoveAll(static x => x.Window == null);
    }

    void FitScreen()
    {
        screen = App.Current.Platform.Graphics.Screen;
        SetScreenScale();
        _screenAspect = Num.Round(screen.X / screen.Y, 2);
    }
}
