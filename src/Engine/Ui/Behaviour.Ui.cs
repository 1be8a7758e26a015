namespace Brisvale.Engine;

/// <summary>
/// Pointer events. They go to the topmost graphic under the pointer, or to the nearest object above it that has the method.
/// </summary>
public abstract partial class Behaviour
{
    protected internal virtual void OnPointerDown(PointerEvent e) { }

    /// <summary>The press ended, wherever the pointer is now.</summary>
    protected internal virtual void OnPointerUp(PointerEvent e) { }

    /// <summary>Pressed and released on the same object.</summary>
    protected internal virtual void OnPointerClick(PointerEvent e) { }

    protected internal virtual void OnPointerEnter(PointerEvent e) { }

    protected internal virtual void OnPointerExit(PointerEvent e) { }

    protected internal virtual void OnBeginDrag(PointerEvent e) { }

    protected internal virtual void OnDrag(PointerEvent e) { }

    protected internal virtual void OnEndDrag(PointerEvent e) { }

    protected internal virtual void OnWheel(PointerEvent e) { }
}
