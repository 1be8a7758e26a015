using Match3Engine;

namespace Core.InputModule;

/// <summary>Tells taps from swipes, and which object of the board they mean.</summary>
public sealed class DeviceInputAdapter(IGameInput game, Scene board) : IDeviceInputAdapter
{
    /// <summary>World units from the press; beyond them it is a swipe.</summary>
    const float SwapDistance = 0.5f;

    IInputHandler? pressed;
    Vector3 pressPosition;

    /// <summary>There is one swipe in each press, and no tap after it.</summary>
    bool swapped;

    public void OnPointerDown(Vector3 position)
    {
        if (GetHandler(position) is not { } handler) return;
        (pressed, pressPosition, swapped) = (handler, position, false);
        game.OnPointerDown(handler);
    }

    public void OnPointerMove(Vector3 position)
    {
        if (EngineObject.IsAbsent(pressed)) return;
        var way = position - pressPosition;
        game.OnPointerMove(pressed, position);
        if (swapped || way.Length() <= SwapDistance) return;
        swapped = true;
        game.OnPointerSwap(pressed, SideOf(way));
    }

    public void OnPointerUp(Vector3 position)
    {
        if (GetHandler(position) is { } handler)
        {
            game.OnPointerUp(handler);
            if (!swapped && ReferenceEquals(handler, pressed)) game.OnPointerClick(handler);
        }

        pressed = null;
    }

    IInputHandler? GetHandler(Vector3 position) =>
        Hits.At(new Vector2(position.X, position.Y), board)?.Host.Get<IInputHandler>();

    /// <summary>The exact diagonal counts as sideways.</summary>
    static Side SideOf(Vector3 way)
    {
        if (MathF.Abs(way.X) < MathF.Abs(way.Y)) return way.Y > 0 ? Side.Top : Side.Bottom;
        return way.X > 0 ? Side.Right : Side.Left;
    }
}
