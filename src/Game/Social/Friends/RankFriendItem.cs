/*
 * Fills one row of a level's ranking from a place, a score and a friend's profile, all in a single
 * call to SetData.
 */
namespace Brisvale.Game;

/// <summary>A row in the ranking of a level.</summary>
public sealed class RankFriendItem : Behaviour
{
    // Set by the template.
    public Label rank;
    public Label score;
    public Label playerName;
    public Picture playerIcon;
    public SceneObject playerIconFrameNo1;
    public SceneObject playerIconFrameNomal;
    public SceneObject playerIconFrameMe;

    /// <param name="place">From 1.</param>
    /// <param name="rankData">The score.</param>
    /// <param name="friendInfo">Whose it is.</param>
    public void SetData(int place, ScoreRankData rankData, FacebookActions.FriendInfo friendInfo)
    {
        rank.Text = place.ToString();
        score.Text = TextUtils.WithThousands(rankData.score);
        // An empty GameName falls back to FirstName; either is escaped, since a player's name
        // could contain markup.
        playerName.Text = Markup.Escape(friendInfo.GameName != "" ? friendInfo.GameName : friendInfo.FirstName);
        if (friendInfo.UserId <= 0 && !rankData.isRobot) GameServer.Instance.GetFacebookUserInfo(friendInfo.Id, playerName);
        UtilityTools.ShowUserImage(playerIcon, friendInfo);

        // Just one frame is on: first place outranks "mine", so the player at place 1 gets No1, at
        // place 3 Me.
        var isMine = friendInfo.Id == FacebookActions.GetUserId();
        playerIconFrameNo1.SetActive(place == 1);
        playerIconFrameMe.SetActive(place != 1 && isMine);
        playerIconFrameNomal.SetActive(place != 1 && !isMine);
    }
}
