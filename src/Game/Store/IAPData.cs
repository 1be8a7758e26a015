namespace Brisvale.Game;

/// <summary>What the save keeps of the purchases.</summary>
public sealed class IAPData : BaseData
{
    public IAPHistory IAPHistory = new();
}
