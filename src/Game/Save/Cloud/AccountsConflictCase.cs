namespace Brisvale.Game;

/// <summary>The player's social identity leads to another account than this device's.</summary>
public sealed class AccountsConflictCase : ConflictCase
{
    public required GameServerAccount conflictAccount;

    /// <summary>Names that identity.</summary>
    public required string reason;

    /// <summary>This device's account belongs to another person, who will want to find it as it is.</summary>
    public bool IsOfSomebodyElse;

    /// <summary>What was on the disk when that account got it.</summary>
    public byte[]? returned;

    public override GameServerAccount GetSyncAccount() => conflictAccount;
}
