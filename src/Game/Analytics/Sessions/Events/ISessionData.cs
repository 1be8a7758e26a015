// The game sends no session events: this is for a back office that wants them.
namespace Backoffice.SessionData;

/// <summary>A list whose entries become members of the event that holds it.</summary>
public interface ISessionData
{
    void WriteInto(JsonTree target);
}
