namespace Brisvale.Game;

/// <summary>Which idle assets a character has, and when.</summary>
public sealed partial class MainCharacterAI
{
    public const string Folder = "CharacterActionsDatacards";
    public const string ACTIONS_DEFAULT = "DefaultIdle";
    public const string ACTIONS_START_GAME = "OnStartGame";
    public const string ACTIONS_CLICK = "ClickActions";
    public const string ACTIONS_AFTER_MATCH3_WIN = "OnMatch3Win";
    public const string ACTIONS_AFTER_MATCH3_LOSE = "OnMatch3Lose";

    /// <summary>Its assets are the same in all chapters.</summary>
    public bool IgnoreChapter;

    /// <summary>Stands in the names of its assets in place of chapter and day, such as "winter".</summary>
    public string idleChapter = "";

    /// <summary>The name up to its first blank: "rabbit 2" lives like "rabbit".</summary>
    string Kin => characterName.Split(' ')[0];

    public static bool HasActionStages(string path) => Asset(path) != null;

    /// <summary>Reads somebody's everyday stages now, and not in the frame in which he first idles.</summary>
    public static void ReadAhead(string characterName) => Asset(characterName + ACTIONS_DEFAULT);

    /// <summary>With the ending for today, where there is such an asset, else with that of the chapter.</summary>
    public string GetDefaultActionName(string name)
    {
        if (!string.IsNullOrEmpty(idleChapter)) return $"{name}_{idleChapter}";
        if (IgnoreChapter || !QuestSystem.HasInstance || QuestSystem.Instance!.GetCurrentChapter() is not { } chapter) return name;
        var today = $"{name}_{chapter.Id}_{chapter.CurrentDayId}";
        return HasActionStages(today) ? today : $"{name}_{chapter.Id}";
    }

    public bool LoadDefaultActions()
    {
        ClearActions();
        var name = passerData != null && passerData.CanGetRandomAction() ? passerData.GetRandomAction().name : GetDefaultActionName(Kin + ACTIONS_DEFAULT);
        // Not everybody has ways of his own for a season.
        var found = AddActionStage(name, cache: false) || IgnoreChapter && AddActionStage(Kin + ACTIONS_DEFAULT, cache: false);
        RestoreFromCache();
        (_ClearAfterRun, AiIsRunning) = (false, true);
        return found;
    }

    public void LoadStartGameActions()
    {
        if (!LoadOnce(OwnOrKin(ACTIONS_START_GAME))) LoadDefaultActions();
    }

    public void LoadAfterMatch3Actions(bool win)
    {
        var name = OwnOrKin(win ? ACTIONS_AFTER_MATCH3_WIN : ACTIONS_AFTER_MATCH3_LOSE);
        if (!LoadOnce(GetDefaultActionName(name)) && IgnoreChapter) LoadOnce(name);
    }

    /// <summary>In place of what it has, which the caller keeps.</summary>
    public void LoadClickActions()
    {
        (availableActions, actionQueue) = ([], []);
        AddActionStage(OwnOrKin(ACTIONS_CLICK), cache: false);
    }

    /// <summary>Of two stages with one name the first stays. False when there is no such asset.</summary>
    /// <param name="path">The asset's name.</param>
    /// <param name="cache">It comes back whenever the everyday stages are read anew.</param>
    public bool AddActionStage(string path, bool cache)
    {
        if (ReadActionStagesFromAsset(path) is not { } stages) return false;
        foreach (var stage in stages) availableActions.TryAdd(stage.Name, stage);
        if (cache && GameController.HasInstance) GameController.Instance!.Actions.AddActionsToPool(characterName, path);
        return true;
    }

    public List<ActionStage>? ReadActionStagesFromAsset(string path)
    {
        if (Asset(path) is not { } asset) return null;
        List<ActionStage> stages = [];
        try
        {
            asset.GetActionStages(ref stages);
        }
        catch (Exception e)
        {
            Log.Error($"{path}: {e.Message}", this);
            return null;
        }

        foreach (var stage in stages) (stage.Owner, stage.ActionOwner, stage.BaseWeight) = (ActionStage.StageType.Character, this, stage.Weight);
        return stages;
    }

    /// <summary>Those of a <see cref="StageXml"/>; none when it is missing or can't be read.</summary>
    public List<ActionStage>? ReadActionStages(string path)
    {
        var stages = StageXml.Load("CharacterActions", path);
        foreach (var stage in stages ?? []) (stage.Owner, stage.ActionOwner) = (ActionStage.StageType.Character, this);
        return stages;
    }

    public void RestoreFromCache()
    {
        if (GameController.HasInstance) GameController.Instance!.Actions.ReplayActions(characterName);
    }

    static IdleObject? Asset(string name) =>
        AssetBundlesLoader.Find<DataAsset>(Constants.COMMON_SETTINGS_BUNDLE_NAME, $"SettingsBundles/{Folder}/{name}") as IdleObject;

    string OwnOrKin(string occasion) =>
        !HasActionStages(characterName + occasion) && HasActionStages(Kin + occasion) ? Kin + occasion : characterName + occasion;

    bool LoadOnce(string name)
    {
        ClearActions();
        (_ClearAfterRun, AiIsRunning) = (true, true);
        return AddActionStage(name, cache: false);
    }
}
