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
        if (MayUpload(_currentAccount)) Upload(_currentAccount, Json.Bytes(data));
    }

    /// <summary>The same for what was saved last.</summary>
    public void UploadSaved() => UploadSave(LocalStorage.LastWritten ?? Json.Bytes(LocalStorage.GetLocalSaves()));

    /// <summary>The same for a record that is JSON already.</summary>
    public void UploadSave(byte[] state)
    {
        if (MayUpload(_currentAccount)) Upload(_currentAccount, state);
    }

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

    /// <summary>When not, what stands in the way is begun: a login, or the comparison with the server's save.</summary>
    bool MayUpload(GameServerAccount account)
    {
        // A comparison that keeps the local save uploads it anyway.
        if (!HasAddress || GameController.DataRemove || _conflictResolver.IsBusy || _conflictResolver.IsPausing) return false;
        if (account.LinkingState == AccountLinkingState.Linked && IsSocialLoginChanged()) _currentAccount.Unlink();
        if (account.LinkingState != AccountLinkingState.Linked)
        {
            if (!loginPause.IsOn) TryLogin(null);
            return false;
        }

        if (_conflictResolver.CurrentResolveStatus == ResolveStatus.ResolvingSavesOnMismatch)
            _conflictResolver.ResolveSaveConflictOnMismatch(account, null);
        else if (!account.IsSynchronized() || _conflictResolver.CurrentResolveStatus != ResolveStatus.Resolved)
            _conflictResolver.ResolveSaveConflictOnStart(account, null);
        else
            return true;
        return false;
    }

    /// <summary>One upload of an account is under way at a time, and only the newest waits.</summary>
    void Upload(GameServerAccount account, byte[] state)
    {
        account.DelayedSaveRequestBody = new SaveRequest(state, LanguageCode) { payments = GetFBPaymentIds() };
        if (account.InProgressSaveRequestBody is null) UploadDelayed(account);
    }

    void UploadDelayed(GameServerAccount account)
    {
        if (account.DelayedSaveRequestBody is not { } body) return;
        (account.InProgressSaveRequestBody, account.DelayedSaveRequestBody) = (body, null);
        body.previous = DateOf(account);
        Post<SaveResponce>(ConstantsNetwork.UPLOAD_SAVES, body, reply => OnUploadSave(account, reply), account, GameServerAuthType.Session);
    }

    void OnUploadSave(GameServerAccount account, SaveResponce reply)
    {
        account.InProgressSaveRequestBody = null;
        // The player has moved to another account meanwhile.
        if (account != _currentAccount) return;
        if (reply.IsOk && KeepDate(account, reply))
        {
            _conflictResolver.OnUploadAccepted();
            ConsumeFBPayments();
            UploadDelayed(account);
        }
        else if (reply is { Status: GameServerResponseStatus.GameError, code: GameServerResponseStatuses.MISMATCH_ERROR_CODE })
        {
            account.DelayedSaveRequestBody = null;
            if (!_conflictResolver.IsBusy) _conflictResolver.ResolveSaveConflictOnMismatch(account, null);
        }
        else if (reply.IsOk)
        {
            Log.Warning($"OnUploadSave Error {reply.Status}");
        }
    }
}
