using System.Linq;
using Brisvale.Game;
using Match3Engine;
using Shop;
using Training;

namespace Brisvale.Builder.Walking;

/// <summary>
/// A curious player who spends no money. Each turn looks at the screen anew and does one thing, so whatever comes up in between,
/// a restart too, is no surprise. It reads the game's state to decide, and changes it only through the pointer and the keys.
/// </summary>
sealed partial class Walker(HeadlessGame game, Hand hand, Inspector inspector, Diary diary, Random chance)
{
    /// <summary>Seconds between two looks at the screen.</summary>
    const float Glance = 0.1f;

    /// <summary>What is tried once in a life, and has been.</summary>
    readonly HashSet<string> tried = [];

    readonly Intervals intervals = new(hand, inspector, diary);

    public static IEnumerable<Building> Buildings => Plots.Select(plan => Building.Named(plan.id)).OfType<Building>();

    static List<TownMap.Plot> Plots => Assets.Load<TownMap>("Town/map")!.buildings;

    /// <summary>An older save may hold other stars than were won in it.</summary>
    int? starsAtFirst;

    bool goesHome;

    /// <summary>The game is closed after each chapter; else it runs through the nights.</summary>
    public bool ClosesAtNight { get; init; }

    /// <summary>The share of a scene's lines at which the player skips the rest.</summary>
    public double Skips { get; init; } = 0.04;

    /// <summary>Nobody counts what stands between such a player and the game.</summary>
    public bool IsRestless
    {
        get => intervals.IsOff;
        init => intervals.IsOff = value;
    }

    GameController Game => game.Game;

    static int StarsLeft => Story.LevelsWon - Story.StarsPaid;

    static bool IsCalm => CalmTown.IsNow && UIMainController.Instance.IsScreenFree();

    /// <summary>From the desktop into the town.</summary>
    public void Launch()
    {
        game.Start();
        Enter();
    }

    /// <summary>From the title into the town.</summary>
    public void Enter()
    {
        game.Press(UIConstants.WINDOW_START_SCREEN, "play");
        hand.Clicks = 1;
        game.Until(() => game.IsInTown, "the town doesn't come");
        inspector.SeeProgress();
        intervals.BeginDay();
    }

    public bool HasFinished(int chapters) => diary.Chapters >= chapters && !Story.IsOver || tried.Contains(TheEnd);

    public void Turn()
    {
        starsAtFirst ??= game.Progress.Stars - StarsLeft;
        goesHome = false;
        NoteOutcome();
        intervals.Look(UIMainController.Instance.FindWindow(Inspector.TopWindow));
        if (MeetsWindow()) { }
        else if (SceneLoader.IsInLevel) PlayLevel();
        else if (IsCalm) RoamTown();
        game.Play(Glance);
    }

    /// <summary>A turn of one who wants to leave all windows and levels; false when the town lies open already.</summary>
    public bool GoHome()
    {
        goesHome = true;
        if (MeetsWindow()) { }
        else if (SceneLoader.IsInLevel) hand.Escape();
        else if (IsCalm) return false;
        game.Play(Glance);
        return true;
    }

    /// <summary>True when a lesson or a window waits for the player, who then did what it asks for.</summary>
    bool MeetsWindow()
    {
        var top = UIMainController.Instance.FindWindow(Inspector.TopWindow);
        if (Tutorials.Expected is { } input) FollowTutorial(input);
        else if (top is not (null or UIGameWindow or UIMatch3Window or UIMatch3FUEWindow)) Answer(top);
        else return false;
        return true;
    }

    void FollowTutorial(TutorialInput input)
    {
        inspector.Did($"tutorial: {input.Kind} at {input.From.X:0},{input.From.Y:0}");
        if (input.Kind == TutorialInput.Gesture.Drag) intervals.Swap();
        else hand.Clicks++;
        intervals.FollowLesson();
        diary.See(Inspector.TopWindow);
        game.FollowTutorial();
    }

    bool Now(double share) => chance.NextDouble() < share;

    /// <summary>The clock goes on, and nobody plays.</summary>
    void Wait(TimeSpan time)
    {
        inspector.Did($"waits {time}");
        game.Utc += time;
        inspector.SeeProgress();
    }

    void EndChapter()
    {
        diary.EndChapter();
        var stars = StarsLeft + starsAtFirst!.Value;
        if (game.Progress.Stars != stars) inspector.Fault($"the levels won and the quests paid leave {stars} stars, the purse has {game.Progress.Stars}");
    }

    /// <summary>Who closes the game sometimes stays away for days.</summary>
    void Sleep()
    {
        if (ClosesAtNight) game.Close();
        Wait(TimeSpan.FromDays(ClosesAtNight && Now(0.25) ? chance.Next(2, 10) : 1));
        if (ClosesAtNight) Launch();
        else intervals.BeginDay();
    }

    /// <summary>All that the game has to offer has been had.</summary>
    void CheckCompleteness()
    {
        var missed = Story.Quests.Where(quest => quest.ParentEventPack is null && quest.Status != Quest.State.Complete).Select(quest => $"quest {quest.Id}")
            .Concat(ShopController.Instance!.shopItems.Where(item => item.status != Status.bought).Select(item => $"the shop's {item.key}"))
            .Concat(TrainingController.Instance!.trainingItems.Where(item => !item.Finished()).Select(item => $"training {item.key}"))
            .Concat(Game.Journal.GetAllJournalFriends().Where(friend => !friend.Unlocked).Select(friend => $"friend {friend.Id}"))
            // What a season has left lies there as its quests have left it.
            .Concat(Plots.Where(plan => plan.kind != TownMap.PlotKind.Season && Building.Named(plan.id)?.IsBuilt() == false).Select(plan => $"building {plan.id}"));
        foreach (var thing in missed) inspector.Fault($"the game is over without {thing}");
        if (Game.Journal.GetUnlockedStoryPhotos().Count() != Story.ChaptersDone) inspector.Fault("not every chapter has left its photo");
    }
}
