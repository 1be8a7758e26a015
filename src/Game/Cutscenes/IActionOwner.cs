namespace Brisvale.Game;

/// <summary>Whoever runs a stage on its own behalf.</summary>
public interface IActionOwner
{
    /// <summary>A character that runs a stage gives its own name to the actions that name nobody.</summary>
    bool TryRenameCharacterName(ref string characterName);
}
