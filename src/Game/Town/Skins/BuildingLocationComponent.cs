// No building of the game has it; the scene TownDemo shows it.
namespace Brisvale.Game;

/// <summary>A stretch of land that lies dim until it is shown with a transition.</summary>
public sealed class BuildingLocationComponent : BuildingSkinComponent
{
    // Set by the template.
    public SpriteView[] renderers = [];
    public Rgba fromColor = new(0.4f, 0.4f, 0.4f), toColor = Rgba.White;
    public GeneratedMesh[] meshes = [];
    public Rgba fromMeshColor = new(0, 0, 0, 0.667f), toMeshColor = new(0, 0, 0, 0);

    public override void SetSkin(bool value, BuildingTransitionType type) => Show(value, bright: value);

    public override void ForceSetSkin(bool value) => Show(value, bright: !value);

    /// <summary>For a building that the save brings back: it was shown with a transition in an earlier run.</summary>
    public void Brighten() => Show(Host.Active, bright: true);

    void Show(bool value, bool bright)
    {
        foreach (var view in renderers) view.Color = bright ? toColor : fromColor;
        foreach (var mesh in meshes) mesh.color = bright ? toMeshColor : fromMeshColor;
        Host.SetActive(value);
    }
}
