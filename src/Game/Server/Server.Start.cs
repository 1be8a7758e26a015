using System.Text;

namespace Brisvale.Game;

public sealed partial class Server
{
    /// <summary>Asks for the list of the packs that fit this build.</summary>
    public static string BundleListPath =>
        $"{ConstantsNetwork.BUNDLES_LOAD}{ConstantsNetwork.GetBundleType()}/{ResourceManager.GetGeneralSettings().MajorBundleVersionInt}";

    /// <summary>The start after a login: the version gate, then the server's list of packs.</summary>
    public void EnterGame() => CheckVersion(() =>
    {
        if (SceneLoader.IsStartingAlone) ForceBundleList();
        else GetBundleList();
        ReportStart();
    });

    /// <summary>The start without the server, with the list that is here.</summary>
    public void ForceEnterGame()
    {
        ReportStart();
        ForceBundleList();
    }

    /// <summary>Only a readable reply can hold the start up.</summary>
    /// <param name="callback">Runs when the start may go on; never for a build that is too old.</param>
    public void CheckVersion(Action callback) => RequestInTime(ConstantsNetwork.VERSIONS, (reply, error) =>
    {
        var update = error is null ? UpdateNamedBy(reply) : null;
        if (update is not { } type || UIMainController.Instance.GetWindow<UIUpdatePopup>(UIUpdatePopup.NameId) is not { } popup)
        {
            callback();
            return;
        }

        popup.updateType = type;
        popup.OpenPopup(type == UIUpdatePopup.UpdateType.SoftUpdate ? _ => callback() : null);
    });

    /// <summary>A list that makes no sense is as good as none.</summary>
    public void GetBundleList() => RequestInTime(BundleListPath, (reply, error) =>
    {
        if (error is not null && GameServer.HasAddress) Log.Info($"no list of packs came: {error}");
        if (error is null && Storage.ProcessBundleList(Encoding.UTF8.GetBytes(reply))) SceneLoader.Instance?.LoadInitialBundles();
        else ForceBundleList();
    });

    /// <summary>Goes on with the stored or the built-in list; without one the player is asked to connect.</summary>
    public void ForceBundleList()
    {
        if (Storage.ReadBundlesJson()) SceneLoader.Instance?.LoadInitialBundles();
        else UILostConnectionPopup.Instance?.OpenPopupFirstLoad(_ => GetBundleList());
    }

    static StorageController Storage => StorageController.CreateInstance(dontDestroyOnLoad: true);

    /// <summary>The start waits for it: a server that keeps silent has as good as failed.</summary>
    void RequestInTime(string path, Action<string, string?> callback)
    {
        var isInTime = SceneLoader.Instance?.AwaitServer(() => callback("", "the server keeps silent"));
        Request(path, (reply, error) =>
        {
            if (isInTime?.Invoke() != false) callback(reply, error);
        });
    }

    static void ReportStart()
    {
        if (AnalyticsController.Instance is not { } analytics) return;
        if (GameServer.Instance.GetActualId is { Length: > 0 } id) analytics.SetUserId(id);
        analytics.TrackGameStarted();
    }

    static UIUpdatePopup.UpdateType? UpdateNamedBy(string reply)
    {
        var platform = ConstantsNetwork.GetPlatformType();
        if (JsonTree.Parse(reply)?["data"] is not { IsObject: true } builds
            || !int.TryParse(builds[platform]?.Text ?? "0", out var newest)
            || !int.TryParse(builds[platform + "Least"]?.Text ?? "0", out var least))
        {
            Log.Warning("the server's versions can't be read, the game starts without the check");
            return null;
        }

        var build = ResourceManager.GetGeneralSettings().GetBuildNumber();
        return build <= 0 ? null : build < least ? UIUpdatePopup.UpdateType.HardUpdate : build < newest ? UIUpdatePopup.UpdateType.SoftUpdate : null;
    }
}
