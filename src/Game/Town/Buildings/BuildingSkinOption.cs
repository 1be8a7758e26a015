namespace Brisvale.Game;

/// <summary>One look of one building.</summary>
public sealed class BuildingSkinOption
{
    public string BuildingId = "";
    public string Name = "";
    public int BackofficeId;

    /// <summary>Coins.</summary>
    public int Price;

    public bool Purchased;

    /// <summary>Its picture in the window where looks are chosen.</summary>
    public string UISprite = "";

    public Shop.Status status;

    public string LocalizedName => Language.Get($"{BuildingId}.{Name}", Constants.LOCALIZATION_SHEET_BUILDINGS);
}
