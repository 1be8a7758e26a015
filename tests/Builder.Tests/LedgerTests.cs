/*
 * Plays a headless game with a ledger looking on at its steps, and checks which gains, losses and
 * missing gifts the inspector counts as faults. The constructor connects the two and enters the
 * town; a test ends a run with EndRun, by closing or killing the game, and starts the next with
 * Enter. The disk belongs to the device, so what was saved outlives a run. Faults add up over a
 * whole test.
 */
using System.IO;
using Brisvale.Builder.Roaming;
using Brisvale.Builder.Walking;
using Brisvale.Game;
using Xunit;

namespace Brisvale.Builder.Tests;

/// <summary>The wild players' books are worth nothing unless they notice what is there to find.</summary>
public sealed class LedgerTests : IDisposable
{
    readonly StringWriter output = new();
    readonly HeadlessGame game = new();
    readonly Inspector inspector;
    readonly Computer device = new();
    readonly Ledger ledger;

    public LedgerTests()
    {
        inspector = new Inspector(output, trace: false);
        // The ledger's day follows the game's clock, which the tests move.
        ledger = new Ledger(game, inspector) { Today = () => game.Utc };
        (game.Disk, game.OnStep) = (device.Disk, ledger.Look);
        Enter();
    }

    public void Dispose()
    {
        ledger.Dispose();
        inspector.Dispose();
        game.Dispose();
    }

    [Fact]
    public void Coins_that_come_from_nowhere_or_get_lost_by_a_kill_are_noticed()
    {
        game.Game.AddCurrency(7, SoftCurrencyType.Coins, ignoreSave: true);
        game.Step(2);
        Assert.Contains("+7 coins without a reason", output.ToString());
        Assert.Equal(1, inspector.Faults);

        // The 7 coins weren't saved, so the kill loses them: a second fault.
        ledger.EndRun(game.Kill, isClosed: false);
        Enter();
        Assert.Contains("the record comes back with -7 coins", output.ToString());
        Assert.Equal(2, inspector.Faults);
    }

    [Fact]
    public void A_seasons_gift_that_comes_twice_is_noticed_and_next_years_isnt()
    {
        // The same gift is fine once in 2026 and once in 2027; the second in 2026 is the one
        // fault.
        foreach (var (today, faults) in new[] { ("2026-11-05", 0), ("2027-11-05", 0), ("2026-11-05", 1) })
        {
            game.Utc = DateTime.Parse(today);
            game.Step();
            game.Game.AddBooster(BoosterType.Hammer, 2);
            game.Game.AddCurrency(50, SoftCurrencyType.Coins, ignoreSave: true);
            game.Step(2);
            Assert.Equal(faults, inspector.Faults);
        }
    }

    [Fact]
    public void The_gift_for_coming_back_has_to_come()
    {
        ledger.EndRun(game.Close, isClosed: true);
        game.Utc = game.Utc.AddDays(4);
        Enter();
        ledger.Close();
        Assert.Contains("nobody welcomed the player back", output.ToString());
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void What_was_bought_may_come_again_only_after_a_scene_that_wasnt_saved(bool isInScene)
    {
        Buy();
        // The pause of 9 seconds is still running when the game is killed after one, so the
        // purchase isn't saved and may come again.
        if (isInScene) ActionManager.Instance!.PlayQuestObject(new QuestObject { stage = [new ActionStageNode { action = [new PauseNode { Duration = 9 }] }] }, new Quest(), clear: true);
        game.Play(1);
        ledger.EndRun(game.Kill, isClosed: false);
        Enter();
        game.Play(1);
        Assert.Equal(0, inspector.Faults);

        // The same sum without a purchase must be noticed, so the earlier one excuses nothing
        // more.
        game.Game.AddCurrency(500, SoftCurrencyType.Coins, ignoreSave: true);
        game.Step(2);
        Assert.Contains("+500 coins without a reason", output.ToString());
    }

    [Theory]
    [InlineData(false, 1)]
    [InlineData(true, 0)]
    public void What_was_bought_has_to_come_unless_its_town_waits(bool isWaiting, int faults)
    {
        // No server answers, so nobody knows yet whether it was paid for.
        ledger.EndRun(game.Close, isClosed: true);
        // Has to be set before Enter, as it acts when the game starts.
        game.OnStart = static () => ResourceManager.GetGeneralSettings().SetBaseURL("https://silent.test/");
        Enter();
        Buy();
        game.Play(1);
        // With Bo's town open the coins have a reason not to have come yet.
        if (isWaiting) GlobalStorageController.Instance.LocalStorage.OpenTown(new(init: true) { progressData = { owner = "Bo" } }, declined: null);
        ledger.Close();
        Assert.Equal(faults, inspector.Faults);
    }

    [Fact]
    public void Days_that_pass_in_a_scene_count_once_that_is_saved()
    {
        ActionManager.Instance!.PlayQuestObject(new QuestObject { stage = [new ActionStageNode { action = [new PauseNode { Duration = 1 }] }] }, new Quest(), clear: true);
        game.Utc = game.Utc.AddDays(4);
        // Two steps leave the scene running, so the four days don't count yet.
        game.Step(2);
        ledger.Close();
        Assert.Equal(0, inspector.Faults);

        game.Play(2);
        ledger.Close();
        Assert.Contains("nobody welcomed the player back", output.ToString());
    }

    /// <summary>500 coins.</summary>
    void Buy()
    {
        game.Until(IapController.Instance.IsInitialized, "the store doesn't open");
        IapController.Instance.BuyProductID(IapController.Instance.ProductsStorage.GetItemByProductKey("coins_1"));
        game.Press(UILocalStoreDialog.WindowName, "panel/buy");
    }

    void Enter()
    {
        // The ledger begins its run before the game enters the town.
        ledger.BeginRun(device);
        game.EnterTown();
        game.Play(0.5f);
    }
}
