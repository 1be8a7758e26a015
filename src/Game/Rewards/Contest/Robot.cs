/*
 * Describes one made-up opponent, which score entries refer to by robotID and rankings show with
 * its name and country.
 */
namespace Brisvale.Game;

public enum EM_country
{
    CN = 0,
    English = 1,
}

/// <summary>A made-up opponent.</summary>
public sealed class Robot : DataAsset
{
    [Unique, Within(1, 100_000)] public int robotID;
    public Sprite icon;
    public string name = "";
    public EM_country country = EM_country.English;
}
