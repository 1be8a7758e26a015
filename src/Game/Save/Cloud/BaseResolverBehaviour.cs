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

    /// <summary>Whatever the player has chosen, the question is about the town on this device, and shows its figures.</summary>
    public virtual bool IsAboutLocal => false;

    /// <param name="stays">The player has chosen the town on this device.</param>
    public virtual string GetQuestionTextKey(bool stays) => "SavesResolver.Question";
}

/// <summary>After a login.</summary>
public sealed class OnStartResolverBehaviour : BaseResolverBehaviour
{
    public override string GetDebugName() => "OnStart";
}

/// <summary>Somebody has signed in for the first time, and the town on this device is another person's.</summary>
public sealed class OnNewcomerResolverBehaviour : BaseResolverBehaviour
{
    public override string GetDebugName() => "OnNewcomer";

    public override string GetTitleTextKey() => "SavesResolver.TitleNewcomer";

    public override string GetDescTextKey() => "SavesResolver.DescNewcomer";

    public override string GetServerTextKey() => "SavesResolver.NewTown";

    public override string GetQuestionTextKey(bool stays) => "SavesResolver.QuestionNewcomer";
}

/// <summary>Somebody has signed in whose town isn't as far as the one on this device, which may be theirs, too.</summary>
public sealed class OnSignInResolverBehaviour : BaseResolverBehaviour
{
    public override string GetDebugName() => "OnSignIn";

    public override string GetDescTextKey() => "SavesResolver.DescSignIn";

    public override string GetServerTextKey() => "SavesResolver.TheirTown";

    /// <summary>The other one can be had again, but not if their name leads to this one.</summary>
    public override string GetQuestionTextKey(bool stays) => stays ? "SavesResolver.QuestionNewcomer" : "SavesResolver.QuestionSignIn";
}

/// <summary>Another town of who has signed in, or another life of this one, was left on this device, and no server has it any more.</summary>
/// <param name="comesBack">The one that was left is the device's again when they sign out.</param>
public sealed class OnReturnResolverBehaviour(bool comesBack) : BaseResolverBehaviour
{
    public override string GetDebugName() => "OnReturn";

    public override string GetDescTextKey() => "SavesResolver.DescReturn";

    /// <summary>Both are on this device.</summary>
    public override string GetLocalTextKey() => "SavesResolver.TheirTown";

    public override string GetServerTextKey() => "SavesResolver.Left";

    public override string GetQuestionTextKey(bool stays) => stays && comesBack ? "SavesResolver.QuestionSignIn" : base.GetQuestionTextKey(stays);
}

/// <summary>Somebody signs out of their town, and no other one waits on the device.</summary>
public sealed class OnSignOutResolverBehaviour : BaseResolverBehaviour
{
    public override string GetDebugName() => "OnSignOut";

    public override string GetTitleTextKey() => "SavesResolver.TitleSignOut";

    public override string GetDescTextKey() => "SavesResolver.DescSignOut";

    public override string GetServerTextKey() => "SavesResolver.NewTown";

    public override bool IsAboutLocal => true;

    public override string GetQuestionTextKey(bool stays) => stays ? "SavesResolver.QuestionStays" : "SavesResolver.QuestionLeaves";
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
