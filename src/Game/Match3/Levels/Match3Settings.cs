namespace Brisvale.Game;

/// <summary>The series that every player has, with the level to begin with.</summary>
public sealed class Match3Settings : DataAsset
{
    public List<AdditionalMatch3Data> match3List = [];
}
