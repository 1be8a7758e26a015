/*
 * Carries the outcome of one play between two processes: Player.Serve fills it through Of and
 * writes it as one line of JSON, and Player.Play reads that line back. If the process fails, Play
 * makes a report with only level, seed and an error, so won is false there too.
 */
using Brisvale.Game;
using Match3Engine;

namespace Brisvale.Builder.Levels;

/// <summary>How one play of a level went, as one process tells it to the other.</summary>
sealed class PlayReport
{
    public int level;
    public int seed;
    public bool won;
    public int movesMade;
    public int movesLeft;
    public List<float> waits = [];
    public int points;
    public int coins;
    public float endSeconds;
    public int shuffles;
    public List<string> errors = [];
    public LevelStat.LevelProgress? record;

    public static PlayReport Of(LevelTrial play) => new()
    {
        level = play.Level,
        seed = play.Seed,
        won = play.Won,
        movesMade = play.MovesMade,
        movesLeft = play.MovesLeft,
        waits = [.. play.Waits],
        points = play.Points,
        coins = play.Coins,
        endSeconds = play.EndSeconds,
        shuffles = play.Shuffles,
        errors = [.. play.Errors],
        record = play.Record,
    };
}
