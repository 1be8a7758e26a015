using Match3Engine;

namespace Brisvale.Game;

/// <summary>The robots' best scores, for the rankings of levels that few friends have played.</summary>
public sealed class RobotLevelScoreSettings : DataAsset
{
    public List<RobotLevelScore> listRobotLevelScore = [];

    public sealed class RobotLevelScore : IOfSeries
    {
        [Unique] public Match3Type match3Type = Match3Type.Default;
        [Unique, Names(typeof(LevelSeries))] public string key = "";
        [Unique, Names(typeof(Level))] public int level;
        public List<RobotScore> listRobotScore = [];

        public LevelSeries Series => new(match3Type, key);
    }
}
