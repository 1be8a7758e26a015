namespace Brisvale.Game;

/// <summary>Windows that belong to its scene: they come with it and go with it.</summary>
public sealed class UIScenePreloader : Behaviour
{
    public enum Sibling
    {
        first = 0,
        last = 1,
    }

    // Set by the template.

    /// <summary>Where new ones stand among the other windows.</summary>
    public Sibling sibling = Sibling.last;

    public UIBaseWindow[] preloadBlueprints = [];

    /// <summary>Those placed in the scene; those made from the templates join them.</summary>
    public List<UIBaseWindow> preloadInstances = [];

    /// <summary>Switched off while the scene lives.</summary>
    public UIBaseWindow[] unusedWindows = [];

    protected override void OnFirstFrame()
    {
        var root = UIMainController.Instance;
        foreach (var window in preloadInstances) root.AddWindow(window);
        foreach (var template in preloadBlueprints)
        {
            if (root.HasWindow(template.nameId)) continue;
            var window = root.LoadWindowByBlueprint(template, attachToUIRoot: true);
            preloadInstances.Add(window);
            if (sibling == Sibling.first) window.Transform.ToBack();
        }

        SwitchUnused(on: false);
    }

    protected override void OnDestroy()
    {
        if (!UIMainController.HasInstance) return;
        foreach (var window in preloadInstances) UIMainController.Instance.RemoveWindow(window);
        SwitchUnused(on: true);
    }

    void SwitchUnused(bool on)
    {
        foreach (var unused in unusedWindows)
            if (UIMainController.Instance.FindWindow(unused.nameId) is { } window)
                window.Host.SetActive(on && !window.IsWindowCompletelyClosed());
    }
}
