namespace Brisvale.Game;

/// <summary>When a sale runs. It opens at the level of the firework contest.</summary>
public sealed class SaleSettings : TimedAct
{
    protected override int OpenLevel => ResourceManager.GetGeneralSettings().FireworkOpenLevel;
}
