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

    public void Show() => Host.SetActive(true);

    public void Hide() => Host.SetActive(false);
}
