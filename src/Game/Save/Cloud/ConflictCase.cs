namespace Brisvale.Game;

/// <summary>The town on this device, the save in its account, and what else counts when it is decided which of the two goes on.</summary>
public class ConflictCase
{
    /// <summary>Of the town on this device.</summary>
    public required GameServerAccount account;

    public required BaseResolverBehaviour behaviour;

    /// <summary>The town on this device.</summary>
    public SaveUserData localState;

    /// <summary>What the server has. An account without a save has no state.</summary>
    public SaveResponce.Data serverSave;

    /// <summary>The towns that wait here, and with which that save can't compete: the first one that has more comes in its place.</summary>
    public List<SaveUserData> waiting = [];

    /// <summary>The town on this device has been played in that account.</summary>
    public bool isOfAccount;

    /// <summary>It has come from another server, in place of a town that waits, and was never played with this one. If that isn't so either, its record was brought here by hand.</summary>
    public bool isFromElsewhere;

    /// <summary>The last that was earned in the town on this device, of what that account is known to have had.</summary>
    public ProgressData.Deed uploaded;

    /// <summary>The player has just said that the town on this device goes on.</summary>
    public bool isChosen;

    public string deviceId = Device.Id;

    /// <summary>Whose save that is.</summary>
    public virtual GameServerAccount GetSyncAccount() => account;
}

/// <summary>Somebody has signed in, and their account isn't the one of the town on this device, or not for sure.</summary>
public sealed class AccountsConflictCase : ConflictCase
{
    /// <summary>That of the guest.</summary>
    public required GameServerAccount conflictAccount;

    /// <summary>Whether the town on this device is theirs, too; null when nobody has ever signed in to it.</summary>
    public bool? isTheirs;

    public override GameServerAccount GetSyncAccount() => conflictAccount;
}
