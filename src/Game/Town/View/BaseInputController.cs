namespace Brisvale.Game;

/// <summary>Where the player wants the view to go in this frame.</summary>
public abstract class BaseInputController : Behaviour
{
    public bool MovingUp, MovingDown, MovingRight, MovingLeft;
    public bool ZoomIn, ZoomOut;

    public Vector2 Direction => new((MovingRight ? 1 : 0) - (MovingLeft ? 1 : 0), (MovingUp ? 1 : 0) - (MovingDown ? 1 : 0));
}
