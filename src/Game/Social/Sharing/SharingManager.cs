namespace Brisvale.Game;

/// <summary>Takes pictures of the game, and hands them and links to the world outside.</summary>
public sealed class SharingManager : TallowSingleton<SharingManager>
{
    public enum SharingType
    {
        Match3 = 0,
        Zoo = 1,
        Location = 2,
        Enclosure = 3,
        Code = 4,
    }

    /// <summary>Made at first need.</summary>
    public static new SharingManager Instance => CreateInstance(dontDestroyOnLoad: true);

    public SharingSettings settings { get; private set; }

    public OpenGraphSharingSettings ogSettings { get; private set; }

    public static string GetFullPath(string path) => PlayerFiles.PicturePath(path);

    /// <summary>Shows the folder in which the picture lies, and answers whether the machine has a program for that.</summary>
    public void Share(string path, Action<bool> onFocusBack)
    {
        if (Files.Has(GetFullPath(path))) Device.ShowOwnFolder(onFocusBack);
        else onFocusBack(true);
    }

    public void ShareToFaceBook(string link, Action<SocialResult>? callback) => FacebookActions.Network.ShareLink(link, result => callback?.Invoke(result));

    /// <summary>Posts the saved picture; a player who isn't signed in is asked first.</summary>
    public void PostToFaceBook(string contentDescription, string path, Action<SocialResult> callback)
    {
        if (!FacebookActions.IsFacebookLoggedIn())
        {
            FacebookActions.OnFbLogin += succes =>
            {
                if (succes) PostToFaceBook(contentDescription, path, callback);
                else callback(new() { Cancelled = true });
            };
            FacebookActions.LoginToFb();
            return;
        }

        var message = $"{contentDescription}\n{ResourceManager.GetGeneralSettings().downloadUrl}";
        if (Files.ReadGood(GetFullPath(path)) is { } png) FacebookActions.Network.PostPhoto(png, message, callback);
        else callback(new() { Error = "the picture isn't there" });
    }

    /// <summary>Saves what the camera sees, which is nothing of the windows, with the logo in a corner.</summary>
    /// <param name="path">In the player's folder.</param>
    /// <param name="camera">Takes it at the end of this frame.</param>
    /// <param name="done">Gets the picture, and why it couldn't be saved; null when it was.</param>
    public static Steps GetScreenShot(string path, Camera camera, Action<Texture, Exception?> done)
    {
        yield return Wait.EndOfFrame;
        var logo = Templates.Make("PhotoLogo", camera.Transform);
        logo.Transform.LocalScale = new Vector3(camera.Size);
        logo.Transform.LocalPosition = new Vector3(-camera.Size * camera.Aspect, camera.Size, 1);
        var picture = camera.Shoot();
        DestroyNow(logo);

        var (isWritten, failure) = (false, (Exception?)null);
        Files.ReplaceLater(GetFullPath(path), picture.Png, error => (isWritten, failure) = (true, error));
        // Drawing the picture would take its pixels away from under the writer.
        while (!isWritten) yield return Wait.Frame;
        done(picture, failure);
    }

    protected override void Init()
    {
        settings = AssetBundlesLoader.GetSettings<SharingSettings>(null, "SharingSettings") ?? new();
        ogSettings = AssetBundlesLoader.GetSettings<OpenGraphSharingSettings>(null, "OpenGraphSharingSettings") ?? new();
    }
}
