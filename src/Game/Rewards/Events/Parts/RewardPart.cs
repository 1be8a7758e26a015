using Gifts;

namespace Brisvale.Game;

/// <summary>Gifts for so many won levels of the event.</summary>
public sealed class RewardPart : EventPart
{
    public List<RewardEventData> rewards = [];

    public override Node Clone()
    {
        var copy = (RewardPart)base.Clone();
        copy.rewards = rewards.ConvertAll(static x => new RewardEventData { level = x.level, pack = x.pack, Received = x.Received });
        return copy;
    }

    /// <summary>The first that is earned and not yet received; −1 without one.</summary>
    public int FindDue(int levelsWon) => rewards.FindIndex(x => !x.Received && x.level <= levelsWon);

    /// <summary>Grants it, once; the caller saves.</summary>
    public void ApplyReward(int index)
    {
        if (rewards[index].Received) return;
        rewards[index].Received = true;
        rewards[index].pack.ApplyAllGifts();
    }

    /// <summary>The last one that is earned by that level and not yet received.</summary>
    public void ApplyRewardByLevel(int level)
    {
        if (rewards.FindLastIndex(x => !x.Received && x.level <= level) is >= 0 and var index) ApplyReward(index);
    }

    /// <summary>What was earned and not fetched is handed over all the same.</summary>
    public override void EndEvent()
    {
        if (!EventItem.Started || EventItem.GetPart<LevelEventPart>()?.LevelsWon is not { } won || FindDue(won) < 0) return;
        GainOnItsWay.Grant(() => rewards.ForEach(_ => ApplyRewardByLevel(won))).Dispose();
    }

    public override void Load(EventData.SEvent record)
    {
        foreach (var reward in rewards) reward.Received = record.rewards.Contains(reward.level);
    }

    public override void Save(EventData.SEvent record) => record.rewards = rewards.FindAll(static x => x.Received).ConvertAll(static x => x.level);

    public sealed class RewardEventData
    {
        [Within(1, 1000)] public int level;
        public GiftsPack pack = new();

        public bool Received { get; set; }
    }
}
