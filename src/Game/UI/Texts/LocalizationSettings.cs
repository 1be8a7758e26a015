namespace Brisvale.Game;

/// <summary>The sheets that every language has. The first one is looked into where none is named.</summary>
public sealed class LocalizationSettings : DataAsset
{
    public List<string> sheetTitles = [];
}
