namespace Brisvale.Game;

/// <summary>A cutscene that belongs to no quest.</summary>
static class SideCutscene
{
    /// <summary>It replaces what plays; false when there is no such cutscene.</summary>
    public static bool Play(string folder, string name)
    {
        if (ActionManager.Instance is not { } manager || !manager.ReadFromDatacard(folder, name, new Quest(), clear: true)) return false;
        manager.Start();
        return true;
    }
}
