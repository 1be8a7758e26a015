using Brisvale.Game;

namespace AI;

/// <summary>Idle assets that cutscenes added, so that they come back whenever a character's own are read anew.</summary>
public sealed class AIActions
{
    /// <summary>By the character's name.</summary>
    public Dictionary<string, List<string>> ActionsPool { get; } = [];

    public void AddActionsToPool(string characterName, string fileName)
    {
        if (!ActionsPool.TryGetValue(characterName, out var files)) ActionsPool[characterName] = files = [];
        if (!files.Contains(fileName)) files.Add(fileName);
    }

    public void ReplayActions(string characterName)
    {
        if (!ActionsPool.TryGetValue(characterName, out var files) || GameController.FindCharacter(characterName)?.CharacterAI is not { } ai) return;
        foreach (var file in files) ai.AddActionStage(file, cache: false);
    }
}
