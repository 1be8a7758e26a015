namespace Brisvale.Game;

public sealed partial class GameServer
{
    const int UsualCheckInterval = 300;
    const double Never = double.MaxValue;

    readonly GameServerTimer _gsTimer = new();

    /// <summary>A state check went well.</summary>
    public event Action<CheckResponce.Data>? OnChecked;

    /// <summary>Seconds from a reply to the next state check; 0 or less for none.</summary>
    public int AutoCheckerInterval { get; private set; }

    /// <summary>In game time.</summary>
    public double NextCheckTime { get; private set; } = Never;

    public bool IsAutoCheckerEnabled => AutoCheckerInterval > 0;

    public GameServerTimerResult GetServerTime() => _gsTimer.GetCurrentServerTS();

    /// <summary>The server's time as far as it is known, else the device's.</summary>
    public int TrustedTime => _gsTimer.Now;

    /// <param name="ts">In milliseconds.</param>
    public void UpdateServerTS(long ts) => _gsTimer.UpdateServerTS(ts);

    /// <summary>Checks now, and every five minutes from then on.</summary>
    public void StartUpdater()
    {
        if (!HasAddress) return;
        GameServerUpdater.CreateInstance(dontDestroyOnLoad: true).StartUpdater(this);
        EnableAutoChecker(UsualCheckInterval);
    }

    /// <summary>Checks now, and then at that interval.</summary>
    public void EnableAutoChecker(int interval)
    {
        AutoCheckerInterval = interval;
        CheckServer();
    }

    public void DisableAutoChecker() => (AutoCheckerInterval, NextCheckTime) = (0, Never);

    public void DelayedCheck(float time) => NextCheckTime = Clock.Now + time;

    public void CheckServer()
    {
        if (!_currentAccount.IsAuthorized(GameServerAuthType.Session))
        {
            PlanCheck();
            return;
        }

        NextCheckTime = Never;
        var authType = SocialLogin is null ? GameServerAuthType.Session : GameServerAuthType.Facebook;
        Post<CheckResponce>(ConstantsNetwork.CHECK, null, OnCheckServer, _currentAccount, authType);
    }

    void PlanCheck() => NextCheckTime = IsAutoCheckerEnabled ? Clock.Now + AutoCheckerInterval : Never;

    void OnCheckServer(CheckResponce reply)
    {
        PlanCheck();
        IsOnline = reply.IsOk;
        if (!IsOnline) return;
        var state = reply.data ?? new();
        UpdateServerTS(state.ts);
        // The server is back after a failure.
        if (pause.HasFailed) UploadSaved();
        OnNewFBPaymentsReceived(state);
        // Whoever has just given a friend the code shouldn't have to start the game again for the thanks.
        InviteListLoad();
        OnChecked.Tell(state);
    }
}
