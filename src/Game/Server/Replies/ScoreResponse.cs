/*
 * Brings the best scores of the player and of friends to ScoreData.Apply.
 */
namespace Brisvale.Game;

public sealed class ScoreResponse : GameServerResponse<ScoreResponse.ScoreData>
{
    public sealed class ScoreData
    {
        /// <summary>
        /// Entries as ScoreData.Write makes them; a lone "0" reads as no scores.
        /// </summary>
        public string myscore = "";
        public List<ScoreItem> listscoreItem = [];
    }

    public sealed class ScoreItem
    {
        public string facebookid = "";
        public string score = "";
    }
}
