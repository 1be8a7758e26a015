namespace Brisvale.Game;

/// <summary>The cross of a window. Where several windows are open, only that of the top one is seen: no other can be pressed.</summary>
public sealed class CloseButton : Behaviour
{
    /// <summary>The last one belongs to the top window.</summary>
    static readonly List<CloseButton> Open = [];

    // Set by the template.
    public UiGroup look;

    /// <summary>A window that was open already has come to the front.</summary>
    public static void FollowToFront(UIBaseWindow window)
    {
        foreach (var cross in Open.FindAll(x => x.Host.FindUp<UIBaseWindow>() == window))
        {
            Open.Remove(cross);
            Open.Add(cross);
        }

        ShowLast();
    }

    protected override void OnEnable()
    {
        Open.Add(this);
        ShowLast();
    }

    protected override void OnDisable()
    {
        Open.Remove(this);
        ShowLast();
    }

    static void ShowLast()
    {
        for (var i = 0; i < Open.Count; i++) Open[i].look.Alpha = i == Open.Count - 1 ? 1 : 0;
    }
}
