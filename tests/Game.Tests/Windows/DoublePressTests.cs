/*
 * Presses the buttons found in the listed windows twice, with and without Escape in between, and
 * checks that the player's possessions change no more than one press may change them. Buttons
 * builds the cases from the windows themselves, so a new button is covered without an entry here.
 * Each case gets a fresh stage, Open brings the game to the point where the window shows, and an
 * Owned value is taken before and after the presses. Check judges the difference by the coins
 * spent, and a restart then shows whether the same state was saved.
 */
using Match3Engine;
using Xunit;

namespace Brisvale.Game.Tests;

/// <summary>Impatient players pay once, lose one life, and win once.</summary>
public sealed class DoublePressTests
{
    static readonly string[] Windows =
        ["TasksForLevel", "BuyBooster", "OutOfMoves", "TimeUp", "LizardRunAway", "QuitMatch3PopUp",
        "TryLevelAgain", "LevelComplete", "BoosterUnlocked", "GetMoreLives"];

    /// <summary>Every button of every window, pressed twice, without and with Escape in between.</summary>
    public static TheoryData<string, string> Buttons()
    {
        var found = new TheoryData<string, string>();
        using var stage = new TownStage();
        var buttons = new List<Button>();
        foreach (var name in Windows)
        {
            var window = stage.Window<UIBaseWindow>(name);
            window.Host.FindAll(buttons, inactive: true);
            Assert.NotEmpty(buttons);
            // The path is kept instead of the button, because this stage is disposed on return and
            // each case looks the button up again in a stage of its own.
            foreach (var button in buttons) found.Add(name, PathOf(button.Transform, window.Transform));
            buttons.Clear();
        }

        return found;
    }

    [Theory]
    [MemberData(nameof(Buttons))]
    public void Nothing_is_paid_lost_or_given_twice(string name, string button)
    {
        foreach (var escape in (bool[])[false, true])
        {
            using var stage = new TownStage(level: 14);
            var window = Open(stage, name);
            var before = Owned.Of(stage.Game);
            var target = (UiRect)window.Transform.Child(button)!;
            // Buttons under the warning come into play only after the close button was pressed
            // once, so that press and half a second of play go first.
            if (button.StartsWith("panel/warning/"))
            {
                stage.Press(window, "panel/close");
                stage.Play(0.5f);
            }

            stage.Press(target);
            if (escape) stage.Escape();
            stage.Press(target);
            stage.Play(8);

            var after = Owned.Of(stage.Game);
            Check(stage, name, before, after);

            // Who leaves a level that goes on loses it.
            if (stage.Game.IsMatch3LevelWasStarted()) after = after with { Lives = after.Lives - 1 };
            // The restarted game must hold the same five numbers, so a change that lived only in
            // memory fails here.
            stage.Restart();
            Assert.Equal(after, Owned.Of(stage.Game));
        }
    }

    static UIBaseWindow Open(TownStage stage, string name)
    {
        // The extra coins cover even the dearest price checked below, 300, twice over, so a double
        // payment shows up instead of being refused.
        stage.Game.AddCoins(5000, ignoreSave: false);
        switch (name)
        {
            case "TasksForLevel": break;
            case "BuyBooster":
                stage.AskForLevel().BuyBoostA();
                break;
            case "GetMoreLives":
                stage.AskForLevel();
                // Without hearts, the attempt to start a level ends in the offer of lives that is
                // awaited below.
                stage.Player.Progress.Hearts = 0;
                SceneLoader.Instance!.TryStartMatch3(fromMatch3: false, showHud: false);
                break;
            default:
                stage.EnterLevel();
                stage.Level.ProcessFirstMove();
                OpenInLevel(stage, name);
                break;
        }

        return name == "TasksForLevel" ? stage.AskForLevel() : stage.Await<UIBaseWindow>(name, seconds: 30);
    }

    static void OpenInLevel(TownStage stage, string name)
    {
        switch (name)
        {
            case "OutOfMoves":
                stage.LoseLevel();
                break;
            case "LevelComplete":
                stage.ReachGoals();
                break;
            case "BoosterUnlocked":
                stage.WinLevel().ButtonContinueAction();
                break;
            case "TryLevelAgain":
                stage.LoseLevel().ButtonCloseAction();
                break;
            case "QuitMatch3PopUp":
                LevelTry.Current!.AskToLeave();
                break;
            default:
                LevelWindows.Offer(name);
                break;
        }
    }

    static void Check(TownStage stage, string name, Owned before, Owned after)
    {
        // A win is booked before its windows open.
        Assert.Equal((before.Level, before.Stars), (after.Level, after.Stars));
        if (name == "LevelComplete") Assert.Equal(before.Coins, after.Coins);

        // The coins spent choose the rule. If nothing was paid, one life at most may be gone and
        // the boosters stay; otherwise the sum must be that of one purchase, so lives bought twice
        // would show 500 instead of 250.
        var paid = before.Coins - after.Coins;
        if (paid == 0)
        {
            Assert.InRange(before.Lives - after.Lives, 0, 1);
            Assert.Equal(before.Boosters, after.Boosters);
        }
        else if (name == "GetMoreLives")
        {
            Assert.Equal((250, 5), (paid, after.Lives));
        }
        else if (after.Boosters > before.Boosters)
        {
            Assert.Equal((300, 3), (paid, after.Boosters - before.Boosters));
        }
        else
        {
            Assert.Equal((150, before.Lives), (paid, after.Lives));
        }
    }

    /// <summary>
    /// Climbs from the part to the root, so a button "pay" inside "panel" gives "panel/pay". The
    /// part must lie below the root, where the recursion ends.
    /// </summary>
    static string PathOf(Transform part, Transform root) => part.Parent == root ? part.Name : PathOf(part.Parent!, root) + "/" + part.Name;

    /// <summary>What the player has.</summary>
    readonly record struct Owned(int Level, int Lives, int Coins, int Stars, int Boosters)
    {
        public static Owned Of(GameController game) => new(game.GetMatch3Level(), game.GetHearts(), game.GetCoins(), game.GetStars(), SumOf(game));

        static int SumOf(GameController game)
        {
            var sum = 0;
            foreach (var count in game.GetBoosters().Values) sum += count;
            return sum;
        }
    }
}
