namespace Match3Engine;

/// <summary>Describes every goal: its name, its picture and its texts.</summary>
public sealed partial class TaskDataBase : DataAsset
{
    public Sprite? GetIconByID(int id) => null;
}
