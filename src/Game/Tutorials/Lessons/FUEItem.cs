namespace Match3Engine;

/// <summary>One lesson.</summary>
public class FUEItem : Node
{
    /// <summary>Under this name it is recorded as completed, and reported.</summary>
    public string key = "";

    /// <summary>It is played at every start of its level.</summary>
    public bool shouldRepeat;

    /// <summary>Its variants, at most one for each series.</summary>
    public List<FUELevel> steps = [];

    public FUEMechanic? GetMechanic(Match3Type match3Type, string match3TypeKey) =>
        steps.Find(x => x.condition.match3Type == match3Type && x.condition.match3TypeKey == match3TypeKey)?.mechanic;
}

public sealed class FUELevel
{
    public LevelCondition condition = new();
    public FUEMechanic? mechanic;
}
