namespace Brisvale.Game;

public struct SAdvertisement
{
    public PlayType playType;

    /// <summary>When its last video was watched to the end.</summary>
    public int time;

    /// <summary>Seconds by which that was moved back with the clock.</summary>
    public int movedBy;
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
        {
            var video = advertisements[i];
            ProgressData.MoveWithClock(ref video.time, ref video.movedBy, now);
            advertisements[i] = video;
        }
    }

    /// <summary>0 for never.</summary>
    public int LastWatched(PlayType type) => advertisements.Find(x => x.playType == type).time;

    public void NoteWatched(PlayType type)
    {
        while (advertisements.Count <= (int)type) advertisements.Add(new() { playType = (PlayType)advertisements.Count });
        advertisements[(int)type] = new() { playType = type, time = DateTimeUtils.GetCurrentTime() };
    }
}
