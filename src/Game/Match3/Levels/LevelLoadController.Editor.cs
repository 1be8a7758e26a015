using System.IO;
using Match3Level;

namespace Match3Engine;

/// <summary>The level editor's files. They lie as those of the game do, and what isn't there is taken from the game.</summary>
public sealed partial class LevelLoadController
{
    /// <summary>The sources of the game's resources, where it runs in a checkout; else the editor writes into the player's folder.</summary>
    public static string? CreatorFolder { get; set; }

    /// <summary>For a level that has no record yet.</summary>
    public static LevelBalance NewBalance() => new() { steps = 20, capacity = 20, coins = 50, withoutReward = Match3Type != Match3Type.Default };

    /// <summary>Reads a level of the series with its balance. None when it isn't there or is broken; nothing has changed then.</summary>
    public static FieldData? GetCreatorFieldData(int levelNum)
    {
        var name = Locate(levelNum).Folder + GetFileId(levelNum);
        try
        {
            if (ReadCreatorFile<LevelDataXML>(name)?.level is not { } level) return null;
            if (level.width == 0 || level.lines.Exists(line => line.Count != level.width)) throw new InvalidDataException("its rows differ in length");
            currLevelBalance = FindBalance(ReadCreatorBalance(), GetFileId(levelNum));
            return currFieldData = level;
        }
        catch (Exception e) when (e is InvalidDataException or IOException or UnauthorizedAccessException)
        {
            Log.Error($"{name} can't be read: {e.Message}");
            return null;
        }
    }

    /// <summary>Writes a level and the present balance under that number. A balance file that can't be read isn't written over.</summary>
    public static void SaveFieldData(FieldData data, int levelNumber)
    {
        var all = ReadCreatorBalance();
        LevelLoaderXML.Save(new LevelDataXML { level = data }, CreatorPath(Locate(levelNumber).Folder + GetFileId(levelNumber)));
        SaveLevelBalanceData(all, GetFileId(levelNumber));
    }

    /// <summary>The records come fresh from the file, so that of the level which was loaded stays as it is.</summary>
    static void SaveLevelBalanceData(LevelsBalance all, string file)
    {
        if (currLevelBalance is not { } balance) return;
        balance.levelId = file;
        all.groups ??= [];
        if (all.groups.Find(IsOfSeries) is not { } group) all.groups.Add(group = new LevelBalanceGroup { type = Match3Type, key = LevelKey });
        group.levels ??= [];
        if (group.levels.FindIndex(x => x.levelId == file) is >= 0 and var known) group.levels[known] = balance;
        else group.levels.Add(balance);
        LevelLoaderXML.Save(all, CreatorPath(Folder + BalanceFile));
    }

    static string CreatorPath(string name) => $"{CreatorFolder ?? Files.Persistent}/{name}.xml";

    static LevelsBalance ReadCreatorBalance() => ReadCreatorFile<LevelsBalance>(Folder + BalanceFile) ?? new();

    static T? ReadCreatorFile<T>(string name) where T : class =>
        (Files.ReadGood(CreatorPath(name)) ?? Assets.Load<TextAsset>(name)?.Bytes) is { } bytes ? new LevelLoaderXML(new MemoryStream(bytes)).Load<T>() : null;
}
