using Gifts;

namespace Brisvale.Game;

/// <summary>A box that may be opened twice a day: once in each of the periods between two local hours.</summary>
public sealed class FreeBoxSettings : DataAsset
{
    const int Day = DateTimeUtils.SECONDS_IN_DAY;

    [Within(0, 23)] public int listTimeHour1 = 8;

    /// <summary>Later than the first.</summary>
    [Within(1, 24)] public int listTimeHour2 = 20;

    /// <summary>One of them is in the box.</summary>
    public List<GiftNode> listGiftNode = [];

    static ProgressData Progress => StorageController.Instance!.Progress;

    /// <summary>When the present period began. For a new player it counts as taken.</summary>
    public int getTime(out int duration, out bool taken)
    {
        var now = DateTimeUtils.GetCurrentTime();
        var midnight = DateTimeUtils.GetCurrentLocalDate0HourTimeUtc();
        var (first, second) = (midnight + listTimeHour1 * 3600, midnight + listTimeHour2 * 3600);
        var (start, end) = now < first ? (second - Day, first) : now < second ? (first, second) : (second, first + Day);
        if (Progress.FreeBoxGetTime == 0) Progress.FreeBoxGetTime = now;
        duration = end - start;
        // With the first second too, else the box could be opened again and again in it.
        taken = start <= Progress.FreeBoxGetTime;
        return start;
    }

    public int GetStartUnixTime() => getTime(out _, out _);

    public int GetDuration()
    {
        getTime(out var duration, out _);
        return duration;
    }

    /// <summary>Whether it was opened in the present period.</summary>
    public bool GetLastAward()
    {
        getTime(out _, out var taken);
        return taken;
    }

    /// <summary>Until it can be opened again; 0 when it can.</summary>
    public int GetSecondsLeft() => getTime(out var duration, out var taken) is var start && taken ? start + duration - DateTimeUtils.GetCurrentTime() : 0;

    /// <summary>Gives one of the gifts; false when the box isn't ready.</summary>
    /// <param name="onClosed">Runs after the award's popup.</param>
    public bool Take(Action? onClosed = null)
    {
        if (GetLastAward() || listGiftNode.Count == 0) return false;
        Progress.FreeBoxGetTime = DateTimeUtils.GetCurrentTime();
        new Award(UtilityTools.GiftNodeToReward([listGiftNode[Rand.Int(0, listGiftNode.Count)]], 1))
        {
            Skin = Award.Giftbox,
            Sound = AudioClipType.TreasureChest,
            Hint = RewardTexts.Get("FreeBox.Hint"),
            AtOnce = true,
            OnClosed = onClosed,
        }.Give();
        return true;
    }
}
