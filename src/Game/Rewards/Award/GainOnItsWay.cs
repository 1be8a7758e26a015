using System.Linq;

namespace Brisvale.Game;

/// <summary>What the player owns already, while the counters leave it out. Dispose it when its pictures have landed.</summary>
public sealed class GainOnItsWay : IDisposable
{
    readonly GameController game;
    readonly Holdings before;
    Holdings? after;

    GainOnItsWay(GameController game)
    {
        this.game = game;
        before = Holdings.Of(game);
    }

    public int Hearts => After.Hearts - before.Hearts;

    public List<RequestInfo> InboxGifts => [.. After.InboxGifts.Except(before.InboxGifts)];

    public bool StartsInfiniteLives => After.InfiniteLives && !before.InfiniteLives;

    /// <summary>So many seconds longer do unlimited lives last that ran already.</summary>
    public int MoreInfiniteLives => before.InfiniteLives ? After.InfiniteUntil - before.InfiniteUntil : 0;

    // The counters ask while the grant is still running, too.
    Holdings After => after ?? Holdings.Of(game);

    /// <summary>Runs the grant and saves once, after all of it. In a cutscene that is the save at its end.</summary>
    public static GainOnItsWay Grant(Action grant)
    {
        var gain = new GainOnItsWay(GameController.Instance!);
        var storage = StorageController.Instance!;
        var waited = storage.WaitForReapply;
        gain.game.GainsOnTheirWay.Add(gain);
        // Coins and lives save by themselves, which would store half an award.
        storage.WaitForReapply = true;
        try
        {
            // What the player touches now belongs to a record that is on its way out.
            if (!gain.game.IsResetPending) grant();
        }
        catch (Exception e)
        {
            Log.Exception(e);
        }
        storage.WaitForReapply = waited;
        gain.after = Holdings.Of(gain.game);
        storage.SaveAll(fromMatch3: true);
        return gain;
    }

    /// <summary>For what has just been granted elsewhere.</summary>
    public static GainOnItsWay Of(SoftCurrencyType type, int amount)
    {
        var gain = new GainOnItsWay(GameController.Instance!);
        gain.after = Holdings.Of(gain.game);
        gain.before.Currency[type] = gain.before.Currency.GetValueOrDefault(type) - amount;
        gain.game.GainsOnTheirWay.Add(gain);
        gain.game.UpdateCurrencyChanged();
        return gain;
    }

    public int Currency(SoftCurrencyType type) => After.Currency.GetValueOrDefault(type) - before.Currency.GetValueOrDefault(type);

    public void Dispose()
    {
        // When the game ends, the windows that show a gain go last.
        if (game == null || !StorageController.HasInstance || !game.GainsOnTheirWay.Remove(this)) return;
        game.UpdateCurrencyChanged();
        RequestsManager.Instance?.AnnounceCount();
        if (InboxGifts.Count > 0) CalmTown.Follow(() => UIGameWindow.Current!.notificationsPanel.heartsNotificationElement.TellOf(InboxGifts.Count));
    }

    sealed record Holdings(Dictionary<SoftCurrencyType, int> Currency, int Hearts, bool InfiniteLives, int InfiniteUntil, List<RequestInfo> InboxGifts)
    {
        public static Holdings Of(GameController game) =>
            new(new(game.GetProgress().Currency), game.GetHearts(), game.IsInfiniteLives, game.GetProgress().InfinityLivesFinishTime, [.. RequestsManager.Instance?.requests ?? []]);
    }
}
