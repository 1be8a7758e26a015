namespace Match3Engine.LawnmowerBuilder;

/// <summary>What rises in the lawnmower's gauge.</summary>
public sealed class Liquid : SpriteComponent
{
    const string _filledParamName = "_Filled";
    const string _flipParamName = "_Flip";

    /// <summary>Between which shares of its height the picture shows liquid.</summary>
    public float from, to = 1;

    /// <summary>A share from 0 to 1.</summary>
    public void SetFilled(float value) => spriteRenderer.OwnMaterial().Set(_filledParamName, value > 0 ? Num.Lerp(from, to, value) : 0);

    public void SetFlip(bool value) => spriteRenderer.OwnMaterial().Set(_flipParamName, value ? 1 : 0);
}
