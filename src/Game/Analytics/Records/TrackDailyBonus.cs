namespace Brisvale.Game;

/// <summary>The daily gift is taken.</summary>
public sealed class TrackDailyBonus(int day)
{
    public int day = day;
    public int levelId = Reported.Level;
    public int levelMatId = Reported.MaterialsLevel;
}
