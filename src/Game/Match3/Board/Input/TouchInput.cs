/*
 * Turns the first touch of a frame into a pointer call on the adapter, chosen by the phase of the
 * touch, with the screen position at depth 0; a frame without touches makes no call.
 */
namespace Core.InputModule;

/// <summary>Follows the first finger.</summary>
public sealed class TouchInput : IDeviceImplementation
{
    readonly IDeviceInputAdapter _adapter;

    public TouchInput(IDeviceInputAdapter adapter)
    {
        _adapter = adapter;
        Pointer.MultiTouch = false;
    }

    public void Handle()
    {
        if (Pointer.Touches.Length == 0) return;
        var touch = Pointer.Touches[0];
        var position = new Vector3(touch.Position, 0);
        switch (touch.Phase)
        {
            case TouchPhase.Began: _adapter.OnPointerDown(position); break;
            case TouchPhase.Moved: _adapter.OnPointerMove(position); break;
            case TouchPhase.Ended: _adapter.OnPointerUp(position); break;
        }
    }
}
