namespace Brisvale.Game;

/// <summary>Shows while its building is in a certain state, in an area that is open.</summary>
public sealed class UILocationCloud : UICloud
{
    // Set by the template.
    public Picture Icon;

    string buildingKey = "";
    Building.State state;
    Vector3 offset;

    public void Init(string building, Vector3 offset, Building.State state) => (buildingKey, this.offset, this.state) = (building, offset, state);

    // Asked for by name each time: a reset makes all buildings anew.
    public override void UpdateCloud()
    {
        if (Building.Named(buildingKey) is not { } building || building.Object == null || !building.Object.Host.ActiveInScene || building.CurrentState != state)
        {
            HideCloud();
            return;
        }

        SetTarget(building.Object.GetIconAttachPoint(), offset);
        ShowCloud();
    }

    public override void Action()
    {
        if (!ActionManager.IsPlaying && Building.Named(buildingKey)?.Object.OrNull() is { } holon) holon.CallKeeper();
    }
}
