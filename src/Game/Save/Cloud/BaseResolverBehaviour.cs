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
    public abstract AutoMergeBehaviour GetAutoMergeBehaviour();

    public virtual ResolveStatus GetResolvingStatus() => ResolveStatus.ResolvingSaves;

    public virtual string GetTitleTextKey() => "SavesResolver.Title";

    public virtual string GetDescTextKey() => "SavesResolver.ServerDescription";
}

/// <summary>After a login.</summary>
public sealed class OnStartResolverBehaviour : BaseResolverBehaviour
{
    public override AutoMergeBehaviour GetAutoMergeBehaviour() => AutoMergeBehaviour.KeepLocalSaves;
}

/// <summary>Another device has saved while this one played.</summary>
public sealed class OnMismatchResolverBehaviour : BaseResolverBehaviour
{
    public override AutoMergeBehaviour GetAutoMergeBehaviour() => AutoMergeBehaviour.Disabled;

    public override ResolveStatus GetResolvingStatus() => ResolveStatus.ResolvingSavesOnMismatch;

    public override string GetTitleTextKey() => "SavesResolver.TitleMismatch";

    public override string GetDescTextKey() => "SavesResolver.DescMismatch";
}
