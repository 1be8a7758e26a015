/*
 * Runs one video at a time through the states Empty, Loading, Loaded and Showing. Init has to come
 * first: it picks the group and gives the service a callback that puts each event in the manager's
 * queue, so Handle runs in the manager's tick. The first IsReady starts a load, Show plays what
 * was loaded, and Closed asks for the next one. A failed load is tried again after a growing
 * pause.
 */
namespace Brisvale.Game;

/// <summary>Keeps a video of the service loaded, and brings what the service tells to the main thread.</summary>
public sealed class AdmobAds(AdvertisementManager manager, IVideoService service) : IAdvertisement
{
    const string Simulator = "SIMULATOR";

    readonly List<SoundSource> muted = [];
    readonly GrowingPause pause = new(first: 2);

    AdmobAdSettingItem group;
    State state;
    bool completed;

    enum State
    {
        Empty,

        /// <summary>Also in the pause after a failure.</summary>
        Loading,

        Loaded,
        Showing,
    }

    public bool IsReady
    {
        get
        {
            // Only Empty starts a load, so a button that asks twice a second cannot start a second
            // one.
            if (state == State.Empty) RequestRewardBasedVideo();
            return state == State.Loaded;
        }
    }

    public void Init()
    {
        group = ResourceManager.GetAdmobSettings().admobAdSettingsItemList.FindLast(static x => !x.isIOS);
        if (string.IsNullOrEmpty(group.rewardBasedVideo)) Log.Warning("AdmobAdSettings has no group for this platform: there are no videos");
        else service.Initialize(group.appID, what => manager.Enqueue(() => Handle(what)));
    }

    public string GetAdvertisingId() => group.appID ?? "";

    public void Show(string placement)
    {
        if (state != State.Loaded) return;
        (state, completed) = (State.Showing, false);
        StopGameSound();
        service.Show();
    }

    static VideoRequest CreateAdRequest() =>
        new([Simulator, .. ResourceManager.GetAdmobSettings().testDevices], ["game"], IsChildDirected: false, new() { ["color_bg"] = "9B30FF" });

    void RequestRewardBasedVideo()
    {
        // Without a unit the state stays Loading, so IsReady remains false and the service is not
        // asked.
        state = State.Loading;
        if (!string.IsNullOrEmpty(group.rewardBasedVideo)) service.Load(group.rewardBasedVideo, CreateAdRequest());
    }

    void Handle(VideoEvent what)
    {
        switch (what)
        {
            case VideoEvent.Loaded:
                state = State.Loaded;
                pause.End();
                break;
            case VideoEvent.FailedToLoad:
                InvokeHelper.Invoke(RequestRewardBasedVideo, pause.Grow());
                break;
            // Whichever of the two comes first pays; completed keeps the other from paying again
            // for the same video.
            case VideoEvent.Rewarded or VideoEvent.LeftApplication when state == State.Showing && !completed:
                completed = true;
                // The reward may switch the music, which must not be undone when the video closes.
                ResumeGameSound();
                manager.OnRewardedCompleted();
                break;
            case VideoEvent.Closed when state == State.Showing:
                ResumeGameSound();
                if (!completed) manager.OnRewardedFailed();
                RequestRewardBasedVideo();
                break;
        }
    }

    /// <summary>What the player has switched off is left as it is.</summary>
    void StopGameSound()
    {
        App.FindAll(muted);
        // Sources that were silent already leave the list, so ResumeGameSound does not switch them
        // on.
        muted.RemoveAll(static x => x.Mute);
        foreach (var source in muted) source.Mute = true;
    }

    void ResumeGameSound()
    {
        foreach (var source in muted)
            if (source != null)
                source.Mute = false;
        muted.Clear();
    }
}
