/*
 * Runs through settings for prizes, offers and timed events, one independent check after another,
 * and reports values that don't fit together. Most checks compare numbers within a single settings
 * file; the daily gifts are checked by asking the popup's own lookup for each day. The contest
 * comes last, because the method ends early when there are no settings for it. Some faults carry
 * the line of the value, the others 0.
 */
using System.Linq;
using Brisvale.Game;

namespace Brisvale.Builder;

/// <summary>The wheel's percentages are whole, each day and each rank of the contest has a prize, and the free box comes twice a day.</summary>
sealed class PrizesRule : Rule
{
    const string Wheel = "resources/TurnplateSetting.xml", Contest = "resources/SettingsBundles/FireworkSettings.xml",
        Packs = "resources/SettingsBundles/AllGiftsPacks.xml", FreeBox = "resources/FreeBoxSettings.xml", Deals = "resources/GameSettings.xml",
        Boxes = "resources/GeneralSettings.xml", Videos = "resources/SettingsBundles/AdvertisementSettings.xml";

    public override IEnumerable<ContentError> Check()
    {
        if (ResourceManager.GetTurnplateSettings() is { } wheel)
        {
            if (wheel.Rewards.Sum(x => x.probability) is var sum and not 100) yield return new ContentError(Wheel, 0, $"the percentages add up to {sum}, not 100");
            // The sum alone wouldn't show a segment that is missing or listed twice, so each index
            // from 0 has to occur exactly once.
            for (var segment = 0; segment < TurnplateSetting.Segments; segment++)
                if (wheel.Rewards.Count(x => x.index == segment) is var count and not 1)
                    yield return new ContentError(Wheel, 0, $"segment {segment} has {count} lines in place of one");
        }

        // The index counts from 0, the message from 1.
        foreach (var (index, deal) in ResourceManager.GetGameSettings().failDeals.Index())
            if (deal.moves < 1 || deal.time < 1)
                yield return new ContentError(Deals, 0, $"offer {index + 1} of failDeals has to give moves and time: without them a lost level can't go on");

        if (ResourceManager.GetGameSettings() is { failDeals: [] } or { lostLizardDeals: [] })
            yield return new ContentError(Deals, 0, "failDeals and lostLizardDeals need an offer each: without one, going on with a lost level is free, and brings nothing");

        // 20 with 5 leaves no remainder and passes; 12 with 5 leaves 2 and is reported.
        if (ResourceManager.GetGeneralSettings() is var general && general.BigBoxMapBoxIntervalLevel % general.MapBoxIntervalLevel != 0)
            yield return new ContentError(Boxes, 0, "a big box takes the place of a small one: BigBoxMapBoxIntervalLevel has to be a multiple of MapBoxIntervalLevel");

        // Each entry has to stand at the position that equals the number of its playtype, so one
        // entry out of place also shifts those after it.
        foreach (var (index, video) in ResourceManager.GetAdvertisementSettings().advertisementSettings.Index())
            if ((int)video.playtype != index)
                yield return new ContentError(Videos, LineOf(Videos, $"{video.playtype}"), $"the entry {(PlayType)index} has to stand here, before {video.playtype}");

        // The price is asked for 0 time left, which only a step reaching down to 0 can answer with
        // more than nothing.
        if (ResourceManager.GetGameSettings().GetSpeedUpPrice(0) == 0)
            yield return new ContentError(Deals, 0, "speedUpPrices needs a last step with timeLeft 0: below it, time costs nothing");

        // The lookup takes the day from 0, the pack's name takes it from 1.
        for (var day = 0; day < ResourceManager.GetDailyBonusSettings().circleSize; day++)
            if (UIDailyBonusPopup.GetOriginByIndex(day, 0) is null)
                yield return new ContentError(Packs, 0, $"day {day + 1} of the daily gifts has no WeightedGiftsPack \"{UIDailyBonusPopup.PackOfDay(day + 1)}\" with gifts");
        // The duration is compared in seconds: with repeatDays 7 it may be up to 604800. A
        // repeatDays of 0 or less is left out.
        foreach (var act in new TimedAct[] { ResourceManager.GetWinningStreakAwardSettings(), ResourceManager.GetFireworkSettings(), ResourceManager.GetDailySettings() })
            if (act.repeatDays > 0 && act.GetDuration() > act.repeatDays * DateTimeUtils.SECONDS_IN_DAY)
            {
                // The file is found by the class name of the settings, so the two have to stay the
                // same.
                var file = $"resources/SettingsBundles/{act.GetType().Name}.xml";
                yield return new ContentError(file, LineOf(file, $"{act.repeatDays}"), $"it comes every {act.repeatDays} days, and lasts longer: the next run would cut it off");
            }

        if (ResourceManager.GetFreeBoxSettings() is { } box && box.listTimeHour2 <= box.listTimeHour1)
            yield return new ContentError(FreeBox, LineOf(FreeBox, $"{box.listTimeHour2}"), $"listTimeHour2 has to be later than listTimeHour1");

        if (ResourceManager.GetFireworkSettings() is not { } contest) yield break;
        foreach (var division in Enum.GetValues<EM_Division>())
        {
            // There may be any number of players.
            var last = contest.awardSettings.Select(x => x.maxRank).DefaultIfEmpty(1).Max();
            // Ranks are tried from 1 to the highest maxRank, and at least rank 1 even without any
            // awards. FirstOrDefault gives 0 if none lacks a prize; otherwise only the first such
            // rank of the division is named.
            if (Enumerable.Range(1, last).FirstOrDefault(rank => !contest.awardSettings.Any(x => x.Condition(division, rank) && x.listAward.Length > 0)) is > 0 and var rank)
                yield return new ContentError(Contest, 0, $"division {division} has no prize for rank {rank}");
        }
    }
}
