namespace Brisvale.Game;

/// <summary>Draws all trails of an object over the board.</summary>
public sealed class TrailLayer : Behaviour
{
    protected override void OnFirstFrame()
    {
        var trails = new List<TrailView>();
        Host.FindAll(trails, inactive: true);
        foreach (var trail in trails) (trail.SortLayer, trail.Order) = (Match3Engine.Constants.PARTICLES_RENDER_LAYER, 1);
    }
}
