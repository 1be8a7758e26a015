/*
 * Pictures what the game gives away and the events that run for a limited time. ShowRewards,
 * ShowContest and ShowSeasons each bring the town into the state that a window needs, open it, and
 * then change the state for the next picture, so the order of their lines matters. The two
 * ShowAward methods follow a gift from its box to the flight into the bag, and serve the other
 * parts of the gallery too. Much of the state is put back at the end, such as the streak, the
 * parts, the ranking and the list of events.
 */
using System.Linq;

namespace Brisvale.Game;

// Gifts, boxes, the wheel, and what runs for a time.
public sealed partial class WindowGallery
{
    void ShowRewards()
    {
        (game.Progress.WinningStreak, game.Progress.PropCount) = (2, 5);
        ShowDailyGift();
        Show("BackPack", "BackPackUnlocked", "DailyTask", "AdvertisementPopup", "Turnplate");
        Show<UITurnplateWindow>("Turnplate", x =>
        {
            game.Progress.OpenDate = 0;
            x.OpenWindow();
            x.OnStopClick();
        }, "turning");
        // The backpack was pictured above before any parts were added; this shows it again with
        // them, and removes them afterwards.
        ShowParts();
        Show("WinningStreakPopup", "ShowWinningStreakActPopup", "StrongboxPopup", "IntroStrongBoxPopup");
        Show<UIMissingForNDaysPopup>("MissingForNDaysPopup", x =>
        {
            // The day is set before the window opens, since opening it is what fills it.
            x.rewardDay = 3;
            x.OpenWindow();
        });
        Show<UIBoxFreeBoxPopup>("BoxFreeBoxPopup", x =>
        {
            game.Progress.FreeBoxGetTime = DateTimeUtils.GetCurrentTime();
            x.OpenWindow();
        });
        // One picture for each kind of box, with the kind's name as the state, or they would all
        // share one name.
        foreach (var type in Enum.GetValues<MapBoxType>()) Show<UIBoxIntroPopup>("BoxIntroPopup", x => x.OpenPopup(type, 60, null), $"{type}");
        Show<UIShowWinningStreakAwardPopup>("ShowWinningStreakAwardPopup", x =>
        {
            x.SetData(3, null);
            x.OpenWindow();
        }, seconds: 2);
        Show<UIStrongBoxGetAwardPopup>("StrongBoxGetAwardPopup", x =>
        {
            x.OpenPopup(Strongbox.Capacity, null);
            // The count appears some time after the popup opens, so a picture taken straight away
            // would miss it.
            game.Until(() => x.countUIRoot.Active, "nothing is counted");
        });
        Show<UIStrongBoxGetAwardPopup>("StrongBoxGetAwardPopup", x =>
        {
            x.ShowDrop(Strongbox.Capacity, null);
            game.Until(() => x.countUIRoot.Active, "it never says that it is full");
        }, "full");
        Show<UIStrongboxPopup>("StrongboxPopup", x => x.OpenWindow(), "full");
        ShowAward();
        game.Progress.WinningStreak = 0;
    }

    void ShowDailyGift()
    {
        var bonus = DailyBonusController.Instance!;
        (bonus.day, bonus.index) = (4, [0, 0, 0]);
        // The day and the indices are set first, then a day is skipped to make the next gift due.
        // Once the first reward is applied below, the same popup shows it as taken.
        bonus.DebugSkip24Hours();
        Show<UIDailyBonusPopup>("DailyBonusPopup", _ => bonus.RefreshBonusSystem());
        bonus.ApplyReward(0);
        Show<UIDailyBonusPopup>("DailyBonusPopup", x => x.OpenWindow(), "taken");
    }

    /// <summary>Both parts of the area's thing.</summary>
    void ShowParts()
    {
        var (parts, area) = (ResourceManager.GetDebrisDataBase()!, game.Progress.GetCurrentAreaType());
        // A part's id depends on the area as well as on the kind, so both are looked up for the
        // area where the player is now.
        foreach (var part in new[] { DebrisType.DebrisOne, DebrisType.DebrisTwo }) game.Progress.AddDebris(parts.GetDebrisChipId(part, area));
        Show<UIBagWindow>("BackPack", x => x.OpenWindow(), "parts");
        Show<UITaskPopup>("TaskPopup", x => x.OpenWindow(), "parts");
        ShowAward(new Award(new DebrisReward(parts.GetDebrisChipId(DebrisType.DebrisOne, area), 1)) { Skin = Award.Giftbox }, "part");
        game.Progress.ClearDebris();
    }

    void ShowAward() =>
        ShowAward(new Award(TurnplateSetting.GetRewards(TurnplateSetting.Jackpot)) { Skin = Award.BoxC, Hint = RewardTexts.Get("Wheel.JackpotHint") }, "");

    void ShowAward(Award award, string state)
    {
        // Giving the award is what opens the box, so the window is awaited here and not opened by
        // hand. It can be closed once its tap hint is active.
        award.Give();
        var window = game.Await<UIShowGetAwardPopup>("ShowGetAwardPopup");
        game.Until(() => window.TapToContinue.Active, "the box doesn't open");
        game.Play(SettleSeconds);
        Take("ShowGetAwardPopup", state);
        window.CloseWindowAction();
        // Closing the box starts the flight. It passes quickly, so just 0.6 seconds go by before
        // the picture, and Calm waits out the rest.
        game.Await<UIFlyToolPopup>("FlyToolPopup");
        game.Play(0.6f);
        Take("FlyToolPopup", state);
        Calm();
    }

    void ShowContest()
    {
        // This is the game's own static list, which the popup reads too. It is refilled for each
        // state and emptied at the end.
        var ranking = GameController.listGuyFawkesNightRankUserInfo;
        Rank(place: 50, fireworks: 0);
        Show<UIGuyFawkesNightPopup>("GuyFawkesNightPopup", x => x.OpenWindow(), "new");
        Rank(place: 4, fireworks: 1171);
        Show("GuyFawkesNightPopup", "ShowGuyFawkesNightActPopup", "IntroFawkesNightActPopup");
        Show<UIGuyFawkesNightPopup>("GuyFawkesNightPopup", x => x.OpenFinal(ranking), "final");
        // The rows are changed in place, so the ranking with the player in fourth place is now
        // shown in division A.
        foreach (var row in ranking) row.division = "A";
        Show<UIGuyFawkesNightPopup>("GuyFawkesNightPopup", x => x.OpenWindow(), "highest");
        Show<UIShowGuyFawkesNightNextSignPopup>("ShowGuyFawkesNightNextSignPopup", x => x.OpenPopup(EM_Division.A, upSign: true));
        ranking.Clear();

        // Fills the list from first to last, already in order: place 1 has 1263 - 23 = 1240 points
        // and place 50 has 113. With 1171 at place 4 the player stands between 1194 and 1148, and
        // with 0 at place 50 below the 136 of place 49. There are fewer names than players, so
        // names repeat while ids don't.
        void Rank(int place, int fireworks)
        {
            const int Players = 50;
            ranking.Clear();
            ranking.AddRange(Enumerable.Range(1, Players).Select(i => new GuyFawkesNightRankUserInfo
            {
                friendInfo = MadeUpFriends.Person(i - 1),
                score = i == place ? fireworks : 1263 - 23 * i,
                division = "B",
                IsMine = i == place,
            }));
        }
    }

    void ShowSeasons()
    {
        foreach (var item in ResourceManager.GetSpecialEventsSettings().items)
        {
            // Works on a clone, so that the season started here isn't the item that the settings
            // hold.
            if (item.Clone() is not SpecialEventItem season) continue;
            // It ends nine days from now, and its opening scene counts as seen, so that it doesn't
            // play over the pictures.
            season.Load(new() { endDate = DateTimeUtils.GetCurrentTime() + 9 * DateTimeUtils.SECONDS_IN_DAY, started = true, viewedStartCutscene = true });
            season.Init();
            game.Game.EventController.Events[season.id] = season;
            Calm();
            var series = season.GetPart<LevelEventPart>()!.match3Data;
            // Level 3 shows the season under way. Later the level is set to the last of the series
            // and all rewards to received, which gives the state "won".
            game.Game.GetMatch3Data(series.key, series.type).level = 3;
            Show<UISpecialEventPopup>(season.GetSpecialEventPopup()!.nameId, x => x.OpenWindow(), seconds: 2);
            game.Game.GetMatch3Data(series.key, series.type).level = series.level;
            season.GetPart<RewardPart>()!.rewards.ForEach(static x => x.Received = true);
            Show<UISpecialEventPopup>(season.GetSpecialEventPopup()!.nameId, x => x.OpenWindow(), "won");
            season.ShowNotificationItem();
            // Makes the season's last quest available, so that the journal has something to show
            // on its page. The pack must exist and hold at least one quest, or this throws.
            QuestSystem.Instance!.EventPacks[season.id].Quests.Values.Last().Status = Quest.State.Available;
            ShowJournal(UIQuestJournalWindow.Tabs.Quest, season.id);
            if (season.GetPart<CurrencyPart>()?.currencyType is { } type)
            {
                Show<UINotEnoughKeysWindow>("NotEnoughKeys", _ => UINotEnoughKeysWindow.Open(type), season.id);
                Show<UIReceiveCurrencyPopup>("ReceiveCurrencyPopup", _ => Hud.OnCurrencyButtonClick(type), season.id);
            }

            // Taken out before the next turn, so that two seasons never run side by side.
            game.Game.EventController.Events.Remove(season.id);
        }
    }
}
