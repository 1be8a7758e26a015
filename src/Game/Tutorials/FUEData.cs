namespace Brisvale.Game;

/// <summary>The tutorials that the player has completed, those of levels and of the town.</summary>
public sealed class FUEData : BaseData
{
    public List<string> match3FUEs = [];

    public bool IsFueCompleted(string name) => match3FUEs.Contains(name);

    public void SaveFue(string name)
    {
        if (!match3FUEs.Contains(name)) match3FUEs.Add(name);
    }

    public void ResetFue(string name) => match3FUEs.Remove(name);

    public void ResetAllFue() => match3FUEs.Clear();
}
