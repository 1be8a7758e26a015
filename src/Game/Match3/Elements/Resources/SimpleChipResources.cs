namespace Match3Engine.Builder.Resource;

/// <summary>The pictures of plain chips in each plan.</summary>
public sealed class SimpleChipResources : DataAsset
{
    public SimpleChipResourceSheet[] chipSpriteByIdAndPlan = [];

    public Sprite GetChipByIdAndPlan(SimpleChipPlan simpleChipPlan, int color) =>
        Array.Find(chipSpriteByIdAndPlan, x => x.GetPlan() == simpleChipPlan)!.GetSprite(color);
}

public sealed class SimpleChipResourceSheet
{
    public SimpleChipPlan plan;
    public Sprite[] sprites = [];

    public SimpleChipPlan GetPlan() => plan;

    public Sprite GetSprite(int color) => sprites[color];
}
