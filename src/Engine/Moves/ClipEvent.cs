namespace Brisvale.Engine;

/// <summary>A message that a clip sends to its object.</summary>
sealed class ClipEvent
{
    public float time;
    public string call = "";
    public string? text;
}
