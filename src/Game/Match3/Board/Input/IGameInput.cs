using Match3Engine;

namespace Core.InputModule;

/// <summary>Takes the gestures of the player, each with the object that they began on.</summary>
public interface IGameInput
{
    void OnPointerDown(IInputHandler handler);

    void OnPointerUp(IInputHandler handler);

    void OnPointerClick(IInputHandler handler);

    void OnPointerSwap(IInputHandler handler, Side swapSide);

    void OnPointerMove(IInputHandler handler, Vector3 position);
}
