namespace Match3Engine.LawnmowerBuilder;

/// <summary>Shows how many chips the lawnmower has got.</summary>
public sealed class LawnmowerBottle : Behaviour
{
    public Liquid liquid;
    public Glass glass;
    public LiquidBot liquidBot;

    public Liquid GetLiquid() => liquid;

    public Glass GetGlass() => glass;

    public LiquidBot GetLiquidBot() => liquidBot;

    /// <summary>Puts the gauge, liquid and glass together, on the corner of the lawnmower that hides the least.</summary>
    public void SetDir(MoveDirection direction)
    {
        if (direction is MoveDirection.Down or MoveDirection.Up) Transform.LocalPosition = new Vector3(0.34f, 0.14f, 0);
    }

    public void Show() => Host.SetActive(true);

    public void Hide() => Host.SetActive(false);
}
