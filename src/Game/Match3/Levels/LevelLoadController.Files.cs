using System.Diagnostics.CodeAnalysis;
using System.IO;
using System.Linq;
using Brisvale.Game;
using Match3Level;

namespace Match3Engine;

public sealed partial class LevelLoadController
{
    const string Folder = "leveldesign/";
    const string BalanceFile = "Match3Levels";

    /// <summary>The level last read.</summary>
    public static FieldData? currFieldData { get; private set; }

    /// <summary>Its moves and rewards; none when the balance file doesn't know it.</summary>
    public static LevelBalance? currLevelBalance { get; internal set; }

    /// <summary>The balance of the series; none when the balance file doesn't know it.</summary>
    public static LevelBalanceGroup? CurrLevelBalanceGroup => Balance.groups?.Find(IsOfSeries);

    /// <summary>Weights of the colours by round, for drop rates that are written by hand.</summary>
    public static Dictionary<int, List<RateOfChipsetItem>> DropRateListFromXML { get; } = [];

    static (string Folder, int Number) lastRead;
    static (TextAsset? File, LevelsBalance Content) held = (null, new());

    /// <summary>Read once, and again only when a download has brought another file.</summary>
    static LevelsBalance Balance
    {
        get
        {
            const string Name = Folder + BalanceFile;
            var file = FindFile(Name);
            if (file is null || !ReferenceEquals(file, held.File)) held = (file, Read<LevelsBalance>(Name) ?? ReadBuiltIn<LevelsBalance>(Name) ?? new());
            return held.Content;
        }
    }

    static bool IsKeyed => Match3Type is Match3Type.Area or Match3Type.Additional or Match3Type.Event or Match3Type.Training or Match3Type.Business;

    /// <summary>Reads a level with its balance; none when there is no such file or it is broken.</summary>
    /// <param name="levelNum">In the main series; in others, the player's progress counts.</param>
    /// <param name="cached">
    /// Whether the level last read will do. Windows over a running level ask so, and it keeps its variant.
    /// </param>
    public static FieldData? GetFieldData(int levelNum, bool cached)
    {
        if (cached && currFieldData is not null && lastRead == Locate(levelNum)) return currFieldData;
        var (folder, number) = lastRead = Locate(levelNum);
        var file = ChooseVariant(GetFileId(number), number);
        if (LevelTester.IsTesting) currFieldData = GetCreatorFieldData(number) is { } draft && Check(draft, file) ? draft : null;
        else (currFieldData, currLevelBalance) = (ReadLevel(folder + file), FindBalance(Balance, file));
        if (currFieldData is not null) currFieldData.LevelId = file;
        return currFieldData;
    }

    /// <summary>Of a level of the main series, whichever series is chosen; 0 when there is no such level.</summary>
    public static int GetMainLevelDifficulty(int levelNum)
    {
        var name = $"{Folder}mainlevels/{GetFileId(levelNum)}";
        return FindFile(name) != null ? ReadLevel(name)?.difficulty ?? 0 : 0;
    }

    /// <summary>A level of any series, however far the player has come in it; none without its file or its balance.</summary>
    public static (FieldData Data, LevelBalance Balance)? ReadLevel(LevelSeries series, int levelNum)
    {
        var file = GetFileId(levelNum);
        var balance = Balance.groups?.Find(x => x.type == series.Type && x.key == series.Key)?.levels?.Find(x => x.levelId == file);
        return balance is not null && ReadLevel($"{series.Folder}/{file}") is { } data ? (data, balance) : null;
    }

    /// <summary>Whether there is such a level in the series.</summary>
    public static bool HasLevel(int levelNum)
    {
        var (folder, number) = Locate(levelNum);
        return FindFile(folder + GetFileId(number)) != null;
    }

    /// <summary>Takes a document of drop rates in place of the last one.</summary>
    public static void SetDropRates(DropRateBalanceGroup document)
    {
        DropRateListFromXML.Clear();
        foreach (var group in document.groups) DropRateListFromXML[group.round] = group.drops;
    }

    /// <summary>So that no frame waits for the first reading of a level's files.</summary>
    internal static void RehearseReading()
    {
        XmlRecords.Rehearse<LevelDataXML>(Assets.Load<TextAsset>($"{LevelSeries.Main.Folder}/{GetFileId(1)}"));
        XmlRecords.Rehearse<LevelsBalance>(Assets.Load<TextAsset>(Folder + BalanceFile));
    }

    static string GetFileId(int number) => $"st{number:000}";

    static (string Folder, int Number) Locate(int levelNum)
    {
        if (Match3Type == Match3Type.Default)
        {
            LevelKey = "";
            return (LevelSeries.Main.Folder + "/", levelNum);
        }

        if (!IsKeyed || LevelKey.Length == 0) return (Folder, levelNum);
        return (new LevelSeries(Match3Type, LevelKey).Folder + "/", GetCurrentLevelNum(levelNum));
    }

    static LevelBalance? FindBalance(LevelsBalance all, string file)
    {
        foreach (var group in all.groups ?? [])
            if (IsOfSeries(group) && group.levels?.Find(x => x.levelId == file) is { } found)
                return found;
        return null;
    }

    static bool IsOfSeries(LevelBalanceGroup group) => group.type == Match3Type && group.key == LevelKey;

    static TextAsset? FindFile(string name) =>
        ResourceManager.GetGeneralSettings().UseLocalResourcesLevels ? Assets.Load<TextAsset>(name) : AssetBundlesLoader.GetLevelFile(name);

    /// <summary>A level that a download has spoilt is played as the game has it; none when that one isn't there or is no better.</summary>
    static FieldData? ReadLevel(string name)
    {
        if (Read<LevelDataXML>(name) is { } file && Check(file.level, name)) return file.level;
        return ReadBuiltIn<LevelDataXML>(name) is { } own && Check(own.level, name) ? own.level : null;
    }

    static T? ReadBuiltIn<T>(string name) where T : class => Assets.Load<TextAsset>(name) is { } file ? Parse<T>(file.Bytes, name) : null;

    static bool Check([NotNullWhen(true)] FieldData? level, string name)
    {
        var fault = level is null ? "there is no level in it" : LevelForm.Faults(level).FirstOrDefault();
        if (fault is not null) Log.Error($"{name} can't be played: {fault}");
        return fault is null;
    }

    static T? Read<T>(string name) where T : class
    {
        if (FindFile(name) is not { } file)
        {
            Log.Error($"there is no file {name}");
            return null;
        }

        return Parse<T>(file.Bytes, name);
    }

    static T? Parse<T>(byte[] bytes, string name) where T : class
    {
        try
        {
            return new LevelLoaderXML(new MemoryStream(bytes)).Load<T>();
        }
        catch (InvalidDataException e)
        {
            Log.Error($"{name} can't be read: {e.Message}");
            return null;
        }
    }

    static void LeaveScene()
    {
        if (LevelTester.IsTesting) LevelTester.Leave();
        else if (SceneLoader.Instance is { } loader) loader.LeaveBrokenLevel();
        else Scenes.Load(SceneLoader.Town);
    }
}
