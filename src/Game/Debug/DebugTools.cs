using Match3Engine;

namespace Brisvale.Game;

/// <summary>The root of all that only testers see. It writes version, account and difficulty over the picture.</summary>
public sealed class DebugTools : TallowSingleton<DebugTools>
{
    const float Left = 10, Top = 130, LineHeight = 26, TextSize = 20;
    const float RefreshTime = 0.5f;

    // Set by the template.
    public TestPopup popup;

    /// <summary>Its buttons need a player in the town, and nothing is saved during a cutscene.</summary>
    public SceneObject townButtons;

    public SceneObject levelButtons;

    readonly List<string> lines = [];
    double sceneSince;
    double refreshAt;

    /// <summary>Real seconds that the player spent in the place before this one, be it the town or a level.</summary>
    public static float SwitchSceneTime { get; private set; }

    public IReadOnlyList<string> Lines => lines;

    /// <summary>Makes this run the test build; before anything else is started.</summary>
    public static void MakeTestBuild()
    {
        var general = ResourceManager.GetGeneralSettings();
        general.environment = GeneralSettings.Environment.Development;
        general._debugMode = general._enableSimpleChipSwitch = true;
    }

    /// <summary>Does nothing in a player's game, unless the server has marked the account as a tester's.</summary>
    public static void AddInTestBuild()
    {
        if (!HasInstance && ResourceManager.GetGameSettings().IsTest) Scenes.Keep(Templates.Make("DebugTools"));
    }

    public void OpenCheats() => popup.Host.SetActive(true);

    public void OpenLevels() => UIMainController.Instance.GetWindow("SelectLevel")?.OpenWindow();

    public void Win() => SessionAssistant.ForceWin();

    public void Lose() => SessionAssistant.ForceNoMovesFail();

    protected override void Init()
    {
        (SwitchSceneTime, sceneSince) = (0, Clock.RealNow);
        // The town stays the active scene below a level.
        SceneLoader.OnSceneChanged += TakeSceneTime;
    }

    protected override void OnDestroy()
    {
        SceneLoader.OnSceneChanged -= TakeSceneTime;
        base.OnDestroy();
    }

    protected override void OnTick()
    {
        var isInTown = GameController.Instance is { GameStarted: true } && !SceneLoader.IsInLevel && SceneLoader.IsAtRest;
        townButtons.SetActive(isInTown && !ActionManager.IsPlaying);
        levelButtons.SetActive(SessionAssistant.IsPlaying && SessionAssistant.main.enableUserMoveRound);
        if (Clock.RealNow < refreshAt) return;
        refreshAt = Clock.RealNow + RefreshTime;
        Refresh();
    }

    protected override void OnOverlay(Overlay overlay)
    {
        if (popup.Host.Active) return;
        var (x, y) = HudColumns.Current is { } columns ? columns.BesideGoals : (Left, Top);
        foreach (var line in lines)
        {
            // A light copy behind it keeps the text readable on any ground.
            overlay.Text(x + 1, y + 1, line, TextSize, Rgba.White);
            overlay.Text(x, y, line, TextSize, Rgba.Black);
            y += LineHeight;
        }
    }

    void TakeSceneTime(string before, string now) =>
        (SwitchSceneTime, sceneSince) = (Num.Round((float)(Clock.RealNow - sceneSince), 2), Clock.RealNow);

    void Refresh()
    {
        lines.Clear();
        lines.Add($"version:{Device.Version}");
        if (GameController.Instance is { GameStarted: true } game)
        {
            // Never the session: whoever saw it in a picture could act as this player.
            var account = GameServer.Instance.GetActualId;
            lines.Add($"UID:{(account.Length > 0 ? account : Constants.UNAUTHORIZED_SESSION)}");
            lines.Add($"LAST LEVEL:{Prefs.Int(Bot.LastLevelKey)}");
            lines.Add($"Real P:{game.GetCurrentP()}");
            if (DodController.Instance is { } rates) lines.Add($"Bot P:{rates.currentP}");
        }

        if (SwitchSceneTime > 0) lines.Add($"Scene use time:{SwitchSceneTime}");
    }
}
