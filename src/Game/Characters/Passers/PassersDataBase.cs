using Brisvale.Game;

namespace Passers;

/// <summary>Who may come by, how many, and how soon.</summary>
public sealed class PassersDataBase : DataAsset
{
    public const string Folder = Constants.PATH_TO_PASSERS;

    public WeightedCollection<PassersData> data = new();
    public MinMaxValue countOnScene;

    /// <summary>Seconds before an attempt.</summary>
    public MinMaxValue delay;

    /// <summary>None, and a line in the log, when it is missing; also none when it is empty.</summary>
    public static PassersDataBase? Load(string name) =>
        AssetBundlesLoader.GetPasserDataBase(name) is { data.Collection.Count: > 0 } found ? found : null;

    public PassersData GetRandomPasserData() => data.GetRandomWeightedItem();
}

public struct MinMaxValue
{
    public float min, max;
}
