using Match3Engine;
using Match3Level;

namespace Brisvale.Game;

/// <summary>One play of one level, without a window and as fast as it goes, by a player who has just reached that level.</summary>
public sealed record LevelTrial(int Level, int Seed)
{
    /// <summary>The thought of a quick player.</summary>
    public const int UsualThought = 2;

    const float Frame = 1 / 60f;
    const int PlayerP = 20;

    /// <summary>The main level that the player of a side series has reached: about where the first of them open.</summary>
    const int SideSeriesPlayer = 18;

    /// <summary>Seconds; a level begins within a few, and its end takes less than a minute.</summary>
    const float MostWait = 300;

    /// <summary>Long enough for the last matched chips to be gone.</summary>
    const float Rest = 0.35f;

    readonly List<string> errors = [];

    /// <summary>Played in place of the level of that number, with its balance.</summary>
    public (FieldData Data, LevelBalance Balance)? Other { get; init; }

    /// <summary>Where the level belongs.</summary>
    public LevelSeries Series { get; init; } = LevelSeries.Main;

    /// <summary>Any possible move is made in place of the best one.</summary>
    public bool Thoughtless { get; init; }

    /// <summary>Twice the moves or seconds, to learn how many are needed.</summary>
    public bool Generous { get; init; }

    /// <summary>Levels that were won in a row before this one; from level 16 on they bring gifts.</summary>
    public int Streak { get; init; }

    /// <summary>Seconds that the player needs to find a move; only a clock makes them count.</summary>
    public int Thought { get; init; } = UsualThought;

    /// <summary>How much the game helps; losses and days away raise it. None as at the first try of the level.</summary>
    public int? CurrentP { get; init; }

    public bool Won { get; private set; }

    /// <summary>When the last goal was reached; of a timed level, seconds.</summary>
    public int MovesLeft { get; private set; }

    /// <summary>Until the level was won or lost; of a timed level, seconds.</summary>
    public int MovesMade { get; private set; }

    /// <summary>Seconds from each move until the board took the next one.</summary>
    public IReadOnlyList<float> Waits { get; private set; } = [];

    public int Points { get; private set; }

    /// <summary>What a win pays; only known of one that was played to the end.</summary>
    public int Coins { get; private set; }

    /// <summary>From the win until its result would show; 0 when it wasn't played to the end.</summary>
    public float EndSeconds { get; private set; }

    public int Shuffles { get; private set; }

    /// <summary>What the log complained about, a play that hangs among it.</summary>
    public IReadOnlyList<string> Errors => errors;

    /// <summary>The play for the statistics; none when it never began.</summary>
    public LevelStat.LevelProgress? Record { get; private set; }

    /// <param name="toTheEnd">With the bonus phase, until the board is at rest; else only until the level is won or lost.</param>
    public LevelTrial Play(bool toTheEnd)
    {
        Log.Written += Note;
        try
        {
            using var app = App.Headless(Seed);
            app.Watched = false;
            Begin(app);
            var bot = SessionAssistant.main.Host.Add<Bot>();
            var level = SessionAssistant.logic!;
            (bot.MovesDelay, bot.showStageComplete) = (level.IsTimerSession ? Thought : Rest, toTheEnd);
            (bot.OnRealClock, bot.Thoughtless) = (true, Thoughtless);
            if (Generous && level.IsTimerSession) level.TimeLeft *= 2;
            else if (Generous) bot.ExtraMoves = level.MovesCount;
            // The bot begins with the level's own moves.
            else if (Streak > 0 && !level.IsTimerSession) bot.ExtraMoves = level.MovesCount - LevelLoadController.currLevelBalance!.steps;
            bot.Work();
            while (bot.LastPlay is null) app.Step(Frame);
            Note(bot.LastPlay);
            Waits = bot.Waits;
            if (toTheEnd && !bot.Hangs) End(app);
            Points = HUDController.GetScore();
            Shuffles = SessionAssistant.main.Shuffles;
        }
        finally
        {
            Log.Written -= Note;
        }

        return this;
    }

    void Begin(App app)
    {
        var player = GameController.CreateInstance(dontDestroyOnLoad: true);
        app.Step(Frame);
        var isMain = Series == LevelSeries.Main;
        var progress = player.GetProgress();
        progress.Match3Level = progress.MaxMatch3Level = isMain ? Level : SideSeriesPlayer;
        progress.CurrentP = CurrentP ?? (Streak > 0 ? 0 : PlayerP);
        progress.WinningStreak = Streak;
        Scenes.Load("Match3Scene");
        if (!StepUntil(app, () => SessionAssistant.main != null && SessionAssistant.main.enableUserMoveRound))
            throw new InvalidOperationException($"level {Level} never begins");
        var other = isMain ? Other : Other ?? LevelLoadController.ReadLevel(Series, Level)
            ?? throw new InvalidOperationException($"{Series} has no level {Level}");
        if (other is not var (data, balance)) return;
        LevelLoadController.LoadLevel(data, balance);
        SessionAssistant.main.enableThreeSteppers();
    }

    void End(App app)
    {
        var (session, won) = (SessionAssistant.main, Clock.RealNow);
        if (Won && !StepUntil(app, () => !session.isPlaying)) errors.Add($"the end of the level hangs: {session.Busy}");
        if (Won) (Coins, EndSeconds) = (SessionAssistant.logic!.coinsFinal, (float)(Clock.RealNow - won));
        // What still flies may land.
        if (!StepUntil(app, () => session.Busy.Length == 0)) errors.Add($"the board never rests: {session.Busy}");
    }

    static bool StepUntil(App app, Func<bool> done)
    {
        for (var time = 0f; time < MostWait; time += Frame)
        {
            if (done()) return true;
            Bot.Listen();
            app.Step(Frame);
        }

        return false;
    }

    void Note(LevelStat.LevelProgress record)
    {
        Record = record;
        Won = record.passed == 1;
        (MovesMade, MovesLeft) = (record.moves, record.movesLimit - record.moves);
    }

    void Note(LogLine line)
    {
        if (line.Kind is LogKind.Error or LogKind.Exception or LogKind.Assert) errors.Add(line.Text);
    }
}
