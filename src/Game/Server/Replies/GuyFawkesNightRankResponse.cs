/*
 * Brings the contest's rows; sorting them puts the highest score first.
 */
namespace Brisvale.Game;

public sealed class GuyFawkesNightRankResponse : GameServerResponse<GuyFawkesNightRankData>;

public sealed class GuyFawkesNightRankData
{
    public List<GuyFawkesNightRankUserInfo> listRankInfo = [];
}
