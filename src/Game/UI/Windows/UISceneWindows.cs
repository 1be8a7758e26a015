namespace Brisvale.Game;

/// <summary>Windows that stand open from the start of its scene on, the first one at the bottom.</summary>
public sealed class UISceneWindows : Behaviour
{
    // Set by the template.
    public string[] windows = [];

    public void Open()
    {
        foreach (var name in windows)
        {
            if (UIMainController.Instance.GetWindow<UIBaseWindow>(name) is not { } window) continue;
            window.ShowWindowImmediately();
            // Under a loading screen, which is open already.
            if (name == windows[0]) window.Transform.ToBack();
        }
    }

    public void Close()
    {
        foreach (var name in windows) UIMainController.Instance.GetWindow<UIBaseWindow>(name)?.CloseWindow();
    }

    protected override void OnCreate() => Open();
}
