using System.Linq;

namespace Brisvale.Game;

/// <summary>What the save keeps of the purchases.</summary>
public sealed class IAPData : BaseData
{
    public IAPHistory IAPHistory = new();

    /// <summary>The store's purchases whose goods this record holds. One that comes again is only confirmed.</summary>
    public List<string> deliveredTransactions = [];

    /// <summary>Something was bought for money here that the other record lacks.</summary>
    public bool HasMoreThan(IAPData other) => deliveredTransactions.Except(other.deliveredTransactions).Any();

    public override void FollowClock(int now, int lastSeen) => IAPHistory.FollowClock(now);
}
