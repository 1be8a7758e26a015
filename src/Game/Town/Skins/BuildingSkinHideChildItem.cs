// No building of the game has it; the scene TownDemo shows it.
namespace Brisvale.Game;

/// <summary>Tints all pictures at and below its object.</summary>
public sealed class BuildingSkinHideChildItem : BuildingSkinChildItem
{
    // Set by the template.

    /// <summary>They are clear while the skin shows and white while it doesn't, in place of <see cref="color"/>.</summary>
    public bool dependentWithState;

    public Rgba color = Rgba.White;

    readonly List<SpriteView> renderers = [];

    public override void SetSkin(bool value, BuildingTransitionType type)
    {
        Host.SetActive(true);
        if (dependentWithState) color = Rgba.White.WithAlpha(value ? 0 : 1);
        if (renderers.Count == 0) Host.FindAll(renderers, inactive: true);
        foreach (var view in renderers) view.Color = color;
    }
}
