namespace Tooltips;

public sealed class TooltipDatabase : DataAsset
{
    /// <summary>The most important one first.</summary>
    public List<TooltipData> tooltips = [];
}
