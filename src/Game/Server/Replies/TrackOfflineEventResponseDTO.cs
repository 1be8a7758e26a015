/*
 * Holds only a session, with no status or code to check.
 */
namespace Brisvale.Game;

public sealed class TrackOfflineEventResponseDTO
{
    public string session = "";
}
