namespace Brisvale.Game;

public static partial class UtilityTools
{
    /// <summary>Shows somebody's picture: at once when it is at hand, else after its download. One that fails changes nothing.</summary>
    /// <param name="id">On the social network.</param>
    /// <param name="playerIcon">May be gone by then.</param>
    /// <param name="picUrl">A web address, or that of one of our faces.</param>
    /// <param name="done">Hears whether the picture could be had; one that isn't on the web can't fail.</param>
    public static Steps GetUserImage(string id, Picture playerIcon, string? picUrl, Action<bool>? done = null)
    {
        var isOnWeb = Uri.TryCreate(picUrl, UriKind.Absolute, out var address) && address.Scheme is "http" or "https";
        var sprite = Avatars.At(picUrl ?? "") ?? FacebookActions.LoadFriendIconFormCache(id) ?? (isOnWeb ? null : Avatars.Plain);
        if (sprite == null && isOnWeb)
        {
            var reply = Http.Get(picUrl!);
            yield return reply;
            if (reply is { Failed: false, Code: >= 200 and < 300 } && Texture.From(reply.Body.Span) is { } texture)
                FacebookActions.AddUserImageIntoCatche(id, sprite = Sprite.Of(texture));
            else
                Log.Warning($"Error: {(reply.Failed ? reply.Error : reply.Code)}");
        }

        if (sprite != null && playerIcon != null) playerIcon.Sprite = sprite;
        done?.Invoke(sprite != null);
    }

    /// <summary>The plain face until the person's own is there.</summary>
    public static void ShowUserImage(Picture playerIcon, FacebookActions.FriendInfo? person)
    {
        playerIcon.StopAll();
        playerIcon.Sprite = Avatars.Plain;
        if (person is null) return;
        var steps = GetUserImage(person.Id, playerIcon, person.PictureUrl);
        if (playerIcon.Host.ActiveInScene) playerIcon.Run(steps);
        else InvokeHelper.Invoke(steps);
    }
}
