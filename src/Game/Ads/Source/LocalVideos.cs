using System.Threading;

namespace Brisvale.Game;

/// <summary>Stands in for a video service, with a little film of the town. Like a real one it takes a moment to load, and tells from another thread.</summary>
public sealed class LocalVideos : IVideoService
{
    const float LoadSeconds = 2;

    Action<VideoEvent> tell = null!;

    public void Initialize(string appId, Action<VideoEvent> tell) => this.tell = tell;

    public void Load(string adUnit, VideoRequest request) => InvokeHelper.Invoke(
        () => Tell(Templates.Has(UIMainController.TemplatePrefix + UIFilmWindow.WindowName) ? VideoEvent.Loaded : VideoEvent.FailedToLoad),
        Wait.RealSeconds(LoadSeconds));

    public void Show() => UIMainController.Instance.GetWindow<UIFilmWindow>(UIFilmWindow.WindowName)!.OpenPopup(answer =>
    {
        if (answer.CallbackType == PopupCallbackType.Accepted) Tell(VideoEvent.Rewarded);
        Tell(VideoEvent.Closed);
    });

    /// <summary>Waits for its thread, so that a seeded game repeats exactly.</summary>
    void Tell(VideoEvent what)
    {
        var thread = new Thread(() => tell(what));
        thread.Start();
        thread.Join();
    }
}
