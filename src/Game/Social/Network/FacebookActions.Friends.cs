using System.Linq;

namespace Brisvale.Game;

/// <summary>The player's profile, the friends, and their pictures. None of it goes to the log.</summary>
public static partial class FacebookActions
{
    const string ProfileQuery = "/me?fields=id,gender,first_name,last_name,email,hometown,picture.type(large),locale,birthday";
    const string FriendsQuery = "/me/friends?fields=id,name,first_name,picture.height(128).width(128)";
    const string InvitableQuery = "/me/invitable_friends?limit=100&fields=id,name,picture.width(128).height(128)";
    const string PermissionsQuery = "/me/permissions";

    /// <summary>Gets the next list, or none when it can't be had, and then forgets its listeners.</summary>
    public static event Action<List<FriendInfo>?>? OnFacebookFriendsReady
    {
        add => Now.OnFriends += value;
        remove => Now.OnFriends -= value;
    }

    /// <summary>Gets the next list of friends who don't play yet, or none when it can't be had, and then forgets its listeners.</summary>
    public static event Action<List<FriendInfo>?>? OnFacebookInvitableFriendsReady
    {
        add => Now.OnInvitable += value;
        remove => Now.OnInvitable -= value;
    }

    /// <summary>The player's name and picture have arrived.</summary>
    public static event Action? OnProfileReady
    {
        add => Now.OnProfile += value;
        remove => Now.OnProfile -= value;
    }

    /// <summary>The last list that arrived; none before the first.</summary>
    public static List<FriendInfo>? KnownFriends => Now.Person.Friends;

    /// <summary>The player as friends see them; none until the profile is here.</summary>
    public static FriendInfo? Me => DebugLoginFacebook ? DebugMyInfo : userProfileIsEmpty() ? null : ParseUserProfileToFriendInfo();

    /// <summary>The player as friends see them, and after signing out still who it was: a player keeps the name and the face.</summary>
    public static FriendInfo? Player => Me ?? Record?.LastSignedIn;

    /// <summary>Whether the last list had everybody: a crowded network names only some.</summary>
    public static bool KnowsAllFriends => KnownFriends?.Count >= Now.Person.TotalFriends;

    /// <summary>Fetches the profile and the friends, and tells the game server of both.</summary>
    public static void SendUserProfile(bool forceUpdate)
    {
        if (forceUpdate || userProfileIsEmpty()) Query(ProfileQuery, OnUserProfile);
    }

    public static bool userProfileIsEmpty() => Now.Person.Profile is null;

    public static FriendInfo ParseUserProfileToFriendInfo() => new()
    {
        Id = OfProfile("id"),
        FirstName = OfProfile("first_name"),
        Name = OfProfile("first_name") + OfProfile("last_name"),
        PictureUrl = PictureOf(Now.Person.Profile),
        UserId = long.TryParse(GameServer.Instance.GetCurrentSessionId(), out var code) ? code : 0,
        GameName = Game?.GetUserInput("name") ?? "",
    };

    /// <summary>Delivers the known friends to the listeners at once, else asks for them. Nothing happens without a login.</summary>
    public static void FacebookGetFriendsList()
    {
        if (KnownFriends is { Count: > 0 }) InvokeFacebookFriendsReady();
        else GetFbFriends();
    }

    /// <summary>Asks anew, since somebody may have joined. A failed query delivers the old list.</summary>
    /// <param name="done">Hears after the listeners whether this query went well.</param>
    public static void GetFbFriends(Action<bool>? done = null) => Query(FriendsQuery, result =>
    {
        var friends = DebugLoginFacebook ? GetDebugFriends() : ParseFriends(result);
        foreach (var friend in friends ?? [])
            if (GetUserDataById(friend.Id) is { } known)
                (friend.UserId, friend.GameName) = (known.UserId, known.GameName);
        if (friends is not null) Now.Person.Friends = friends;
        if (result.Data?["summary"]?["total_count"] is { } total) Now.Person.TotalFriends = total.Int;
        InvokeFacebookFriendsReady();
        done?.Invoke(friends is not null);
    });

    /// <summary>Of the list that is known; −1 without a login.</summary>
    public static int GetFacebookFriendsCount() => IsFacebookLoggedIn() ? KnownFriends?.Count ?? 0 : -1;

    public static void FacebookGetInvitableFriends()
    {
        if (Now.Person.Invitable.Count > 0)
        {
            Deliver(ref Now.OnInvitable, Now.Person.Invitable);
            return;
        }

        Query(InvitableQuery, result => Deliver(ref Now.OnInvitable, Now.Person.Invitable = ParseFriends(result) ?? []));
    }

    /// <summary>Whether the game may see the friends. If not, the player is asked again, and both lists are fetched after that.</summary>
    public static void CheckPermissions(Action<bool> callBack) => Query(PermissionsQuery, result =>
    {
        var granted = result.Data?["data"]?.Items.FirstOrDefault(x => x["permission"]?.Text == "user_friends")?["status"]?.Text == "granted";
        callBack(granted);
        if (!granted) Network.LogIn(ReadPermissions, OnGetPermissions);
    });

    public static FriendInfo? GetUserDataById(string id) => KnownFriends?.Find(x => x.Id == id);

    /// <summary>Notes who that friend is in the game.</summary>
    public static void InputFacebookUserDataByID(string id, int userid, string gameName)
    {
        foreach (var friend in KnownFriends ?? [])
            if (friend.Id == id)
                (friend.UserId, friend.GameName) = (userid, gameName);
    }

    public static void AddUserImageIntoCatche(string facebookid, Sprite image) => Now.Pictures[facebookid] = image;

    public static Sprite? LoadFriendIconFormCache(string? facebookid) => facebookid is null ? null : Now.Pictures.GetValueOrDefault(facebookid);

    /// <summary>The profile stays: a ranking may be waiting for it.</summary>
    public static void ClearUserImageCache() => Now.Pictures.Clear();

    static UserData? Record => GlobalStorageController.Instance.LocalStorage.FindLocalSaves()?.userData;

    static string OfProfile(string key) => Now.Person.Profile?[key]?.Text ?? "";

    static string PictureOf(JsonTree? person) => person?["picture"]?["data"]?["url"] is { IsText: true } url ? url.Text : "";

    static void OnUserProfile(SocialResult result)
    {
        if (result.Data?["id"] is null) return;
        Now.Person.Profile = result.Data;
        Now.OnProfile?.Invoke();
        GetFbFriends(_ => ParseAndSendUserProfile());
    }

    static void ParseAndSendUserProfile()
    {
        if (!GameServer.Instance.GetAccount().IsAuthorized(GameServerAuthType.Session)) return;
        GameServer.Instance.PostFacebookUserInfoToServer(new UserInfo
        {
            Birth = OfProfile("birthday"),
            Gender = OfProfile("gender"),
            Email = OfProfile("email"),
            first_name = OfProfile("first_name"),
            last_name = OfProfile("last_name"),
            hometown = Now.Person.Profile?["hometown"]?["name"]?.Text ?? "",
            url_picture = PictureOf(Now.Person.Profile),
            ingame_friends = KnownFriends?.Count ?? 0,
            num_friends = Now.Person.TotalFriends,
            social_type_id = 1,
        });
    }

    /// <summary>None for an answer that isn't a list of people.</summary>
    static List<FriendInfo>? ParseFriends(SocialResult result)
    {
        if (result.Data?["data"] is not { IsList: true } list) return null;
        var friends = list.Items.Select(entry => new FriendInfo
        {
            Id = entry["id"]?.Text ?? "",
            Name = entry["name"]?.Text ?? "",
            FirstName = entry["first_name"]?.Text ?? "",
            PictureUrl = PictureOf(entry),
            PictureIsSilhouette = entry["picture"]?["data"]?["is_silhouette"]?.Bool ?? false,
        }).ToList();
        return friends.Exists(x => x.Id == "") ? null : friends;
    }

    static void InvokeFacebookFriendsReady()
    {
        // Friends may have left something.
        GameServer.Instance.StartUpdater();
        Deliver(ref Now.OnFriends, KnownFriends);
    }

    static void Deliver(ref Action<List<FriendInfo>?>? listeners, List<FriendInfo>? friends)
    {
        var waiting = listeners;
        listeners = null;
        waiting?.Invoke(friends);
    }

    static void OnGetPermissions(SocialLogin? login)
    {
        if (login is null) return;
        FacebookGetFriendsList();
        FacebookGetInvitableFriends();
    }
}
