namespace Match3Engine.Builder.Resource;

/// <summary>The pictures of plain chips in each plan.</summary>
public sealed class SimpleChipResources : DataAsset
{
    public SimpleChipResourceSheet[] chipSpriteByIdAndPlan = [];

    /// <summary>The first plan stands in for one that was chosen once and is gone.</summary>
    public Sprite GetChipByIdAndPlan(SimpleChipPlan simpleChipPlan, int color) =>
        (Array.Find(chipSpriteByIdAndPlan, x => x.GetPlan() == simpleChipPlan) ?? chipSpriteByIdAndPlan[0]).GetSprite(color);
}

public sealed class SimpleChipResourceSheet
{
    public SimpleChipPlan plan;
    [Entries(DynChipsetForRound.Colors)] public Sprite[] sprites = [];

    public SimpleChipPlan GetPlan() => plan;

    public Sprite GetSprite(int color) => sprites[color];
}
