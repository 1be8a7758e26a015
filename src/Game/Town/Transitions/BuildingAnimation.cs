namespace Brisvale.Game;

/// <summary>How a building answers a tap.</summary>
public abstract class BuildingAnimation : Behaviour
{
    public abstract void AnimateClick();
}
