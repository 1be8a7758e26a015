namespace Brisvale.Game;

public struct SAdvertisement
{
    public PlayType playType;

    /// <summary>When its last video was watched to the end.</summary>
    public int time;
}

/// <summary>What the save keeps of the rewarded videos.</summary>
public sealed class AdvertisementData : BaseData
{
    /// <summary>A business asks before its video.</summary>
    public bool showAskPopup;

    public List<SAdvertisement> advertisements = [];

    /// <summary>A video that leads to a choice of gifts was watched, and none has been chosen yet.</summary>
    public bool owesGift;

    public override void FollowClock(int now, int lastSeen)
    {
        for (var i = 0; i < advertisements.Count; i++)
            advertisements[i] = advertisements[i] with { time = Math.Min(advertisements[i].time, now) };
    }

    /// <summary>0 for never.</summary>
    public int LastWatched(PlayType type) => advertisements.Find(x => x.playType == type).time;

    public void NoteWatched(PlayType type)
    {
        while (advertisements.Count <= (int)type) advertisements.Add(new() { playType = (PlayType)advertisements.Count });
        advertisements[(int)type] = new() { playType = type, time = DateTimeUtils.GetCurrentTime() };
    }
}
