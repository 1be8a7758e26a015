namespace Brisvale.Game;

/// <summary>The arrow keys and the wheel.</summary>
public sealed class KeyboardInputController : BaseInputController
{
    // In every frame: a notch of the wheel lasts only one, and would be lost between two physics steps.
    protected override void OnTick()
    {
        (MovingUp, MovingDown) = (Keys.Held(Key.Up), Keys.Held(Key.Down));
        (MovingRight, MovingLeft) = (Keys.Held(Key.Right), Keys.Held(Key.Left));
        (ZoomIn, ZoomOut) = (Pointer.Wheel > 0, Pointer.Wheel < 0);
    }
}
