namespace Brisvale.Game;

/// <summary>What the player is asked to write.</summary>
public sealed class UserInputPopupParameters
{
    /// <summary>Shown above the field.</summary>
    public string Text { get; set; } = "";

    public int CharacterLimit { get; set; }

    /// <summary>Stands in the field at first; Escape answers with it.</summary>
    public string? InitialValue { get; set; }
}
