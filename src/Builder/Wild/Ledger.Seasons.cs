using System.Linq;
using Brisvale.Game;

namespace Brisvale.Builder.Roaming;

/// <summary>Each season of each year brings each of its gifts once.</summary>
sealed partial class Ledger
{
    readonly List<EventDates> calendar = [];
    readonly List<(string Season, int Level, Goods Goods)> seasonGifts = [];

    /// <summary>By which the seasons go: the server's clock, else the device's.</summary>
    public required Func<DateTime> Today { get; init; }

    /// <summary>A clock that goes back takes the running season along, and brings no new one.</summary>
    void FollowSeasons()
    {
        if (calendar.Count == 0) ReadSeasons();
        foreach (var season in calendar)
        {
            var (start, end) = LatestRun(season);
            var before = book.SeasonNow.GetValueOrDefault(season.Id);
            var isOn = Today() < end;
            if (start < before || start > before && isOn) book.SeasonNow[season.Id] = start;
            if (start > before && isOn) book.Seasons.Add((season.Id, start));
        }
    }

    (DateTime Start, DateTime End) LatestRun(EventDates season)
    {
        DateTime start = DateTimeUtils.UnixTimeToDateTime(season.Start), end = DateTimeUtils.UnixTimeToDateTime(season.End);
        var years = Today().Year - start.Year;
        if (start.AddYears(years) > Today()) years--;
        return (start.AddYears(years), end.AddYears(years));
    }

    /// <summary>One comes at a press, and all that were earned and not fetched when a season is over.</summary>
    bool TakeSeasonGifts(Goods gain, int from = 0)
    {
        if (gain.AreNone) return true;
        for (var i = from; i < seasonGifts.Count; i++)
        {
            var (season, level, goods) = seasonGifts[i];
            if (book.SeasonGifts.Count(gift => gift == (season, level)) >= book.Seasons.Count(begun => begun.Id == season) || !TakeSeasonGifts(gain - goods, i + 1)) continue;
            book.SeasonGifts.Add((season, level));
            return true;
        }

        return false;
    }

    void ReadSeasons()
    {
        calendar.AddRange(EventDates.Parse(ResourceManager.GetResource<TextAsset>("SpecialEvents")!.Text));
        foreach (var season in ResourceManager.GetSpecialEventsSettings().items.OfType<SpecialEventItem>())
            foreach (var gift in season.GetPart<RewardPart>()?.rewards ?? [])
                seasonGifts.Add((season.id, gift.level, Goods.Of(gift.pack.giftList)));
    }
}
