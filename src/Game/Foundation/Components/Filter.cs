namespace Brisvale.Game;

/// <summary>Tells which things meet each other.</summary>
public sealed class Filter(int categoryBits = 1, int maskBits = 0xFFFF, int groupIndex = 0)
{
    /// <summary>What it is.</summary>
    public int CategoryBits = categoryBits;

    /// <summary>What it meets.</summary>
    public int MaskBits = maskBits;

    /// <summary>0 is no group.</summary>
    public int GroupIndex = groupIndex;

    public Filter Clone() => new(CategoryBits, MaskBits, GroupIndex);

    public void Assign(Filter filter) => (CategoryBits, MaskBits, GroupIndex) = (filter.CategoryBits, filter.MaskBits, filter.GroupIndex);
}
