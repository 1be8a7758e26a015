/*
 * Shows the skin for the item's level and ties the building to one zone at a time. The state
 * setters go through Show, which stores the state before UpdateSkin reads it.
 */
namespace Business;

/// <summary>A business in the town, with a skin for each level.</summary>
public sealed class BusinessBuilding : Behaviour
{
    public enum State
    {
        Disable = 0,

        /// <summary>While it is placed.</summary>
        Transperent = 1,

        Visible = 2,
    }

    // Set by the template.
    public BusinessBuildingSkin[] buildingSkins = [];

    /// <summary>Where its bubble hangs.</summary>
    public Vector3 incomeBtnOffset;

    /// <summary>
    /// Needed before SetTransperent, SetVisible or SetBuildZone; Disable gets by without it, since
    /// the conditions in UpdateSkin stop at the state.
    /// </summary>
    public BusinessItem item { get; set; } = null!;

    public BuildZone? buildZone { get; private set; }

    public State state { get; private set; }

    public void Disable() => Show(State.Disable);

    public void SetTransperent() => Show(State.Transperent);

    public void SetVisible() => Show(State.Visible);

    /// <summary>A level beyond its skins shows the last.</summary>
    public void UpdateSkin()
    {
        for (var i = 0; i < buildingSkins.Length; i++)
        {
            // With three skins, level 1 shows index 1 and level 5 is held to index 2.
            var shown = state != State.Disable && i == Math.Min(item.level, buildingSkins.Length - 1);
            buildingSkins[i].Host.SetActive(shown);
            buildingSkins[i].SetReady(shown && item.Ready());
            buildingSkins[i].ChangeState(state);
        }
    }

    public void SetBuildZone(BuildZone bz)
    {
        // Freeing comes first, so that setting down on the same zone again ends with it taken, not
        // empty.
        LeaveZone();
        (buildZone, bz.empty, item.buildZoneID) = (bz, false, bz.id);
        bz.SetDefault();
        Transform.Position = bz.Transform.Position;
    }

    public void LeaveZone()
    {
        if (buildZone == null) return;
        buildZone.empty = true;
        if (BuildManager.Current is { buildMode: true }) buildZone.SetGreen();
        buildZone = null;
    }

    void Show(State next)
    {
        state = next;
        UpdateSkin();
    }
}
