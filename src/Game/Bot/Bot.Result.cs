/*
 * Turns a play that has ended into a record, tells and stores it, and then starts the next play.
 * WorkRoutine runs CheckAndPrintResult as its last step, when wasComplete, movesLeft and the clock
 * hold their final values for MakeRecord. The next play is either the following level or the same
 * one again, and it begins with a new call of Work.
 */
namespace Match3Engine;

public sealed partial class Bot
{
    /// <summary>The record of the last play.</summary>
    public LevelStat.LevelProgress? LastPlay { get; private set; }

    /// <summary>Notes how the play went, and begins the next one when there shall be one.</summary>
    Steps CheckAndPrintResult()
    {
        // WorkRoutine refuses to start while this is set, so it has to be cleared before Work is
        // called below.
        isRunning = false;
        StepsPerPicture = 1;
        BoosterAnimationAssistant.main?.StopHammerAni();
        var level = LevelLoadController.loadedLevelNum;
        // Once for each play, as MakeRecord also adds to totalSteps.
        LastPlay = MakeRecord();
        Report(LastPlay, level);
        if (LevelStat.Instance is { } stat)
        {
            stat.SetDataForLevel(level, LastPlay);
            stat.SaveCurrent();
        }

        yield return Wait.Seconds(reloadDelay);
        // The board then stays as it is, and no further play follows from here.
        if (showStageComplete) yield break;
        Session.EndSession();
        FieldAssistant.main.RemoveField();
        SessionAssistant.Reset();
        yield return Wait.Seconds(1);
        if (AllLevels)
        {
            if (!LevelLoadController.HasLevel(level + 1)) yield break;
            Load(level + 1);
        }
        else
        {
            // Counted after the record is made, which is why MakeRecord divides by elapsed + 1:
            // plays of 20 and 30 moves give 50 / 2 = 25 at the second.
            if (++elapsed > Loops) yield break;
            LevelsLimits.Clear();
            LevelLoadController.LoadCurrLevel();
            Session.enableThreeSteppers();
        }

        yield return Wait.Seconds(2);
        Work();
    }

    LevelStat.LevelProgress MakeRecord()
    {
        // Whole seconds against the real clock, otherwise moves: 60 seconds with 12.5 left give
        // 47. The moves include the extra ones, while movesLimit is the level's own, so 23 of 20
        // is possible.
        var spent = WatchesClock ? (int)(timeLimit - collectLogic.TimeLeft) : currMovesLimit - movesLeft;
        totalSteps += spent;
        var record = new LevelStat.LevelProgress
        {
            currentp = DodController.Instance is { } rates ? rates.currentP : 0,
            botstarttime = BotStarttime,
            loops = Loops,
            elapsed = elapsed,
            avgsteps = totalSteps / (elapsed + 1),
            passed = wasComplete ? 1 : 0,
            timeStart = timeStart,
            timeEnd = Now(Dated),
            moves = spent,
            movesLimit = xmlMovesLimit,
            movesHammer = DodController.Instance is { } hints ? hints.HammerToWinMovesCount : 0,
        };
        foreach (var task in collectLogic.TaskList)
            record.collectData.Add(new LevelStat.CollectProgress { id = task.TargetId, need = task.Need, collected = task.Collected });
        return record;
    }

    void Report(LevelStat.LevelProgress play, int level)
    {
        // A play that hangs gets the X too, as only a completed level counts as passed.
        var mark = play.passed == 1 ? "√" : "X";
        var average = Math.Round((decimal)play.avgsteps, 2);
        var line = $"[{mark}]Varn Games:: Loop:[{play.elapsed}/{play.loops}], L-{level}, P:{play.currentp}, " +
            $"Moves:[{play.moves}/{play.movesLimit} -hm:{play.movesHammer} - avg:{average}], [{play.timeStart} - {play.timeEnd}]";
        Tell(line);
        Log.Info(line);
    }
}
