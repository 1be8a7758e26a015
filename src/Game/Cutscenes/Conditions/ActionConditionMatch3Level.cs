/*
 * Fetches the player's level by match3Key and match3Type, then compares it with LevelCount in the
 * way CompareType picks.
 */
using Match3Engine;

namespace Brisvale.Game;

public enum CompareType
{
    /// <summary>At least.</summary>
    Greater = 0,
    Equal = 1,
    Less = 2,
}

/// <summary>Compares the player's level in a series.</summary>
public sealed class Match3LevelConditionNode : ConditionNode, IOfSeries
{
    [Names(typeof(Level))] public int LevelCount;
    public Match3Type match3Type;
    [Names(typeof(LevelSeries))] public string match3Key = "";
    public CompareType CompareType;

    public LevelSeries Series => new(match3Type, match3Key);

    public override ActionConditionBase GetCondition() => new ActionConditionMatch3Level(this);
}

public sealed class ActionConditionMatch3Level(Match3LevelConditionNode node) : ActionConditionBase
{
    public override void Update()
    {
        // Without a game or a level the last answer stays, which is false before the first
        // comparison.
        if (GameController.Instance?.GetMatch3Level(node.match3Key, node.match3Type) is not { } level) return;
        // With LevelCount 5, level 5 meets Greater and Equal, level 4 just Less; an undefined
        // CompareType keeps the last answer.
        _state = node.CompareType switch
        {
            CompareType.Greater => level >= node.LevelCount,
            CompareType.Equal => level == node.LevelCount,
            CompareType.Less => level < node.LevelCount,
            _ => _state,
        };
    }
}
