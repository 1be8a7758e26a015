using System.Linq;

namespace Brisvale.Game;

/// <summary>A made-up player with five friends, for trying the windows in a test build. A server checks the token like any other.</summary>
public static partial class FacebookActions
{
    static readonly string[] DebugNames = ["Ada", "Bruno", "Cleo", "Dmitri", "Esme"];

    /// <summary>It can't be turned on in a released game, nor while somebody is signed in.</summary>
    public static bool DebugLoginFacebook
    {
        get => Now.Person.IsMadeUp;
        set
        {
            var settings = ResourceManager.GetGeneralSettings();
            if (!value && DebugLoginFacebook) (Login, Now.Person) = (null, new());
            if (!value || settings.IsProductionBuild() || IsFacebookLoggedIn()) return;
            (Login, Now.Person) = (new SocialLogin(DebugMyInfo.Id, settings.DebugActoken), new() { IsMadeUp = true, Friends = GetDebugFriends() });
            Now.OnProfile?.Invoke();
        }
    }

    static FriendInfo DebugMyInfo => new() { Id = "789", Name = "DebugName", FirstName = "DebugName", PictureUrl = Avatars.AddressOf(Avatars.Count) };

    static List<FriendInfo> GetDebugFriends() =>
        [.. DebugNames.Select((name, i) => new FriendInfo { Id = $"{i + 1}", Name = name, FirstName = name, PictureUrl = Avatars.AddressOf(i + 1) })];
}
