// The game sends no session events: this is for a back office that wants them.
using Backoffice.SessionEventParams;

namespace Backoffice;

public interface IBackofficeStorage
{
    bool IsEncrypt { get; set; }

    /// <summary>Of the pack that was stored last; empty without one.</summary>
    string LastSessionId => Prefs.Text(BackofficeConstants.SESSIONS_HISTORY_KEY);

    void SaveLog(string log);

    void SaveEvents(List<EventParams> events, string sessionId);

    void ReadEvents();

    /// <summary>A pack is deleted when the server has taken it.</summary>
    List<Steps> GetPostSteppers(BackofficeSender sender, Action<Responce>? onPostCallback);
}
