using Brisvale.Game;

namespace Business;

public abstract class DailyBusinessNode : BusinessNode
{
    /// <summary>Uses in a day.</summary>
    public int maxCount;
}

/// <summary>Can be used a number of times in a day.</summary>
public abstract class DailyBusinessItem(DailyBusinessNode node) : BusinessItem(node)
{
    /// <summary>Of the month, when it was asked last.</summary>
    public int day;

    public int counter;

    public override bool Ready()
    {
        var today = DateTimeUtils.LocalNow.Day;
        if (today != day) (day, counter) = (today, 0);
        return counter < node.maxCount;
    }
}
