namespace Brisvale.Game;

/// <summary>The places from which a video is asked for.</summary>
public static class AdvertisementConstants
{
    public const string PLACEMENT_BUSINESS = "Business_tab";
    public const string PLACEMENT_BUSINESS_JOURNAL = "Quest_Window";
    public const string PLACEMENT_LEVEL_FAIL = "Level_fail";
    public const string PLACEMENT_OUT_OF_MOVE = "Out_of_move";
    public const string PLACEMENT_EXTRA_LIFE = "Extra_life";
}
