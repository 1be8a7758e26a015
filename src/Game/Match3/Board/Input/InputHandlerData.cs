namespace Core.InputModule;

/// <summary>A press in progress.</summary>
sealed class InputHandlerData(IInputHandler handler, Vector3 downPressPosition)
{
    public readonly IInputHandler handler = handler;
    public readonly Vector3 downPressPosition = downPressPosition;

    /// <summary>There is one swipe in each press, and no tap after it.</summary>
    public bool swapped;
}
