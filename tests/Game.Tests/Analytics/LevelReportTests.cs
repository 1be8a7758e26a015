/*
 * Plays parts of the whole game and checks the events that reach the analytics service. The test
 * object is itself the service: the constructor sets it as IAnalyticsSdk.Current, and LogEvent
 * gathers names and parameters in logged. Arrive, game and Windows are inherited from StoreStage
 * and bring up the game that a test then drives. Current is static, so it is cleared at the end.
 */
using Match3Engine;
using Xunit;

namespace Brisvale.Game.Tests;

/// <summary>What the level's interface and the auto-player report, in the whole game.</summary>
public sealed class LevelReportTests : StoreStage, IAnalyticsSdk, IDisposable
{
    readonly List<(string Name, (string Key, object Value)[] Parameters)> logged = [];

    public LevelReportTests() => IAnalyticsSdk.Current = this;

    [Fact]
    public void The_way_of_a_new_player_ends_at_the_first_level()
    {
        Arrive();
        SceneLoader.Instance!.TryStartMatch3(fromMatch3: false, showHud: false);
        game.Until(() => HUDController.HasInstance && SceneLoader.IsAtRest, "the level doesn't come");
        game.EnterTown();

        Assert.Single(logged, x => x.Name == "Level1Splash");
        Assert.Single(logged, x => x.Name == "PlayBtnClick");
    }

    /// <summary>
    /// With no coins, the buy button leads to the bank. Closing the offer reports one failed
    /// purchase either way, and BtnGolds is 1 only if the bank was visited.
    /// </summary>
    [Theory]
    [InlineData(false, 0)]
    [InlineData(true, 1)]
    public void A_booster_that_is_not_bought_is_reported_once(bool visitsBank, long btnGolds)
    {
        Arrive();
        game.Game.SetCurrency(0, SoftCurrencyType.Coins);
        var offer = Windows.GetWindow<UIBuyBoosterWindow>(UIConstants.WINDOW_BUY_BOOSTER)!;
        offer.SetData("match3", "task_for_level", BoosterType.Hammer, 250).OpenPopup();
        if (visitsBank)
        {
            game.Press(UIConstants.WINDOW_BUY_BOOSTER, "panel/buy");
            game.Press(Bank, "panel/close");
        }

        game.Play(1);
        offer.ButtonCloseAction();
        game.Play(1);
        Assert.Contains(("BtnGolds", btnGolds), Assert.Single(logged, x => x.Name == "BuyIAP_Fail").Parameters);
    }

    [Fact]
    public void Each_play_of_the_auto_player_is_reported()
    {
        Arrive();
        var stat = new SceneObject("stat").Add<LevelStat>();
        // The same component and the same level serve both plays, so the second must be reported
        // although only its moves differ.
        foreach (var moves in new[] { 12, 17 })
        {
            stat.SetDataForLevel(5, new() { moves = moves });
            stat.SaveCurrent();
        }

        Assert.Collection(logged.FindAll(x => x.Name == "levelStat"),
            first => Assert.Contains(("moves", 12L), first.Parameters),
            second => Assert.Contains(("moves", 17L), second.Parameters));
    }

    /// <summary>
    /// A span can't be stored in the list, so its items are copied into an array.
    /// </summary>
    void IAnalyticsSdk.LogEvent(string name, params ReadOnlySpan<(string Key, object Value)> parameters) => logged.Add((name, [.. parameters]));

    void IAnalyticsSdk.SetUserId(string userId) { }

    void IAnalyticsSdk.LogSocialEvent(string name, string key, int value) { }

    void IAnalyticsSdk.StartAttribution(string developerKey, string appId) { }

    /// <summary>
    /// Takes the place of the inherited disposal when called through the interface, detaches the
    /// service first and then calls the inherited Dispose.
    /// </summary>
    void IDisposable.Dispose()
    {
        IAnalyticsSdk.Current = null;
        Dispose();
    }
}
