namespace Match3Engine.Builder.Resource;

/// <summary>The box, by the hits that it still takes.</summary>
public sealed class ToyBoxResources : DataAsset
{
    [Entries(ToyBox.MostLayers + 1)] public Sprite[] boxByLevel = [];

    public Sprite GetBoxByID(int id) => boxByLevel[id];
}
