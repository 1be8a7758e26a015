namespace Brisvale.Game;

/// <summary>The player's social identity leads to another account than this device's.</summary>
public class AccountsConflictCase : ConflictCase
{
    public required GameServerAccount conflictAccount;

    /// <summary>Names that identity.</summary>
    public required string reason;

    public override GameServerAccount GetSyncAccount() => conflictAccount;
}
