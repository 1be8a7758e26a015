namespace Brisvale.Game;

/// <summary>What the server has told. It is kept with the server's client, since it may come before there is a town.</summary>
public sealed partial class GameController
{
    /// <summary>Some of them may have been thanked already.</summary>
    public static List<InvitedListFriendInfo> listInvitedFriendID => GameServer.Instance.InvitedFriends;

    public static List<GuyFawkesNightRankUserInfo> listGuyFawkesNightRankUserInfo
    {
        get => GameServer.Instance.Ranking;
        set => GameServer.Instance.Ranking = value;
    }

    public ScoreData ScoreData => GameServer.Instance.Scores;
}
