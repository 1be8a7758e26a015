namespace Brisvale.Game;

public enum AutoMergeBehaviour
{
    /// <summary>Of two saves with the same level and coins, the local one stays.</summary>
    KeepLocalSaves = 0,

    GetServerSaves = 1,
    Disabled = 2,
}

/// <summary>How a conflict is handled and worded, by its occasion.</summary>
public abstract class BaseResolverBehaviour
{
    /// <summary>Both saves may have gone on since they were the same.</summary>
    public virtual bool IsMismatchBehaviour() => false;

    public virtual AutoMergeBehaviour GetAutoMergeBehaviour() => AutoMergeBehaviour.KeepLocalSaves;

    public abstract string GetDebugName();

    /// <summary>No other device can be the player's.</summary>
    public bool IsAutoMergeRequired() => !IsMismatchBehaviour() && !FacebookActions.IsFacebookLoggedIn();

    public virtual ResolveStatus GetResolvingStatus() => ResolveStatus.ResolvingSaves;

    public virtual string GetTitleTextKey() => "SavesResolver.Title";

    public virtual string GetDescTextKey() => "SavesResolver.ServerDescription";

    /// <summary>Over the save of this device.</summary>
    public virtual string GetLocalTextKey() => "SavesResolver.Local";

    /// <summary>Over the server's save.</summary>
    public virtual string GetServerTextKey() => "SavesResolver.Server";

    /// <summary>Without an answer, all is as before.</summary>
    public virtual bool MayBeClosed => false;

    /// <param name="stays">The player has chosen the town on this device.</param>
    public virtual string GetQuestionTextKey(bool stays) => "SavesResolver.Question";
}

/// <summary>After a login.</summary>
public sealed class OnStartResolverBehaviour : BaseResolverBehaviour
{
    public override string GetDebugName() => "OnStart";
}

/// <summary>Somebody has signed in for the first time on this computer: do they want a copy of its town, or their own?</summary>
/// <param name="hasOwn">They have played elsewhere.</param>
public sealed class OnFirstSignInResolverBehaviour(bool hasOwn) : BaseResolverBehaviour
{
    public override bool MayBeClosed => true;

    public override string GetDebugName() => "OnFirstSignIn";

    public override string GetTitleTextKey() => "SavesResolver.TitleFirstSignIn";

    public override string GetDescTextKey() => hasOwn ? "SavesResolver.DescOwnOrCopy" : "SavesResolver.DescNewOrCopy";

    public override string GetLocalTextKey() => "SavesResolver.Copy";

    public override string GetServerTextKey() => hasOwn ? "SavesResolver.Own" : "SavesResolver.New";

    public override string GetQuestionTextKey(bool stays) => stays && hasOwn ? "SavesResolver.Question" : "SavesResolver.QuestionFirstSignIn";
}

/// <summary>While the player is in the town.</summary>
public sealed class OnMapResolverBehaviour : BaseResolverBehaviour
{
    public override string GetDebugName() => "OnMap";
}

/// <summary>The network has come back.</summary>
public sealed class OnConnectResolverBehaviour : BaseResolverBehaviour
{
    public override bool IsMismatchBehaviour() => true;

    public override string GetDebugName() => "OnInternetBecameAvailable";

    public override ResolveStatus GetResolvingStatus() => ResolveStatus.ResolvingSavesOnInternetBecameAvailable;
}

/// <summary>Another device has saved while this one played.</summary>
public sealed class OnMismatchResolverBehaviour : BaseResolverBehaviour
{
    public override bool IsMismatchBehaviour() => true;

    public override AutoMergeBehaviour GetAutoMergeBehaviour() => AutoMergeBehaviour.Disabled;

    public override string GetDebugName() => "OnMismatch";

    public override ResolveStatus GetResolvingStatus() => ResolveStatus.ResolvingSavesOnMismatch;

    public override string GetTitleTextKey() => "SavesResolver.TitleMismatch";

    public override string GetDescTextKey() => "SavesResolver.DescMismatch";
}
