namespace Brisvale.Game;

/// <summary>A way to tell who the player is, for requests of <see cref="Server"/> that name no account.</summary>
public abstract class UserAccount
{
    public virtual bool IsActive() => true;

    public virtual string GetServerAuthType() => "Device";

    public abstract string GetToken();

    public abstract string GetUserId();
}

public sealed class FacebookUserAccount : UserAccount
{
    static SocialLogin? Social => GameServer.Instance.SocialLogin;

    public override bool IsActive() => Social is not null;

    public override string GetServerAuthType() => ConstantsNetwork.FACEBOOK_AUTH;

    public override string GetToken() => Social?.Token ?? "";

    public override string GetUserId() => Social?.UserId ?? "";
}

/// <summary>Where the platform has a games service.</summary>
public sealed class SocialServicesUserAccount : UserAccount
{
    public override bool IsActive() => GplayServices.Connected;

    public override string GetToken() => GetUserId();

    public override string GetUserId() => SocialServices.SocialServicesPlatform?.GetLocalUserId() ?? "";
}

public sealed class DefaultUserAccount : UserAccount
{
    public override string GetToken() => Device.Id;

    public override string GetUserId() => Device.Id;
}
