namespace Brisvale.Game;

/// <summary>Tells the log when a piece of the board that carries it comes into play.</summary>
public sealed class ContentAssistantDebug : Behaviour
{
    /// <summary>Set by the template, to tell several apart.</summary>
    public int id;

    protected override void OnFirstFrame() => Log.Warning($"{Marker.Line(this)}, id {id}", this);
}
