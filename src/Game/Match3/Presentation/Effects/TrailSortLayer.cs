namespace Brisvale.Game;

/// <summary>Draws the object's own trail over the board, in the order that it has.</summary>
public sealed class TrailSortLayer : Behaviour
{
    protected override void OnFirstFrame()
    {
        if (Host.Get<TrailView>() is { } trail) trail.SortLayer = Match3Engine.Constants.PARTICLES_RENDER_LAYER;
    }
}
