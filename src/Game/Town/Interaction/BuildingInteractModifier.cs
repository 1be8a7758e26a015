namespace Brisvale.Game;

/// <summary>Something more that a tap on a building sets off: one stage of an idle asset, drawn by weight.</summary>
public abstract class BuildingInteractModifier : Behaviour
{
    const string Folder = Constants.PATH_TO_BUILDING_DATACARDS;

    /// <summary>The idle asset.</summary>
    public string objectName = "";

    List<ActionStage> stages = [];

    public virtual void StartInteract()
    {
        if (Init()) Action();
    }

    /// <summary>Reads the stages anew; false when there is none to draw.</summary>
    public bool Init()
    {
        stages.Clear();
        if (AssetBundlesLoader.GetActionAsset(Folder, objectName) is not IdleObject asset)
        {
            Log.Error($"{Folder}/{objectName} Transform:{Name}", this);
            return false;
        }

        asset.GetActionStages(ref stages);
        if (stages.Count < 2 || stages.Exists(stage => stage.Weight > 0)) return stages.Count > 0;
        Log.Error($"{asset.Name} sum of weights is 0", this);
        return false;
    }

    public abstract void Action();

    protected ActionStage DrawStage()
    {
        var sum = 0;
        foreach (var stage in stages) sum += stage.Weight;
        var lot = Rand.Looks.Int(0, sum);
        return stages.Find(stage => (lot -= stage.Weight) < 0) ?? stages[0];
    }
}
