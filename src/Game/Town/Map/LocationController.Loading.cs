namespace Brisvale.Game;

public sealed partial class LocationController
{
    // PENDING(town): the packs of the town's parts
    public void LoadLocationAssets() => LinkBuildings();

    public void LoadLocationAssets(int chapter) => LinkBuildings();

    public string GetLoadingProgressString() => "0/0";

    public float GetLoadingProgressValue() => 1;
}
