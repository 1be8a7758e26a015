using System.Linq;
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
    public int FindDue(int levelsWon) => rewards.FindIndex(x => IsDue(x, levelsWon));

    /// <summary>Grants it, once; the caller saves.</summary>
    public void ApplyReward(int index)
    {
        if (rewards[index].Received) return;
        rewards[index].Received = true;
        rewards[index].pack.ApplyAllGifts();
    }

    /// <summary>Grants them together and saves. They are still to be shown; the event's own currency has no picture there.</summary>
    public Award Give(List<int> due, string hint = "")
    {
        var shown = due.SelectMany(x => rewards[x].pack.giftList).Where(static x => x is not ICurrencyGift { ValueType: not SoftCurrencyType.Coins });
        return new(UtilityTools.GiftNodeToReward(shown, 1)) { Skin = Award.Giftbox, Hint = hint, AtOnce = true, Gain = GainOnItsWay.Grant(() => due.ForEach(ApplyReward)) };
    }

    /// <summary>The last one that is earned by that level and not yet received.</summary>
    public void ApplyRewardByLevel(int level)
    {
        if (rewards.FindLastIndex(x => !x.Received && x.level <= level) is >= 0 and var index) ApplyReward(index);
    }

    /// <summary>What was earned and not fetched is handed over all the same: now, because the next season begins anew. It is shown in the town.</summary>
    public override void EndEvent()
    {
        if (!EventItem.Started || EventItem.GetPart<LevelEventPart>()?.LevelsWon is not { } won || FindDue(won) < 0) return;
        var late = Give([.. Enumerable.Range(0, rewards.Count).Where(x => IsDue(rewards[x], won))], RewardTexts.Get("Event.LateGift"));
        CalmTown.Do(() => Game.OpenOwed(late.Show));
    }

    public override void Load(EventData.SEvent record)
    {
        foreach (var reward in rewards) reward.Received = record.rewards.Contains(reward.level);
    }

    public override void Save(EventData.SEvent record) => record.rewards = rewards.FindAll(static x => x.Received).ConvertAll(static x => x.level);

    static bool IsDue(RewardEventData reward, int levelsWon) => !reward.Received && reward.level <= levelsWon;

    public sealed class RewardEventData
    {
        [Within(1, 1000)] public int level;
        public GiftsPack pack = new();

        public bool Received { get; set; }
    }
}
