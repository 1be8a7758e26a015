namespace Business;

public sealed class DailyActionBusinessNode : DailyBusinessNode
{
    public override BusinessItem GetBuilding() => new DailyActionBusiness(this);
}

/// <summary>A daily business that gives nothing: its use is reported, and no more.</summary>
public class DailyActionBusiness(DailyBusinessNode node) : DailyBusinessItem(node)
{
    public override void Action()
    {
        base.Action();
        Log.Error($"business \"{name}\" has no action");
    }
}
