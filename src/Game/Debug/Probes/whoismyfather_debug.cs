namespace Brisvale.Game;

/// <summary>Tells the log where its object hangs, in every frame in which that is active.</summary>
public sealed class whoismyfather_debug : Behaviour
{
    protected override void OnTick() => Log.Error(Marker.Line(this), this);
}
