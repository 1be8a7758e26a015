using System.IO;
using System.Text;
using Brisvale.Game;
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

    /// <summary>Whether saving under that number would replace a level.</summary>
    public static bool HasCreatorLevel(int levelNum) => ReadCreatorBytes(Locate(levelNum).Folder + GetFileId(levelNum)) is not null;

    /// <summary>
    /// Writes a level and the present balance under that number; a new last level is offered by the game from then on. A balance
    /// file that can't be read isn't written over.
    /// </summary>
    public static void SaveFieldData(FieldData data, int levelNumber)
    {
        ReadCreatorBalance();
        LevelLoaderXML.Save(new LevelDataXML { level = data }, CreatorPath(Locate(levelNumber).Folder + GetFileId(levelNumber)));
        var series = new LevelSeries(Match3Type, LevelKey);
        if (currLevelBalance is { } balance)
        {
            balance.levelId = GetFileId(levelNumber);
            var records = ReadCreatorBytes(Folder + BalanceFile) is { } bytes ? Encoding.UTF8.GetString(bytes) : null;
            Files.Put(CreatorPath(Folder + BalanceFile), Encoding.UTF8.GetBytes(SettingsText.PutRecord(records, series, balance)));
        }

        if (Match3Type == Match3Type.Default)
        {
            Change("GeneralSettings", text => SettingsText.RaiseGeneralLimits(text, levelNumber));
            Change("SettingsBundles/LevelBoostersSettingsPack", text => SettingsText.AddBoosterOffer(text, levelNumber));
        }

        Change("GameSettings", text => SettingsText.RaiseSeriesLimit(text, series, levelNumber));
    }

    /// <summary>Only where the settings can be edited: a player's folder has none.</summary>
    static void Change(string settings, Func<string, string> change)
    {
        if (Files.ReadGood(CreatorPath(settings)) is not { } bytes) return;
        var text = Encoding.UTF8.GetString(bytes);
        if (change(text) is var changed && changed != text) Files.Put(CreatorPath(settings), Encoding.UTF8.GetBytes(changed));
    }

    static string CreatorPath(string name) => $"{CreatorFolder ?? Files.Persistent}/{name}.xml";

    static LevelsBalance ReadCreatorBalance() => ReadCreatorFile<LevelsBalance>(Folder + BalanceFile) ?? new();

    static T? ReadCreatorFile<T>(string name) where T : class =>
        ReadCreatorBytes(name) is { } bytes ? new LevelLoaderXML(new MemoryStream(bytes)).Load<T>() : null;

    static byte[]? ReadCreatorBytes(string name) => Files.ReadGood(CreatorPath(name)) ?? Assets.Load<TextAsset>(name)?.Bytes;
}
