namespace Match3Engine;

/// <summary>From which level on the special pieces are used. An unknown piece has no level and no name.</summary>
public sealed class ChipIndexDataBase : DataAsset
{
    public List<Match3BlueprintData> ChipsListWithLevelIn = [];

    public int GetLevelInByCid(int cId) => ChipsListWithLevelIn.Find(x => x.cId == cId)?.levelIn ?? 0;

    public int GetLevelInByBlueprintName(string pName) => ChipsListWithLevelIn.Find(x => x.blueprintName == pName)?.levelIn ?? 0;

    public string GetBlueprintByCid(int cId) => ChipsListWithLevelIn.Find(x => x.cId == cId)?.blueprintName ?? "";
}

public sealed class Match3BlueprintData
{
    public string blueprintName = "";
    public int levelIn;
    [Unique] public int cId;
}
