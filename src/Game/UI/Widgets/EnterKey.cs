namespace Brisvale.Game;

/// <summary>Enter presses the button on this object; for windows that have one answer.</summary>
public sealed class EnterKey : Behaviour
{
    Button button = null!;
    UIBaseWindow window = null!;

    protected override void OnCreate() => (button, window) = (Host.Get<Button>()!, Host.FindUp<UIBaseWindow>()!);

    /// <summary>Not while the window still opens: the same key may have opened it.</summary>
    protected override void OnTick()
    {
        if (!Keys.Down(Key.Enter) && !Keys.Down(Key.KeypadEnter)) return;
        if (button.Interactable && window.IsWindowCompletelyOpen() && UIMainController.Instance.GetTopActiveWindowNameId() == window.nameId) button.onClick.Raise();
    }
}
