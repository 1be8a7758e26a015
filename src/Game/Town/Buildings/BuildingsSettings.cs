namespace BuildingSettingsSpace;

/// <summary>All buildings with their looks. The builder makes it of the map and the list of pictures.</summary>
public sealed class BuildingsSettings : DataAsset
{
    public List<BuildingData> building = [];
}

public sealed class BuildingData
{
    public string name = "";
    public List<StepData> steps = [];
}

public enum StepType
{
    /// <summary>The plot, before anything is built.</summary>
    @default = 0,
    progress = 1,

    /// <summary>One of the looks that the player chooses from.</summary>
    final = 2,
}

public sealed class StepData
{
    public string name = "";
    public int backofficeId;
    public StepType stepType;
    public Shop.Status status;
    public CustomizationData customizationData = new();
}

public sealed class CustomizationData
{
    [Within(0, 10_000)] public int price;
    public string sprite = "";
}
