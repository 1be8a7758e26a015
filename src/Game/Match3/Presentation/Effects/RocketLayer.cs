namespace Brisvale.Game;

/// <summary>Draws the object's mesh over the board.</summary>
public sealed class RocketLayer : Behaviour
{
    protected override void OnFirstFrame()
    {
        if (Host.Get<MeshView>() is { } mesh) (mesh.SortLayer, mesh.Order) = (Match3Engine.Constants.PARTICLES_RENDER_LAYER, 21);
    }
}
