namespace Brisvale.Game;

/// <summary>A picture is shared.</summary>
public sealed class TrackShareData
{
    public string type = "";
    public string screenSource = "";
    public string triggeredBy = "";
}
