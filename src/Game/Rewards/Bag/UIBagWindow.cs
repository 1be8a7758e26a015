namespace Brisvale.Game;

/// <summary>What the player owns: boosters, the parts found in this area, and the things that are mended.</summary>
public sealed class UIBagWindow : UIRewardWindow
{
    // Set by the template.
    public UIDebrisItem debrisOne;
    public UIDebrisItem debrisTwo;

    /// <summary>Holds the mended things, in the order of the areas.</summary>
    public Transform prop;

    /// <summary>The shelf of its template.</summary>
    public readonly List<UIBagItem> boosters = [];

    public override void OpenWindow()
    {
        base.OpenWindow();
        foreach (var item in boosters) item.SetCount(Progress.GetBooster(item.boosterType));
        ShowDebris(debrisOne, DebrisType.DebrisOne);
        ShowDebris(debrisTwo, DebrisType.DebrisTwo);
        for (var i = 0; i < prop.ChildCount; i++) prop.Child(i)!.Host.SetActive(i < Progress.PropCount);
    }

    public void OnDebrisClick() => UIDescriptPopup.Describe(RewardTexts.Get("Bag.PartText"));

    protected override void CreateWindow()
    {
        base.CreateWindow();
        Host.FindAll(boosters, inactive: true);
    }

    static void ShowDebris(UIDebrisItem cell, DebrisType type)
    {
        var id = ResourceManager.GetDebrisDataBase()?.GetDebrisChipId(type, Progress.GetCurrentAreaType()) ?? 0;
        var found = Progress.ListDebris.Contains(id);
        cell.Host.SetActive(found);
        if (found) cell.Show(id);
    }
}
