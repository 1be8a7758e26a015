using System.Globalization;
using Brisvale.Game;

namespace Match3Engine;

/// <summary>
/// Plays levels by itself, to try them out. It moves through the ordinary swap of the player, at the ordinary speed of
/// the game: to go faster, the window takes more steps a picture.
/// </summary>
public sealed partial class Bot : Behaviour
{
    const string Dated = "yyyy-MM-dd HH/mm/ss";
    public const string LastLevelKey = "lastLevel";

    // Settings, and how much the parts of a move are worth.

    /// <summary>Seconds of rest before it moves.</summary>
    public float MovesDelay = 1;

    /// <summary>Steps that the window takes a picture while it works.</summary>
    public float TimeScaler = 4;

    /// <summary>Replays of a level after its first play.</summary>
    public int Loops = 50;

    /// <summary>Seconds between the end of a play and the next one.</summary>
    public float reloadDelay = 2;

    /// <summary>Moves that it gets on top of the level's own.</summary>
    public int ExtraMoves;

    /// <summary>After each play it goes on to the next level.</summary>
    public bool AllLevels;

    /// <summary>A match of four gets it once, one of five twice.</summary>
    public int BombCost = 3;

    public int GrassCost = 3;
    public int LampCost = 3;
    public int BlockCost = 3;
    public int StoneCost = 3;
    public int HoneyCost = 3;
    public int FlowerbedCost = 3;
    public int MultiBlockCost = 5;
    public int CapsForMoveCost = 3;
    public int IceCost = 3;
    public int JewelCost = 3;
    public int LockCost = 3;
    public int LizardFallCost = 3;

    /// <summary>A timed level runs out for it as for a player; else it has one move for every three seconds.</summary>
    public bool OnRealClock;

    /// <summary>It takes any move that is possible.</summary>
    public bool Thoughtless;

    // Its panel; it plays without one, too.
    public Label? textInfoBox;
    public TextField? jumpToTextBox;
    public TextField? timeScaleTextBox;

    /// <summary>The moves that each level had when work on it began.</summary>
    readonly List<LevelLimit> LevelsLimits = [];

    string BotStarttime = "";
    string timeStart = "";

    /// <summary>Plays of this level that are over.</summary>
    int elapsed;

    float totalSteps;

    /// <summary>A play ends as for a player, and nothing follows; else the end is skipped, and the next play begins.</summary>
    internal bool showStageComplete = true;

    /// <summary>The steps that the window shall take a picture.</summary>
    public static int StepsPerPicture { get; private set; } = 1;

    /// <summary>A play is under way.</summary>
    public bool isRunning { get; private set; }

    static SessionAssistant Session => SessionAssistant.main;

    /// <summary>Plays every level that begins, without being told.</summary>
    public bool AutoPlay { get; set; }

    /// <summary>From now on, levels play themselves.</summary>
    /// <param name="speed">So many times as fast.</param>
    public static void Begin(int speed)
    {
        var host = Templates.Make("Bot");
        Scenes.Keep(host);
        var bot = host.Get<Bot>()!;
        (bot.AutoPlay, bot.TimeScaler) = (true, speed);
    }

    /// <summary>Its bar of buttons, for this level scene; it plays when it is told to.</summary>
    public static void ShowPanel()
    {
        if (App.Find<Bot>() == null) Templates.Make("Bot");
    }

    /// <summary>Begins to play the loaded level.</summary>
    public void Work()
    {
        if (Session == null || SessionAssistant.logic is not CollectLevelLogic logic)
        {
            Log.Error("bot:: there is no level to play", this);
            return;
        }

        Session.StopFUE();
        var level = LevelLoadController.loadedLevelNum;
        if (jumpToTextBox != null) jumpToTextBox.Text = level.ToString(CultureInfo.InvariantCulture);
        Tell($"Varn Games:: Level Testing. L-{level} started, pls wait ... ");
        Prefs.Set(LastLevelKey, level);
        Prefs.Save();
        StepsPerPicture = Math.Max(1, (int)TimeScaler);
        timeStart = Now(Dated);
        LevelsLimits.Add(new LevelLimit { levelNum = level, movesLimit = GetLimit(logic) });
        logic.__showStageComplete = showStageComplete;
        logic.__debugMode = true;
        Run(WorkRoutine(logic));
    }

    public void Resume() => Work();

    /// <summary>Counts the plays of this level from the beginning, and plays on.</summary>
    public void ReloadLevel()
    {
        StopPlay();
        ForgetPlays();
        Work();
    }

    public void Stop() => StopPlay();

    public void RunAllLevelAfterThisLevel()
    {
        Loops = 0;
        AllLevels = true;
        Tell($"Varn Games:: Will loop from the following levels:  L-{LevelLoadController.loadedLevelNum}");
    }

    /// <summary>Takes the speed from the panel.</summary>
    public void SetTimeScale()
    {
        var text = timeScaleTextBox == null ? "" : timeScaleTextBox.Text;
        if (!float.TryParse(text, CultureInfo.InvariantCulture, out var speed) || speed is < 1 or > 100)
        {
            Log.Warning($"bot:: \"{text}\" is no speed from 1 to 100", this);
            return;
        }

        TimeScaler = speed;
        if (isRunning) StepsPerPicture = (int)speed;
    }

    /// <summary>Loads the level whose number stands on the panel.</summary>
    public void JumpToLevel() => JumpBy(0);

    /// <summary>Plays the level after the one on the panel.</summary>
    public void OnClickNextLevel()
    {
        if (JumpBy(1)) Work();
    }

    /// <summary>Back to the town.</summary>
    public void ForcePauseGame()
    {
        StopPlay();
        Session.EndSession();
        if (GameController.Instance is { } game) game.QuitMatch3Level();
    }

    /// <summary>Shows the hint with the pickaxe on a cell.</summary>
    public void CreateEmoteHammer(int x, int y)
    {
        if (FieldAssistant.main.GetSlot(x, y) is { } slot) FieldAssistant.main.GetNewEmote(slot);
    }

    protected override void OnCreate()
    {
        if (!ResourceManager.GetGeneralSettings().EnableLevelDODTest) return;
        showStageComplete = false;
        ExtraMoves = 10;
        AllLevels = true;
    }

    protected override void OnFirstFrame()
    {
        BotStarttime = Now("yyyyMMdd_HH-mm-ss");
        var level = LevelLoadController.loadedLevelNum.ToString(CultureInfo.InvariantCulture);
        Tell($"Varn Games:: Level Testing. L-{level}");
        if (GameController.Instance is { } game) game.LevelLastPlayed = LevelLoadController.loadedLevelNum;
        if (timeScaleTextBox != null) timeScaleTextBox.Text = TimeScaler.ToString(CultureInfo.InvariantCulture);
        if (jumpToTextBox != null) jumpToTextBox.Text = level;
    }

    protected override void OnDestroy() => StepsPerPicture = 1;

    static string Now(string format) => DateTimeUtils.LocalNow.ToString(format, CultureInfo.InvariantCulture);

    /// <summary>Of a timed level on the real clock, the seconds.</summary>
    int GetLimit(CollectLevelLogic logic) =>
        logic.IsTimerSession ? (int)(logic.TimeLeft / (OnRealClock ? 1 : SecondsForMove)) : logic.MovesCount;

    void Tell(string text)
    {
        if (textInfoBox != null) textInfoBox.Text = text;
    }

    /// <summary>What it changed is as it was before.</summary>
    void StopPlay()
    {
        StopAll();
        if (isRunning && collectLogic != null && collectLogic.IsTimerSession && !wasComplete)
        {
            RestoreClock();
            collectLogic.MovesCount = LevelLogic.NoMovesLimit;
        }

        isRunning = false;
        StepsPerPicture = 1;
        if (SessionAssistant.logic is not { } logic) return;
        logic.__debugMode = false;
        logic.__showStageComplete = true;
    }

    void ForgetPlays()
    {
        elapsed = 0;
        totalSteps = 0;
        LevelsLimits.Clear();
    }

    bool JumpBy(int levels)
    {
        var text = jumpToTextBox == null ? "" : jumpToTextBox.Text;
        if (!int.TryParse(text, CultureInfo.InvariantCulture, out var level) || !LevelLoadController.HasLevel(level + levels))
        {
            Log.Warning($"bot:: there is no level \"{text}\" + {levels}", this);
            return false;
        }

        StopPlay();
        Load(level + levels);
        return true;
    }

    void Load(int level)
    {
        ForgetPlays();
        LevelLoadController.LoadLevel(level);
        Session.enableThreeSteppers();
    }

    /// <summary>The moves that a level had.</summary>
    public sealed class LevelLimit
    {
        public int levelNum;
        public int movesLimit;
    }
}
