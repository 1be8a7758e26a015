namespace Brisvale.Game;

/// <summary>Which pictures stand around the play button in which area.</summary>
public sealed class LevelMapSettings : DataAsset
{
    public LevelMapItem[] Items = [];
}

public sealed class LevelMapItem
{
    [Unique] public AreaType AreaType;

    /// <summary>The name of a <see cref="LevelMapResource"/>.</summary>
    [Names(typeof(LevelMapResource))] public string Resource = "";
}
