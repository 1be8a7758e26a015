namespace Brisvale.Game;

public sealed partial class GameServer
{
    bool IsSaveOnItsWay => HasAddress && (LocalStorage.IsWriting || _currentAccount.InProgressSaveRequestBody is not null);

    /// <summary>The callback gets a failed reply unless it is clear what the server has: a save with its date, or none.</summary>
    public void LoadSave(GameServerAccount account, Action<SaveResponce> callback) =>
        Post<SaveResponce>(ConstantsNetwork.GET_SAVES, null, reply => callback(OnLoadSave(reply)), account, GameServerAuthType.Session);

    /// <summary>Uploads the record as it is now. One that can't go is not kept: the next save brings everything again.</summary>
    public void UploadSave(SaveUserData data)
    {
        if (MayUpload()) Upload(_currentAccount, Json.Bytes(data));
    }

    /// <summary>The same for what was saved last.</summary>
    public void UploadSaved() => UploadSave(LastSaved);

    /// <summary>The same for a record that is JSON already.</summary>
    public void UploadSave(byte[] state)
    {
        if (MayUpload()) Upload(_currentAccount, state);
    }

    static byte[] LastSaved => LocalStorage.LastWritten ?? Json.Bytes(LocalStorage.GetLocalSaves());

    static string DateOf(SaveResponce.Data there) => there.date != "" ? there.date : DateTimeUtils.GetCurrentTime().ToString();

    static long DateOf(GameServerAccount account) => long.TryParse(account.SaveDate, out var date) ? date : 0;

    static bool KeepDate(GameServerAccount account, SaveResponce reply)
    {
        if (!long.TryParse(reply.data?.date, out var date)) return false;
        account.SaveDate = reply.data.date;
        LocalStorage.SetLastSaveDate(date);
        return true;
    }

    SaveResponce OnLoadSave(SaveResponce reply)
    {
        long ts = 0;
        if (reply is not { IsOk: true, data: { } data } || data.ts != "" && !long.TryParse(data.ts, out ts) || !IsWhole(data))
        {
            Log.Warning($"OnLoadSave Error {reply.Status}");
            return new SaveResponce();
        }

        var settings = ResourceManager.GetGeneralSettings();
        (settings.serverDebugMode, settings.serverTestMode) = (data.debug, data.qa);
        UpdateServerTS(data.ts == "" ? DateTimeUtils.GetCurrentTimeInMs() : ts);
        return reply;
    }

    /// <summary>Every record that was uploaded names its device or has been compared before.</summary>
    static bool IsWhole(SaveResponce.Data data) => data.state is null
        ? data.date is "" or "0"
        : data.state.progressData is { did.Length: > 0 } or { syncValue.Length: > 0 } && data.state.progressData.MakesSense();

    /// <summary>When not, the way to it is begun, and ends with an upload.</summary>
    bool MayUpload()
    {
        if (!HasAddress || GameController.DataRemove || IsSettlingLogin) return false;
        // At the very end of the game nothing can be begun any more.
        if (!IsSettled && !pause.IsOn && GameServerUpdater.HasInstance) Settle(occasion);
        return IsSettled;
    }

    /// <summary>One upload of an account is under way at a time, and only the newest waits.</summary>
    void Upload(GameServerAccount account, byte[] state)
    {
        account.DelayedSaveRequestBody = new SaveRequest(state, LanguageCode) { payments = GetFBPaymentIds(), earned = LocalStorage.GetLocalSaves().progressData.earned };
        if (account.InProgressSaveRequestBody is null) UploadDelayed(account);
    }

    void UploadDelayed(GameServerAccount account)
    {
        if (account.DelayedSaveRequestBody is not { } body) return;
        (account.InProgressSaveRequestBody, account.DelayedSaveRequestBody) = (body, null);
        body.previous = DateOf(account);
        Logins.NoteSending(LocalStorage.GetLocalSaves().progressData.town, body.earned.run);
        Post<SaveResponce>(ConstantsNetwork.UPLOAD_SAVES, body, reply => OnUploadSave(account, reply), account, GameServerAuthType.Session);
    }

    void OnUploadSave(GameServerAccount account, SaveResponce reply)
    {
        var earned = account.InProgressSaveRequestBody!.earned;
        account.InProgressSaveRequestBody = null;
        // The player has moved to another account meanwhile.
        if (account != _currentAccount) return;
        if (reply.IsOk && KeepDate(account, reply))
        {
            pause.End();
            Logins.NoteUpload(LocalStorage.GetLocalSaves().progressData.town, account.Id, earned);
            ConsumeFBPayments();
            UploadDelayed(account);
        }
        else if (reply is { Status: GameServerResponseStatus.GameError, code: GameServerResponseStatuses.MISMATCH_ERROR_CODE })
        {
            account.DelayedSaveRequestBody = null;
            if (!IsSettlingLogin) MeetOtherSave();
        }
        else if (reply.IsOk)
        {
            Log.Warning($"OnUploadSave Error {reply.Status}");
        }
    }

    /// <summary>Another device has saved. When the server goes on refusing, a later save takes this up again.</summary>
    void MeetOtherSave()
    {
        (_currentAccount.SaveDate, occasion) = (null, AfterRefusal);
        if (pause.IsOn) return;
        pause.Grow();
        Settle(occasion);
    }
}
