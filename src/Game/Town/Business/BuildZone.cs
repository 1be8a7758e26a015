/*
 * Keeps itself in the current BuildManager's zone list while enabled, and colours or hides its
 * ground mark on request. BusinessBuilding sets empty when it takes or leaves the zone, and
 * ForceBuild refuses a taken one.
 */
using Brisvale.Game;

namespace Business;

/// <summary>A spot for a business. Its mark on the ground shows only while one is placed.</summary>
public sealed class BuildZone : Behaviour
{
    // Set by the template.
    public int id;
    public BusinessItem.BuildType type;
    public GeneratedMesh mesh;
    public Rgba whiteMesh = Bytes(90, 90, 90, 90), greenMesh = Bytes(0, 90, 0, 100), redMesh = Bytes(100, 0, 0, 120);

    public bool empty = true;

    public void SetDefault() => Mark(whiteMesh, shown: false);

    public void SetWhite() => Mark(whiteMesh, shown: true);

    public void SetGreen() => Mark(greenMesh, shown: true);

    public void SetRed() => Mark(redMesh, shown: true);

    protected override void OnFirstFrame()
    {
        SetDefault();
        Register();
    }

    protected override void OnEnable() => Register();

    protected override void OnDisable() => BuildManager.Current?.zones.Remove(this);

    /// <summary>
    /// Turns byte channels into fractions, so 90 becomes about 0.35.
    /// </summary>
    static Rgba Bytes(int r, int g, int b, int a) => new(r / 255f, g / 255f, b / 255f, a / 255f);

    void Register()
    {
        // OnEnable and OnFirstFrame both come here, so the check prevents a double entry.
        if (BuildManager.Current is { } manager && !manager.zones.Contains(this)) manager.zones.Add(this);
    }

    void Mark(Rgba color, bool shown) => (mesh.color, mesh.meshFilter.Enabled) = (color, shown);
}
