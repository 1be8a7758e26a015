namespace Brisvale.Game;

/// <summary>The player as a person: name, language, when they were here.</summary>
public sealed class UserData : BaseData
{
    const int TwoDays = 172800;
    const int FourDays = 345600;

    /// <summary>With this the camera is there after one step.</summary>
    const float AtOnce = 1000;

    /// <summary>Of the town's camera; z is 0.</summary>
    public Vector3 cameraPosition;

    public string? langCode;

    /// <summary>When these facts were brought up to date last.</summary>
    public int lastLoginTime;

    /// <summary>Seconds away before that.</summary>
    public int loginTimeDelta;

    public string? lastSaveTime;
    public string? lastLoginIP;
    public string? regTime;
    public string? regIP;
    public string? country;
    public string? city;
    public string? facebookid;
    public string? facebookName;
    public string? pictureUrl;
    public int loginCount;

    /// <summary>Seconds played in all.</summary>
    public long onlineTime;

    public int wakeupCount;
    public string? appRegVer;
    public string? appLastLoginVer;
    public List<UserInput> userInputs = [];

    /// <summary>Who was signed in last; none when nobody ever was.</summary>
    public FacebookActions.FriendInfo? LastSignedIn =>
        string.IsNullOrEmpty(facebookid) ? null : new() { Id = facebookid, FirstName = facebookName ?? "", PictureUrl = pictureUrl ?? "" };

    public override void Update()
    {
        if (GameController.Instance is { } game) userInputs = game.GetUserInputDict();
        if (CameraController.Instance is { } view) cameraPosition = new Vector3(view.GetPosition(), 0);
        langCode = Language.CurrentLanguage().ToString().ToLowerInvariant();
        lastLoginIP = Device.Address;
        InitOrUpdateUserData();
        lastSaveTime = Now();
    }

    public override void Apply()
    {
        GameController.Instance?.SetUserInputDict(userInputs);
        if (cameraPosition != Vector3.Zero) CameraController.Instance?.MoveCameraToPosition(cameraPosition.AsVector2(), AtOnce);
        if (Enum.TryParse(langCode, ignoreCase: true, out LanguageCode chosen)) Language.Restore(chosen);
        GameServer.GetLocationInfo<LocaltionResponseBody>(GetLocationInfoCallback);
        if (string.IsNullOrEmpty(lastSaveTime)) lastSaveTime = Now();
        CountAbsence();
    }

    /// <summary>Also for a new player.</summary>
    public void InitOrUpdateUserData()
    {
        if (string.IsNullOrEmpty(appRegVer)) appRegVer = Device.Version;
        if (string.IsNullOrEmpty(lastSaveTime)) lastSaveTime = Now();
        CountAbsence();
        appLastLoginVer = Device.Version;
        // Signing out leaves it as it is.
        if (FacebookActions.Me is { } me) (facebookid, facebookName, pictureUrl) = (me.Id, me.FirstName, me.PictureUrl);
        if (regTime is null) InitRegister();
    }

    public void InitRegister() => (regIP, regTime) = (Device.Address, Now());

    public void GetLocationInfoCallback(LocaltionResponseBody response)
    {
        if (response.address is not null) country = response.address.Split('|')[0];
        if (response.content?.address_detail is { } detail) city = detail.city;
    }

    /// <summary>Who was away for days finds the next level easier. Each absence counts once.</summary>
    public void CountAbsence()
    {
        var now = DateTimeUtils.GetCurrentTime();
        loginTimeDelta = lastLoginTime == 0 ? 0 : now - lastLoginTime;
        lastLoginTime = now;
        if (loginTimeDelta >= TwoDays) StorageController.Instance?.Progress.UpdateCurrentP(loginTimeDelta < FourDays ? 20 : 30);
    }

    static string Now() => DateTimeUtils.GetCurrentTime().ToString();

    /// <summary>What the player typed.</summary>
    public sealed class UserInput
    {
        public string key = "";

        /// <summary>The text; the player's name has the key "name".</summary>
        public string name = "";
    }
}
