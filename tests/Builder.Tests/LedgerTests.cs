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

        ledger.EndRun(game.Kill, isClosed: false);
        Enter();
        Assert.Contains("the record comes back with -7 coins", output.ToString());
        Assert.Equal(2, inspector.Faults);
    }

    [Fact]
    public void A_seasons_gift_that_comes_twice_is_noticed_and_next_years_isnt()
    {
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

    void Enter()
    {
        ledger.BeginRun(device);
        game.EnterTown();
        game.Play(0.5f);
    }
}
