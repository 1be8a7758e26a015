namespace Match3Engine.LawnmowerBuilder;

/// <summary>What rises in the lawnmower's gauge.</summary>
public sealed class Liquid : SpriteComponent
{
    const string _filledParamName = "_Filled";
    const string _flipParamName = "_Flip";

    /// <summary>A share from 0 to 1.</summary>
    public void SetFilled(float value) => spriteRenderer.OwnMaterial().Set(_filledParamName, value);

    public void SetFlip(bool value) => spriteRenderer.OwnMaterial().Set(_flipParamName, value ? 1 : 0);

    /// <summary>Lays the gauge along the lawnmower.</summary>
    public void SetDir(MoveDirection direction)
    {
        if (direction is MoveDirection.Left or MoveDirection.Right) return;
        Transform.LocalAngles = new Vector3(0, 0, -90);
        Transform.LocalPosition = new Vector3(0.003f, direction == MoveDirection.Up ? -0.447f : 0.462f, 0);
    }
}
