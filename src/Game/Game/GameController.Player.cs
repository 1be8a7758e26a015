namespace Brisvale.Game;

public sealed partial class GameController
{
    List<UserData.UserInput> _userInput = [];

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
}
