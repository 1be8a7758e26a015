/*
 * Follows one press from down to up: the object hit first is remembered with the place, moves are
 * measured from there, and the release decides whether it was a tap. The results go to the
 * IGameInput, which adds the current mode.
 */
using Match3Engine;

namespace Core.InputModule;

/// <summary>Tells taps from swipes, and which object of the board they mean.</summary>
public sealed class DeviceInputAdapter(IGameInput adapteeContext, Scene board) : IDeviceInputAdapter
{
    /// <summary>World units from the press; beyond them it is a swipe.</summary>
    const float SwapDistance = 0.5f;

    InputHandlerData? _pressedHandlerData;

    public void OnPointerDown(Vector3 position)
    {
        if (GetHandler(position) is not { } handler) return;
        _pressedHandlerData = new InputHandlerData(handler, position);
        adapteeContext.OnPointerDown(handler);
    }

    public void OnPointerMove(Vector3 position)
    {
        // The pressed object may have been destroyed during the drag; then moves are ignored.
        if (_pressedHandlerData is not { } press || EngineObject.IsAbsent(press.handler)) return;
        var way = position - press.downPressPosition;
        adapteeContext.OnPointerMove(press.handler, position);
        // One press gives at most one swipe, and a distance of exactly 0.5 isn't one yet.
        if (press.swapped || way.Length() <= SwapDistance) return;
        press.swapped = true;
        adapteeContext.OnPointerSwap(press.handler, SideOf(way));
    }

    public void OnPointerUp(Vector3 position)
    {
        if (GetHandler(position) is { } handler)
        {
            adapteeContext.OnPointerUp(handler);
            // A click needs the release on the pressed object and no swipe before; elsewhere, only
            // the up is told.
            if (_pressedHandlerData is { swapped: false } press && ReferenceEquals(handler, press.handler))
                adapteeContext.OnPointerClick(handler);
        }

        _pressedHandlerData = null;
    }

    IInputHandler? GetHandler(Vector3 position) =>
        Hits.At(new Vector2(position.X, position.Y), board)?.Host.Get<IInputHandler>();

    /// <summary>The exact diagonal counts as sideways.</summary>
    static Side SideOf(Vector3 way)
    {
        // The longer axis wins: (0.3, -0.6) is Bottom.
        if (MathF.Abs(way.X) < MathF.Abs(way.Y)) return way.Y > 0 ? Side.Top : Side.Bottom;
        return way.X > 0 ? Side.Right : Side.Left;
    }
}
