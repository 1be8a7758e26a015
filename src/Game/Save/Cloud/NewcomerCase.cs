namespace Brisvale.Game;

/// <summary>
/// Whose town it is when somebody signs in on a device with another person's. The two are never compared: the newcomer gets their own, and
/// who has none yet begins one, or shares the one that is here.
/// </summary>
public sealed class NewcomerCase : AccountsConflictCase
{
    public override ResolveResult? Decide()
    {
        if (serverSave!.state is { progressData.SaveTime: > 0 }) return ResolveResult.GetServerSaves;
        serverSave.state = new SaveUserData(init: true);
        return null;
    }
}
