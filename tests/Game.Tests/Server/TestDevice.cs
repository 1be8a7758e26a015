using Brisvale.LocalServer.Tests;

namespace Brisvale.Game.Tests;

/// <summary>A data folder whose game is set up for a real server. Only one game runs at a time: starting one closes the other.</summary>
sealed class TestDevice : IDisposable
{
    static TestDevice? running;

    TestClient? newcomer;

    /// <param name="server">The game's.</param>
    /// <param name="person">Signs in at the first start, and then the device knows them.</param>
    public TestDevice(TestServer server, TestClient? person = null)
    {
        (Server, newcomer) = (server, person);
        Game = new HeadlessGame { Http = Line, OnStart = () => ResourceManager.GetGeneralSettings().SetBaseURL(IsAlone ? "" : Server.Address) };
    }

    public static GameServer Client => GameServer.Instance;

    public static LocalStorage Storage => GlobalStorageController.Instance.LocalStorage;

    /// <summary>Of the record in memory, also at the title.</summary>
    public static (int Level, int Coins) Figures => Storage.GetLocalSaves().progressData is var progress ? (progress.Match3Level, progress.Coins) : default;

    public TestLine Line { get; } = new();

    public HeadlessGame Game { get; }

    /// <summary>From the next start on.</summary>
    public TestServer Server { get; set; }

    /// <summary>The game has no server, from the next start on.</summary>
    public bool IsAlone { get; set; }

    public bool IsAsked => !Game.IsClosed(UIConstants.POPUP_SAVES_RESOLVER);

    /// <summary>Of the save that the server has for the account of that person.</summary>
    public static (int Level, int Coins) FiguresOnServer(TestClient person) =>
        Json.Read<SaveUserData>(person.LogIn().Ask("state.load")["state"]!.ToJsonString()).progressData is var progress
            ? (progress.Match3Level, progress.Coins)
            : default;

    /// <summary>
    /// Another device of that person plays on from what lies on the server, with these figures and without what is in its inbox. Without a save
    /// there, it has a town of its own.
    /// </summary>
    public static void SaveElsewhere(TestClient person, int level, int coins, Action<ProgressData>? change = null)
    {
        var state = person.LogIn().Ask("state.load")["state"];
        var record = state is null ? Storage.GetSavedCopy() : Json.Read<SaveUserData>(state.ToJsonString());
        if (state is null)
        {
            record.progressData.BecomeNewTown();
            record.progressData.owner = person.Name;
        }

        (record.progressData.Match3Level, record.progressData.MaxMatch3Level) = (level, level);
        record.progressData.SetCurrency(coins, SoftCurrencyType.Coins);
        record.requestData = new();
        Stamp(record, person.Device);
        change?.Invoke(record.progressData);
        record.NoteSave();
        person.LogIn().Save(System.Text.Json.Nodes.JsonNode.Parse(record.ToString())!);
    }

    /// <summary>Up to the title.</summary>
    public TestDevice Start()
    {
        Run().Start();
        if (newcomer is not { } person) return this;
        newcomer = null;
        return SignIn(person);
    }

    public TestDevice EnterTown()
    {
        if (newcomer is not null) Start();
        Run().EnterTown();
        return this;
    }

    public TestDevice SignIn(TestClient person) => SignIn(person.Name, person.Password);

    /// <summary>In the town or at the title, where the game stays. It may ask which town they want.</summary>
    public TestDevice SignIn(string name, string password)
    {
        FacebookActions.LoginToFbWithoutWindow();
        var dialog = Game.Await<UISignInDialog>(UISignInDialog.WindowName);
        (dialog.nameField.Text, dialog.passwordField.Text) = (name, password);
        Game.Press(UISignInDialog.WindowName, "panel/go");
        return Arrive();
    }

    public TestDevice SignOut()
    {
        FacebookActions.FacebookLogout();
        return Arrive();
    }

    /// <summary>In the town, another one may be about to come.</summary>
    public TestDevice Arrive()
    {
        Settle();
        if (SceneLoader.Instance is { CurrentSceneName: SceneLoader.Town })
            Game.Until(() => IsAsked || Game.IsInTown && !Client.IsSettlingLogin && !Game.Game.IsResetPending, "the town doesn't come");
        return this;
    }

    /// <summary>Lets everything arrive that follows from it; false while the login still waits for something.</summary>
    public bool LogIn()
    {
        var through = false;
        Client.TryLogin(() => through = true);
        Settle();
        return through;
    }

    /// <summary>Writes a save with these figures, as a while of play would; nothing is uploaded.</summary>
    public TestDevice Reach(int level, int coins)
    {
        Game.Utc = Game.Utc.AddMinutes(1);
        var record = Storage.GetLocalSaves();
        record.progressData.Match3Level = record.progressData.MaxMatch3Level = level;
        record.progressData.SetCurrency(coins, SoftCurrencyType.Coins);
        record.progressData.Update();
        Storage.SaveUserProgress(record);
        return this;
    }

    public void Upload()
    {
        Client.UploadSave(Storage.LastWritten ?? Json.Bytes(Storage.GetLocalSaves()));
        Settle();
    }

    /// <summary>Long enough for a row of requests and written files that each follow from the one before.</summary>
    public void Settle()
    {
        for (var frames = 10; frames > 0; frames--)
        {
            Files.Has(Files.Persistent);
            Game.Step();
        }
    }

    public void Dispose()
    {
        Game.Dispose();
        if (running == this) running = null;
    }

    /// <summary>As the game on that device does when it saves what was played there.</summary>
    static void Stamp(SaveUserData record, string device)
    {
        record.progressData.Update();
        record.progressData.did = device;
    }

    HeadlessGame Run()
    {
        running?.Game.Close();
        running = this;
        return Game;
    }
}
