namespace Brisvale.Game;

/// <summary>Notes to friends. Each request keeps its own continuation.</summary>
public static partial class FacebookActions
{
    const int MostInvited = 100;

    public static void FacebookAskLives(List<string> targets, Action<bool> callBack) => RequestOfFriends("FacebookIncomingRequest", targets, callBack);

    public static void FacebookSendLives(List<string> targets, Action<bool> callBack) => RequestOfFriends("FacebookIncomingGift", targets, callBack);

    public static void InviteFriends(List<string> to, Action<SocialResult> callBack) =>
        Network.AppRequest(SocialTexts.Get("FacebookInviteFriends"), to, MostInvited, callBack);

    /// <summary>The first friend whose invitation was read by <see cref="GetFBRequestInfo"/>.</summary>
    public static string? GetFBInviterId() => Now.Person.Inviters is [var first, ..] ? first : null;

    /// <summary>Reads the requests that the player has received, from that index on, and collects who has invited them.</summary>
    public static void GetFBRequestInfo(string[] requestsIds, List<string> friendsIds, int index)
    {
        if (index >= requestsIds.Length)
        {
            Now.Person.Inviters = friendsIds;
            return;
        }

        Query(requestsIds[index], result =>
        {
            if (result.Data?["data"]?.Text.Contains(Constants.FB_REQUEST_DATA_INVITE) == true
                && result.Data["from"]?["id"]?.Text is { } id && !friendsIds.Contains(id)) friendsIds.Add(id);
            GetFBRequestInfo(requestsIds, friendsIds, index + 1);
        });
    }

    static void RequestOfFriends(string textKey, List<string> targets, Action<bool> callBack)
    {
        if (IsFacebookLoggedIn()) Network.AppRequest(SocialTexts.Get(textKey), targets, null, result => callBack(result.IsSuccess));
        else callBack(false);
    }
}
