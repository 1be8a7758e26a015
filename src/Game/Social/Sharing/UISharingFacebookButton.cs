using System.Globalization;
using Match3Engine;

namespace Brisvale.Game;

/// <summary>Shares a link. Its window prepares it, and hides it when there is no link.</summary>
public sealed class UISharingFacebookButton : Behaviour
{
    string link = "";
    string analyticsShareScreenSource = "";

    public Action<SocialResult>? callback { get; set; }

    public bool HasLink => link != "";

    /// <summary>It has a link, and the settings allow sharing areas and chapters.</summary>
    public bool CanShareTheZoo => HasLink && ResourceManager.GetGameSettings().sharingSettings.enableZooShare;

    static OpenGraphSharingSettings Links => SharingManager.Instance.ogSettings;

    public void SetLinkArea(string enclosure) => (link, analyticsShareScreenSource) = (Links.GetLinkArea(enclosure), enclosure);

    public void SetLinkLocation(string location) => (link, analyticsShareScreenSource) = (Links.GetLinkLocation(location), location);

    public void SetLinkMatch3(string levelKey, Match3Type levelType, int level) => (link, analyticsShareScreenSource) =
        (Links.GetLinkMatch3(level), string.Format(CultureInfo.InvariantCulture, AnalyticsConstants.SHARE_SCREEN_SOURCE_MATCH3, levelType, levelKey, level));

    /// <summary>With an older server the code is a login, too, so the report leaves it out.</summary>
    public void SetLinkCode(string userid) => (link, analyticsShareScreenSource) = (Links.GetLinkCode(userid), "code=");

    public void OnShareButtonAction()
    {
        if (!HasLink) return;
        SharingManager.Instance.ShareToFaceBook(link, callback);
        Report(AnalyticsConstants.SHARE_TYPE_FB, analyticsShareScreenSource);
    }

    /// <summary>Shares the link with the player's code; without one it shows the code itself.</summary>
    public void ShareInvitation()
    {
        SetLinkCode(GameServer.Instance.GetCurrentSessionId());
        if (HasLink) OnShareButtonAction();
        else UIInviteFriendsWithCodePopup.Open();
    }

    internal static void Report(string type, string screenSource) => AnalyticsController.Instance?.TrackShare(
        new TrackShareData { type = type, screenSource = screenSource, triggeredBy = AnalyticsConstants.SHARE_TRIGGERED_BY_USER });
}
