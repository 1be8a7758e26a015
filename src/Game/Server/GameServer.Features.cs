namespace Brisvale.Game;

public sealed partial class GameServer
{
    const string AnalyticsPath = "analytics.upload";

    /// <summary>Without a server, the receipts of the local store count as test purchases, and no others.</summary>
    public void ValidatePurchase(DepositDTO depositData, Action<ValidationResult>? callback) =>
        Post<ValidationResponse>(ConstantsNetwork.TRACK_DEPOSIT, depositData, reply => callback?.Invoke(reply switch
        {
            _ when !HasAddress => depositData.IsOfLocalStore ? ValidationResult.SuccessTest : ValidationResult.Failed,
            { IsOk: true, data: null } => ValidationResult.Failed,
            { IsOk: true, data: { id.Length: > 0 } paid } => paid.test ? ValidationResult.SuccessTest : ValidationResult.Success,
            { Status: GameServerResponseStatus.GameError, code: GameServerResponseStatuses.INVALID_SIGNATURE_ERROR } => ValidationResult.Failed,
            _ => ValidationResult.Error,
        }));

    /// <summary>What was played offline reaches the server first: under somebody's name, it stays there.</summary>
    public void DataRemove(Action<BaseServerResponce> callback)
    {
        var isSameTown = GameController.WhileRecordStands();
        TryLogin(() => InvokeHelper.Invoke(Remove, Wait.While(() => IsSaveOnItsWay)));

        void Remove()
        {
            if (isSameTown()) Post("data.remove", new JsonTree(), callback);
            else callback(new());
        }
    }

    /// <param name="state">True when the game goes to the background or ends.</param>
    public void ApplicationPause(bool state)
    {
        if (HasAddress) Post("applicationpause.state", new JsonTree().Add("state", state));
    }

    /// <summary>The tree is made off the frame.</summary>
    public void UploadAnalytics(Func<JsonTree>? json, Action<BaseServerResponce>? callback)
    {
        if (json is not null) Post(AnalyticsPath, json, callback);
    }

    public void UploadAnalyticsTestData(Func<JsonTree>? json, Action<BaseServerResponce>? callback)
    {
        if (json is null) return;
        var request = new GameServerPostRequest<object, BaseServerResponce> { path = AnalyticsPath, postData = json, callback = callback };
        GameServerAPI.PostTestData(request, _currentAccount, GameServerAuthType.Session);
    }

    /// <summary>For the reply to events that were sent late: it may bring a new session in place of the one they were sent in.</summary>
    public void OnTrackEventOffline(GameServerResponse<TrackOfflineEventResponseDTO> reply, string sid, Action<GameServerResponseStatus>? callback)
    {
        callback?.Invoke(reply.Status);
        if (reply is { IsOk: true, data.session.Length: > 0 } && sid != "" && sid == _currentAccount.Session)
            _currentAccount.UpdateSessionId(reply.data.session);
    }

    /// <summary>Asks the geolocation service, when the settings name one. The callback runs only for a good answer.</summary>
    public static void GetLocationInfo<T>(Action<T> callback) where T : class
    {
        var settings = ResourceManager.GetGeneralSettings();
        if (settings.geolocationUrl == "") return;
        Http.Get($"{settings.geolocationUrl}location/ip?ak={Uri.EscapeDataString(settings.geolocationKey)}&coor=bd09ll").OnDone = reply =>
        {
            if (reply is { Failed: false, Code: < 400 } && Json.ReadExactly<T>(reply.Text.Replace("'", "")) is { } place) callback(place);
        };
    }
}
