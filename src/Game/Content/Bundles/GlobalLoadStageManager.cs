namespace Brisvale.Game;

/// <summary>Opens a whole scene, or makes an object, from a bundle that it fetches first.</summary>
public sealed class GlobalLoadStageManager : Behaviour
{
    static readonly Dictionary<string, string> Stages = new()
    {
        ["iso_Stage_01"] = "stage_01_bundle",
        ["iso_Stage_02"] = "stage_02_bundle",
        ["Stage_Ancient_1"] = "stage_03_bundle",
        ["Stage_Ancient_2"] = "stage_04_bundle",
        ["Stage_Ancient_3"] = "stage_05_bundle",
        ["Stage_Ancient_4"] = "stage_06_bundle",
        ["MainMenuScene"] = "mainmenuscene",
    };

    /// <summary>Shown while a stage loads.</summary>
    public SceneObject? loadingAniObj;

    public void LoadStageWithName(string stageName)
    {
        if (Stages.TryGetValue(stageName, out var bundle)) Run(BeginLoading(bundle, stageName));
        else Log.Error($"fatal error: there is no stage \"{stageName}\"", this);
    }

    public void unLoadStageWithName(string stageBundle) => AssetBundlesLoader.UnloadAssetBundle(stageBundle, unloadAllLoadedObjects: false);

    public void LoadBlueprint(string bundleName, string blueprintName) => Run(InstantiateHolonAsync(bundleName, blueprintName));

    protected override void OnCreate()
    {
        Scenes.Keep(Host);
        loadingAniObj?.SetActive(false);
    }

    static Steps Fetch(string bundleName)
    {
        var task = new LoadInitialBundleTask(bundleName);
        for (task.Do(); !task.IsCompleted; task.Do()) yield return Wait.Frame;
    }

    Steps BeginLoading(string bundleName, string sceneName)
    {
        loadingAniObj?.SetActive(true);
        yield return Run(Fetch(bundleName));
        if (AssetBundlesLoader.GetBundleAssetByName<TextAsset>(bundleName, sceneName) is { } scene)
        {
            Templates.Add(scene.Text);
            yield return Scenes.LoadAsync(sceneName);
        }

        loadingAniObj?.SetActive(false);
    }

    Steps InstantiateHolonAsync(string bundleName, string assetName)
    {
        yield return Run(Fetch(bundleName));
        if (AssetBundlesLoader.GetBundleAssetByName<SceneObject>(bundleName, assetName) is { } template) Clone(template);
    }
}
