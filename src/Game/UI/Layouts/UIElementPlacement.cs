namespace Brisvale.Game;

/// <summary>Places that are prepared for things, by number.</summary>
public sealed class UIElementPlacement : Behaviour
{
    // Set by the template.
    public UiRect[] positions = [];

    /// <summary>Switches it on; none, and an error in the log, when there are too few.</summary>
    public UiRect? GetPosition(int i)
    {
        if (i < 0 || i >= positions.Length)
        {
            Log.Error($"Wrong position index - {i}.", this);
            return null;
        }

        positions[i].Host.SetActive(true);
        return positions[i];
    }
}
