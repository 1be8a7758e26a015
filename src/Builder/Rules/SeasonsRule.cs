/*
 * Names what each season in the special events settings lacks. Check loads the seasons once and
 * runs three passes over that list: Lacks looks at the parts of one season, CheckDates compares
 * the list with the written dates, and CheckQuests compares it with the story's quests and their
 * stages. The passes yield their errors one by one instead of stopping at the first, so a single
 * run can name several faults of a season. The level number of a season's series is one past its
 * last level, and both Lacks and Brings count on that.
 */
using System.Linq;
using Brisvale.Game;
using Gifts;
using Match3Engine;

namespace Brisvale.Builder;

/// <summary>Each season has all that the others have: dates, a button, a window, scenes, levels, gifts, and quests that cost just what these bring. What one still lacks is named.</summary>
sealed class SeasonsRule : LevelRule
{
    const string Seasons = "resources/SettingsBundles/SpecialEventsSettings.xml", Dates = "resources/SpecialEvents.json";
    const string QuestTimes = "resources/SettingsBundles/EventPackSettings.xml";

    /// <summary>With the currency's name behind it. They tell who has none where it comes from, and who looks at it what it is for.</summary>
    static readonly string[] CurrencyTexts =
        ["NotEnoughKeysWindow.Title.", "NotEnoughKeysWindow.Description.", "ReceiveCurrencyPopup.Receive.", "ReceiveCurrencyPopup.CompleteTasks."];

    public override IEnumerable<ContentError> Check()
    {
        List<SpecialEventItem> seasons = [.. ResourceManager.GetSpecialEventsSettings().items.OfType<SpecialEventItem>()];
        // Lacks yields bare texts; the file, the line of the season's id and its name are put
        // around them here.
        return seasons.SelectMany(season => Lacks(season).Select(lack => new ContentError(Seasons, LineOf(Seasons, season.id), $"season \"{season.id}\" {lack}")))
            .Concat(CheckDates(seasons)).Concat(CheckQuests(seasons));
    }

    static IEnumerable<string> Lacks(SpecialEventItem season)
    {
        // Whether the templates are there is checked wherever one is named.
        if (season.popupName == "") yield return "has no window: popupName names its template";
        if (season.notificationName == "") yield return "has no button: notificationName names its template";
        foreach (var name in new[] { season.popupName, season.notificationName })
            if (FindUnnamed(name) is { } place)
                yield return $"lacks a text: \"{place}\" in {name} needs a TMPLocalize with a textKey";
        // A missing part and a part without a scene both come out as null, so one test covers the
        // two.
        if (season.GetPart<StartCutscenePart>()?.cutScene == null) yield return "has no first scene, as a StartCutscenePart: without it the window never comes by itself";
        if (season.GetPart<EndCutscenePart>()?.cutScene == null) yield return "has no last scene, as an EndCutscenePart";
        // A season without a CurrencyPart skips these checks, and CheckQuests then doesn't compare
        // its costs either.
        if (season.GetPart<CurrencyPart>()?.currencyType is { } pay)
        {
            if (ResourceManager.GetCurrencySettings().FindSprite(pay) == null) yield return $"pays in {pay}, which has no picture in resources/CurrencySettings.xml";
            foreach (var text in CurrencyTexts.Where(text => !Language.Has(text + pay, Game.Constants.LOCALIZATION_SHEET_COMMON)))
                yield return $"pays in {pay}, which has no text \"{text}{pay}\" in resources/Languages/EN_Common.xml";
        }

        // Scenes and gifts are measured against the number of levels, so without a series the
        // remaining checks are left out.
        if (season.GetPart<LevelEventPart>()?.match3Data is not { } series)
        {
            yield return "has no levels, as a LevelEventPart";
            yield break;
        }

        var folder = new LevelSeries(series.type, series.key).Folder;
        // The slash after the folder keeps files of a folder whose name merely begins the same out
        // of the count.
        var levels = Files().Count(file => file.StartsWith($"resources/{folder}/", StringComparison.OrdinalIgnoreCase));
        // One fault at a time: the count means something only once the series is the season's own.
        // The level has to be one more than the files, so 30 levels need 31 here; Brings reads
        // levels 1 to 30 from that number.
        if (series.type != Match3Type.Event || series.key != season.id) yield return $"needs the levels of its own: type Event, key \"{season.id}\"";
        else if (levels == 0) yield return $"has no levels in resources/{folder}";
        else if (series.level != levels + 1) yield return $"has {levels} levels, so the level of its match3Data is {levels + 1}, not {series.level}";

        var gifts = season.GetPart<RewardPart>()?.rewards ?? [];
        if (gifts.Count == 0) yield return "has no gifts, as a RewardPart";
        // A window that is missing or has no UIHalloweenPopup gives no number of places, and the
        // comparison is skipped.
        if (Templates.Get(season.popupName)?.Get<UIHalloweenPopup>() is { gifts.Length: var places } && gifts.Count > places) yield return $"has {gifts.Count} gifts, and its window places for {places}";
        if (gifts.GroupBy(gift => gift.level).FirstOrDefault(level => level.Count() > 1) is { } twins) yield return $"has {twins.Count()} gifts for level {twins.Key}";
        // A scene's level is the one before the win that brings it. With 30 levels, a scene at 29
        // comes after level 30 is won, while one at 30 would wait for level 31. Hence >= here, but
        // > for the gifts below, where a gift for level 30 can still be reached.
        if (levels > 0 && season.GetPart<CutscenesPart>()?.cutScenesData.Find(scene => scene.level >= levels) is { } unseen)
            yield return $"has a scene that comes once the level after {unseen.level} is won, and {levels} levels";
        if (levels > 0 && gifts.Find(gift => gift.level > levels) is { } late) yield return $"has a gift for level {late.level}, and {levels} levels";
    }

    /// <summary>What a template has taken from its base without giving it a text of its own.</summary>
    static string? FindUnnamed(string template)
    {
        var texts = new List<TMPLocalize>();
        // Texts on inactive objects count as well. A template that isn't there leaves the list
        // empty, and the answer is null.
        Templates.Get(template)?.FindAll(texts, inactive: true);
        // Only the first empty key is named; another one in the same template shows up once this
        // one is filled.
        return texts.Find(text => text.textKey == "")?.Host.Name;
    }

    static IEnumerable<ContentError> CheckDates(List<SpecialEventItem> seasons)
    {
        if (Assets.Load<TextAsset>(Dates) is not { } text) yield break;
        List<EventDates> all = [];
        // C# allows no yield return inside a try that has a catch, so the message is kept here and
        // yielded afterwards. After a fault the list stays empty and the loops over it do nothing.
        string? fault = null;
        try
        {
            all = EventDates.Parse(text.Text);
        }
        catch (FormatException e)
        {
            fault = e.Message;
        }

        if (fault is not null) yield return new ContentError(Dates, 0, fault);
        foreach (var dates in all)
        {
            var line = LineOf(Dates, dates.Id);
            if (!seasons.Exists(season => season.id == dates.Id)) yield return new ContentError(Dates, line, $"{Seasons} has no season \"{dates.Id}\"");
            // A 0 stands for a date that is missing, so the order of the two is compared only when
            // both are there.
            if (dates.Start == 0 || dates.End == 0) yield return new ContentError(Dates, line, $"season \"{dates.Id}\" needs a start and an end, written like 2026-10-01");
            else if (dates.End <= dates.Start) yield return new ContentError(Dates, line, $"season \"{dates.Id}\" ends before it starts");
        }

        foreach (var twins in all.GroupBy(dates => dates.Id).Where(id => id.Count() > 1))
            yield return new ContentError(Dates, LineOf(Dates, twins.Key), $"season \"{twins.Key}\" has {twins.Count()} lines in place of one");
        // Each line is compared only with those before it, so a pair is named once, at the later
        // line. Equal ids are left to the check for twins above. The pattern on Id drops the
        // default that FirstOrDefault gives when nothing meets.
        foreach (var (index, dates) in all.Index())
            if (all.Take(index).FirstOrDefault(other => other.Id != dates.Id && Meet(other, dates)) is { Id: not null } other)
                yield return new ContentError(Dates, LineOf(Dates, dates.Id), $"season \"{dates.Id}\" runs on days of \"{other.Id}\"");
        // After a fault in the file no season has dates, and without the test on it each of them
        // would be reported too.
        foreach (var season in seasons.Where(season => fault is null && !all.Exists(dates => dates.Id == season.id)))
            yield return new ContentError(Dates, 0, $"season \"{season.id}\" has no dates, so it never comes");
    }

    /// <summary>They come every year, whatever year is written there, and may last beyond its end.</summary>
    static bool Meet(EventDates one, EventDates other)
    {
        // Moves the first season into the year of the other, and also one year to either side, for
        // those that last beyond New Year. With 2026-12-20 to 2027-01-10 against 2024-01-05 to
        // 2024-01-15, years is -2. Only the shift by -3 finds them together: 2023-12-20 to
        // 2024-01-10. An end that equals the other's start is no meeting.
        var years = DateTimeUtils.UnixTimeToDateTime(other.Start).Year - DateTimeUtils.UnixTimeToDateTime(one.Start).Year;
        return new[] { years - 1, years, years + 1 }.Any(x => DateTimeUtils.AddYears(one.Start, x) < other.End && other.Start < DateTimeUtils.AddYears(one.End, x));
    }

    /// <summary>Those of a season that EventPackSettings doesn't know would be open all year.</summary>
    static IEnumerable<ContentError> CheckQuests(List<SpecialEventItem> seasons)
    {
        // A story that can't be read gives null, and then neither stages nor costs are checked.
        if (TemplatesRule.ReadStory() is not { } story) yield break;
        var times = AssetBundlesLoader.GetEventPackSettingsAsset(null, "EventPackSettings")?.stage ?? [];
        // The comparison with true also catches a pack without any stage, where the result is
        // null.
        foreach (var pack in story.EventPacks.Values)
            if (times.Find(stage => stage.stageName == pack.Id)?.condition.OfType<AvailableEventNode>().Any(x => x.id == pack.Id) != true)
                yield return new ContentError(QuestTimes, LineOf(QuestTimes, pack.Id), $"the quests of \"{pack.Id}\" need a stage of that name, with an AvailableEventNode of that id");
        foreach (var season in seasons)
        {
            // A quest that has no price in this currency adds 0 to the cost. The sums have to be
            // equal, so a surplus is reported just like a shortage.
            if (!story.EventPacks.TryGetValue(season.id, out var pack))
                yield return new ContentError("story/town.md", 0, $"season \"{season.id}\" has no quests in the table of the seasons");
            else if (season.GetPart<CurrencyPart>()?.currencyType is { } type && pack.Quests.Values.Sum(quest => quest.PriceCurrency.GetValueOrDefault((int)type)) is var cost
                && Brings(season, type) is var brought && cost != brought)
                yield return new ContentError(Seasons, LineOf(Seasons, season.id), $"season \"{season.id}\" brings {brought} {type}, and its quests cost {cost}");
        }
    }

    /// <summary>So much of its currency comes from its levels and gifts, once each.</summary>
    static int Brings(SpecialEventItem season, SoftCurrencyType type)
    {
        // Levels run from 1 to series.level - 1. Math.Max is needed because Enumerable.Range
        // throws on a negative count, which a level of 0 would give. A level that can't be read
        // adds nothing, and of the gifts only those in this very currency count.
        var series = season.GetPart<LevelEventPart>()?.match3Data ?? new();
        var levels = Enumerable.Range(1, Math.Max(0, series.level - 1)).SelectMany(level => LevelLoadController.ReadLevel(new(series.type, series.key), level)?.Balance.levelRewards ?? []);
        var gifts = season.GetPart<RewardPart>()?.rewards.SelectMany(reward => reward.pack.giftList) ?? [];
        return levels.Where(x => x.type == type).Sum(x => x.count) + gifts.Where(x => x is ICurrencyGift gift && gift.ValueType == type).Sum(x => x.Value);
    }
}
