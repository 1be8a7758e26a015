namespace Brisvale.Game;

/// <summary>The thing that an area mends, in words.</summary>
public static class AreaThing
{
    public const int Parts = 3;

    public static string Name(AreaType area) =>
        ResourceManager.GetDialogueResource()?.GetDialogueData(area, DebrisType.DebrisThree, StartOrEnd.End)?.DebrisFixName ?? "";

    /// <summary>"Front door, 1 of 3", which breaks only after the name. Half a red thing could be anything.</summary>
    public static string Part(AreaType area, int number) => RewardTexts.Get("AreaThing.Part", Name(area).Replace(' ', '\u00A0'), number, Parts);

    /// <summary>Empty for an unknown part.</summary>
    public static string Part(int id) =>
        ResourceManager.GetDebrisDataBase()?.listDebrisChip.Find(x => x.id == id) is { } part ? Part(part.areaType, (int)part.debrisType) : "";
}
