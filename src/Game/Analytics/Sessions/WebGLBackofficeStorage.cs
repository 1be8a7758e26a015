// The game sends no session events: this is for a back office that wants them.
using Backoffice.SessionEventParams;
using static Backoffice.BackofficeConstants;

namespace Backoffice;

/// <summary>Keeps only the newest pack, in the preferences: for a build that can't write files.</summary>
public sealed class WebGLBackofficeStorage : IBackofficeStorage
{
    string eventPacks = "";

    /// <summary>Never.</summary>
    public bool IsEncrypt
    {
        get => false;
        set { }
    }

    public void ReadEvents() => eventPacks = Prefs.Text(DIRECTORY_PATH);

    public void SaveEvents(List<EventParams> events, string sessionId)
    {
        if (events.Count > 0) Prefs.Set(DIRECTORY_PATH, SerializeHelper.ToJson(events));
    }

    public void SaveLog(string log)
    {
        if (log.Length > 0) Log.Info(log);
    }

    public List<Steps> GetPostSteppers(BackofficeSender sender, Action<Responce>? onPostCallback)
    {
        if (eventPacks.Length == 0) return [];
        return [sender.PostStepper(eventPacks, Answered)];

        void Answered(Responce answer)
        {
            if (answer.status == Status.OK) Prefs.Delete(DIRECTORY_PATH);
            onPostCallback?.Invoke(answer);
        }
    }
}
