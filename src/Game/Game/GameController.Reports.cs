/*
 * Sends snapshots of the player's state to the statistics and keeps the notification switch. The
 * switch lives in the preferences as one inverted number, and its mere presence there means that
 * the choice has been made. Reports are built from the current progress when they are sent, and a
 * tracker that doesn't exist is skipped. The daily spending figures depend on the time stored by
 * the previous update.
 */
using System.Globalization;
using AppTracker;
using Tooltips;

namespace Brisvale.Game;

/// <summary>What the statistics hear of a session, and the switch for notifications.</summary>
public sealed partial class GameController
{
    /// <summary>The switch was set at some time.</summary>
    public static bool HasPush => Prefs.Has(Constants.PushDisableKey);

    /// <summary>On, unless the player has switched it off.</summary>
    public static bool PushEnabled
    {
        get => Prefs.Int(Constants.PushDisableKey) != 1;
        set
        {
            // Stored inverted, 1 for off. Either value creates the key, so HasPush is true from
            // here on.
            Prefs.Set(Constants.PushDisableKey, value ? 0 : 1);
            Prefs.Save();
        }
    }

    public void EnablePushNotifications() => PushEnabled = true;

    public void DisablePushNotifications() => PushEnabled = false;

    /// <summary>
    /// While lives are unlimited, currentLives carries the seconds left instead of a count of
    /// hearts. Without a controller none of the values is computed.
    /// </summary>
    public void trackAppPauseTrue() => AnalyticsController.Instance?.AppPauseTrue(new TrackAppPauseTrue
    {
        leftTime = Clock.Utc.ToString("yyyy/MM/dd HH-mm-ss", CultureInfo.InvariantCulture),
        scene_id = SceneLoader.Instance?.CurrentSceneName switch { SceneLoader.FirstEntry => 1, SceneLoader.Town => 2, SceneLoader.Level => 3, _ => 0 },
        ui_id = UIMainController.HasInstance ? UIMainController.Instance.GetTopActiveWindowNameId() : "",
        currentLevel = Progress.Match3Level,
        currentCoins = GetCoins(),
        currentLives = IsInfiniteLives ? GetInfinityLivesTimeLeft() : GetHearts(),
        inboxLives = CountInboxLives(),
        winningStreak = Progress.WinningStreak,
        losingStreak = Progress.LosingStreak,
        degreeOfDifficulties = Progress.DegreeOfDifficulties,
    });

    int CountInboxLives()
    {
        var lives = 0;
        // Plain requests are skipped, and a pack or gift that isn't found fails the pattern and
        // adds nothing. Gifts of 1 and 3 lives give 4.
        foreach (var request in RequestsManager.Instance?.requests ?? [])
            if (request.Type != RequestInfo.RequestType.Request && AllGiftsPacks.GetPack(request.Pack)?.GetGift(request.Index) is Gifts.LivesGiftNode gift)
                lives += gift.Value;
        return lives;
    }

    static void ReportStart()
    {
        AppTrackerController.Instance?.TrackDayEvents();
        AppTrackerController.Instance?.TrackSessionEvents();
        AnalyticsController.Instance?.TrackBalance(new TrackBalanceData
        {
            currency = Reported.Currencies(),
            booster = Reported.Boosters(),
            isDepositor = Reported.IsDepositor,
            totalFriendsCount = FacebookActions.GetFacebookFriendsCount(),
        });
    }

    /// <summary>The coins spent are counted by the day, in UTC.</summary>
    static void UpdatePrevTime()
    {
        var now = DateTimeUtils.GetCurrentTime();
        // Whole division gives day numbers, so only a later day resets, not a clock set back. This
        // must come before the old time is overwritten.
        if (now / DateTimeUtils.SECONDS_IN_DAY > Progress.devToDev.lastSaveTime / DateTimeUtils.SECONDS_IN_DAY) Progress.ResetDevToDevStats();
        Progress.devToDev.lastSaveTime = now;
    }

    /// <summary>For a player who is past the level at which the game asks, and never answered.</summary>
    void SwitchPushOnUnasked()
    {
        if (HasPush || TooltipsController.Instance?.GetTooltip<TooltipPushEnable>()?.levelInfo is not { } asked) return;
        // Setting it also creates the key, so later calls stop at HasPush. Being exactly at the
        // asking level isn't enough.
        if (GetMatch3Level(asked.match3TypeKey, asked.match3Type) > asked.match3Level) PushEnabled = true;
    }
}
