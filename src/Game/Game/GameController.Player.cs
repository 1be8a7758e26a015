namespace Brisvale.Game;

public sealed partial class GameController
{
    const string UpdateMail = "UpdateApp";

    List<UserData.UserInput> _userInput = [];

    /// <summary>The story has reached its next chapter.</summary>
    public static event Action? OnChapterSwitchEvent;

    /// <summary>The player's group in tests of level variants; empty for none.</summary>
    public string GetABTestGroupId() => Storage.data.abData.groupId;

    public int GetABTestVariant() => Storage.data.abData.variant;

    /// <summary>What the player typed, such as the name under "name".</summary>
    public string? GetUserInput(string key)
    {
        _userInput.RemoveAll(x => x.key == "");
        return _userInput.Find(x => x.key == key)?.name;
    }

    /// <summary>The first text for a key is saved at once, a changed one with the next save.</summary>
    public void SetUserInput(string key, string value)
    {
        if (key == "") return;
        if (_userInput.Find(x => x.key == key) is { } known)
        {
            known.name = value;
            return;
        }

        _userInput.Add(new UserData.UserInput { key = key, name = value });
        Storage.SaveAll(fromMatch3: false);
    }

    public List<UserData.UserInput> GetUserInputDict() => _userInput;

    public void SetUserInputDict(List<UserData.UserInput> inputs) => _userInput = inputs;

    public void OnChapterSwitch()
    {
        if (QuestSystem.Instance?.GetCurrentChapter() is { } chapter) Locations.LoadLocationAssets(chapter.LocationIndex);
        OnChapterSwitchEvent.Tell();
    }

    /// <summary>The first start of a newer build brings a letter.</summary>
    public void CheckUpdateAward()
    {
        var (build, known) = (General.GetBuildNumber(), Progress.LastSaveBuildNumber);
        Progress.LastSaveBuildNumber = Math.Max(known, build);
        if (known != 0 && known < build && MailManager.Instance is { } post && !post.mails.Contains(UpdateMail)) post.AddMail(UpdateMail);
    }

    /// <summary>Draws one of the groups that the server named at the login.</summary>
    public void InitABTesting()
    {
        var groups = GameServer.Instance.GetABTestGroupIds();
        Storage.data.abData.groupId = groups.Count > 0 ? groups[Rand.Int(0, groups.Count)] : "";
        Storage.data.abData.level = 0;
    }
}
