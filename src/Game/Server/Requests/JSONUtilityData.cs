namespace Brisvale.Game;

/// <summary>A body whose text is the JSON of its fields.</summary>
public abstract class JSONUtilityData
{
    public override string ToString() => Json.Write(this);
}
