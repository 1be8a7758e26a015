/*
 * Carries the facts of one invitation; levelId and isDepositor are not read from the save, so the
 * creator sets them.
 */
namespace Brisvale.Game;

/// <summary>Friends are invited.</summary>
public sealed class TrackInviteData
{
    public int selectedFriendsCount;
    public string screenSource = "";
    public string triggeredBy = "";
    public Dictionary<int, int> currency = [];
    public int levelId;
    public int livesBalance;
    public bool isDepositor;
}
