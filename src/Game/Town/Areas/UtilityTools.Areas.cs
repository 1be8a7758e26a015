namespace Brisvale.Game;

public static partial class UtilityTools
{
    /// <summary>The area to which a level of the main series belongs; the last one has all that follow.</summary>
    public static AreaType GetAreaType(int level) =>
        ResourceManager.GetAreaUnlockSettings()?.AreaUnlockPoints.FindLast(point => point.Level <= level)?.areaType ?? AreaType.Area0;

    public static bool CheckIsTheSameArea(int level1, int level2) => GetAreaType(level1) == GetAreaType(level2);
}
