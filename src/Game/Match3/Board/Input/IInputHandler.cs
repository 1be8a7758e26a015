using Core.InputModule.Handlers;
using Match3Engine;

namespace Core.InputModule;

/// <summary>A board object that takes the pointer, and tells the input mode what it is. What it leaves out, it doesn't answer.</summary>
public interface IInputHandler
{
    void OnPointerDown(IHandlerVisitor visitor) { }

    void OnPointerUp(IHandlerVisitor visitor) { }

    void OnPointerClick(IHandlerVisitor visitor);

    void OnPointerSwap(IHandlerVisitor visitor, Side swapSide) { }

    void OnPointerMove(IHandlerVisitor visitor, Vector3 position) { }
}
