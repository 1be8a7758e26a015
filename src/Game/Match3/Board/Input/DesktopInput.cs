namespace Core.InputModule;

/// <summary>Reads the mouse.</summary>
public sealed class DesktopInput(IDeviceInputAdapter adapter) : IDeviceImplementation
{
    Vector2 _prevPointPosition;

    public void Handle()
    {
        var position = Pointer.Position;
        if (Pointer.Down)
        {
            _prevPointPosition = position;
            adapter.OnPointerDown(new Vector3(position, 0));
        }

        // A move and the release may come in one frame; the move is first.
        if ((Pointer.Held || Pointer.Up) && position != _prevPointPosition)
        {
            _prevPointPosition = position;
            adapter.OnPointerMove(new Vector3(position, 0));
        }

        if (Pointer.Up) adapter.OnPointerUp(new Vector3(position, 0));
    }
}
