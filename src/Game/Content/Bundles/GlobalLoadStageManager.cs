/*
 * Turns a stage or blueprint name into content from a bundle. Both paths first settle the bundle's
 * variant, then wait in Fetch until the load task is completed, and only then ask
 * AssetBundlesLoader for the asset. A stage's asset is text that is added to Templates before its
 * scene loads by name; a blueprint's is an object to clone. If the asset isn't there after the
 * fetch, neither path opens or makes anything.
 */
namespace Brisvale.Game;

/// <summary>Opens a whole scene, or makes an object, from a bundle that it fetches first.</summary>
public sealed class GlobalLoadStageManager : Behaviour
{
    /// <summary>
    /// Keys are scene names and match by exact case; values are bundle names before a variant is
    /// added.
    /// </summary>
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

    /// <summary>They choose among the variants of a bundle.</summary>
    public string tankAlbedoStyle = "", tankAlbedoResolution = "", language = "";

    /// <summary>In the order in which they are tried.</summary>
    string[] activeVariants => [$"{tankAlbedoStyle}-{tankAlbedoResolution}", language];

    public void LoadStageWithName(string stageName)
    {
        if (Stages.TryGetValue(stageName, out var bundle)) Run(BeginLoading(VariantOf(bundle), stageName));
        else Log.Error($"fatal error: there is no stage \"{stageName}\"", this);
    }

    /// <summary>
    /// Takes the bundle's name, such as "stage_01_bundle", not the stage's. The variant is worked
    /// out anew, so the style, resolution and language must be as they were at loading, or another
    /// name results.
    /// </summary>
    public void unLoadStageWithName(string stageBundle) => AssetBundlesLoader.UnloadAssetBundle(VariantOf(stageBundle), unloadAllLoadedObjects: false);

    public void LoadBlueprint(string bundleName, string blueprintName) => Run(InstantiateHolonAsync(VariantOf(bundleName), blueprintName));

    protected override void OnCreate()
    {
        // BeginLoading runs on this object and still has to hide the animation after the scene has
        // changed.
        Scenes.Keep(Host);
        loadingAniObj.OrNull()?.SetActive(false);
    }

    static Steps Fetch(string bundleName)
    {
        var task = new LoadInitialBundleTask(bundleName);
        // Do runs once before the first check, so a task that completes at once costs no frame;
        // otherwise it runs again each frame.
        for (task.Do(); !task.IsCompleted; task.Do()) yield return Wait.Frame;
    }

    /// <summary>A variant is listed as "bundle.variant"; without one that fits it is the bundle itself.</summary>
    string VariantOf(string bundleName) =>
        Array.Find(Array.ConvertAll(activeVariants, x => $"{bundleName}.{x}"), AssetBundlesLoader.IsServerContainsBundle) ?? bundleName;

    Steps BeginLoading(string bundleName, string sceneName)
    {
        loadingAniObj.OrNull()?.SetActive(true);
        yield return Run(Fetch(bundleName));
        if (AssetBundlesLoader.GetBundleAssetByName<TextAsset>(bundleName, sceneName) is { } scene)
        {
            Templates.Add(scene.Text);
            yield return Scenes.LoadAsync(sceneName);
        }

        // Reached without a scene, too, so the animation doesn't stay on when the bundle lacks it.
        loadingAniObj.OrNull()?.SetActive(false);
    }

    Steps InstantiateHolonAsync(string bundleName, string assetName)
    {
        yield return Run(Fetch(bundleName));
        if (AssetBundlesLoader.GetBundleAssetByName<SceneObject>(bundleName, assetName) is { } template) Clone(template);
    }
}
