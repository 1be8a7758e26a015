namespace Brisvale.Game;

/// <summary>Windows and popups inside a window.</summary>
public abstract partial class UIBaseWindow
{
    // In the order in which they were loaded.
    readonly List<UIBaseWindow> _childWindows = [];
    readonly List<UIBaseWindow> _childPopups = [];

    /// <summary>It has so many children that it makes them over several frames, and tells the loading screen how far it is.</summary>
    protected virtual bool LoadsGradually => false;

    /// <summary>Opens the child window of that name and closes all others; none when there is no such child.</summary>
    public UIBaseWindow? SwitchAndGetChildWindow(string nameId)
    {
        UIBaseWindow? opened = null;
        foreach (var child in _childWindows.ToArray())
        {
            if (child == null) continue;
            if (child.nameId == nameId) (opened = child).OpenWindow();
            else if (!child.IsWindowCompletelyClosed()) child.CloseWindow();
        }

        return opened;
    }

    public void SwitchChildWindow(string nameId) => SwitchAndGetChildWindow(nameId);

    /// <summary>Opens the window of that name and closes all others: for a child window among its siblings, else among the children.</summary>
    public UIBaseWindow? SwitchAndGetWindow(string nameId) =>
        ParentWindow != null ? ParentWindow.SwitchAndGetChildWindow(nameId) : SwitchAndGetChildWindow(nameId);

    public void SwitchWindow(string nameId) => SwitchAndGetWindow(nameId);

    /// <summary>Gets the popup of this template, or makes it, and takes it in.</summary>
    public void AddChildPopup(UIBaseWindow template)
    {
        if (ContainerForPopups == null) return;
        var popup = UIMainController.Instance.LoadWindowByBlueprint(template, attachToUIRoot: false);
        popup.Transform.SetParent(ContainerForPopups, keepWorld: false);
        AddChildPopup(popup, setParent: false);
    }

    /// <param name="window">A living popup; with <paramref name="setParent"/> a template will do.</param>
    /// <param name="setParent">Moves it into this window; else it stays where it is.</param>
    public void AddChildPopup(UIBaseWindow window, bool setParent)
    {
        if (setParent) AddChildPopup(window);
        else if (!_childPopups.Contains(window)) _childPopups.Add(window);
    }

    public void DestroyWindow()
    {
        DestroyChilds();
        Destroy(Host);
    }

    public void DestroyChilds()
    {
        foreach (var child in _childWindows) UIMainController.Instance.RemoveWindow(child);
        foreach (var child in _childPopups) UIMainController.Instance.RemoveWindow(child);
        _childWindows.Clear();
        _childPopups.Clear();
    }

    Steps PreloadChilds()
    {
        var screen = LoadsGradually ? UIMainController.Instance.FindWindow(UIConstants.WINDOW_SCENE_LOADING_SCREEN) as UISceneLoadingScreen : null;
        var total = windowsToPreload.Length + popupsToPreload.Length;
        var count = 0;
        if (screen != null) screen.StartLoadingWindow(count, total);

        foreach (var template in windowsToPreload)
        {
            if (ContainerForChilds == null) break;
            if (template != null) LoadChild(template);
            if (screen != null) screen.StartLoadingWindow(++count, total);
            if (LoadsGradually && template != null) yield return Wait.PhysicsStep;
        }

        foreach (var template in popupsToPreload)
        {
            if (ContainerForPopups == null) break;
            if (template != null) AddChildPopup(template);
            if (screen != null) screen.StartLoadingWindow(++count, total);
            if (LoadsGradually && template != null) yield return Wait.PhysicsStep;
        }
    }

    protected void LoadChild(UIBaseWindow template)
    {
        var child = UIMainController.Instance.LoadWindowByBlueprint(template, attachToUIRoot: false);
        child.Transform.SetParent(ContainerForChilds, keepWorld: false);
        child.ParentWindow = this;
        if (_childWindows.Exists(x => x.nameId == child.nameId)) Log.Error($"{nameId} has two child windows \"{child.nameId}\"", this);
        else _childWindows.Add(child);
    }
}
