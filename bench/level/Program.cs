using Brisvale.Desktop;
using Brisvale.Engine;
using Brisvale.Game;
using Match3Engine;
using Raylib_cs;

// What whole levels cost, played by the auto-player with every frame stepped: dotnet run -c Release --project bench/level -- [LEVEL] [PLAYS] [--window]
// Without a window nothing is drawn. The window needs a display, such as: xvfb-run -a -s "-screen 0 1280x720x24 -noreset" …
const float Frame = 1 / 60f;
var numbers = args.Where(x => !x.StartsWith('-')).Select(int.Parse).ToArray();
int level = numbers.ElementAtOrDefault(0) is > 0 and var given ? given : 1;
int plays = numbers.ElementAtOrDefault(1) is > 0 and var many ? many : 1;
bool window = args.Contains("--window");

Log.Written += line => { if (line.Kind is not LogKind.Log) Console.Error.WriteLine($"{line.Kind}: {line.Text}"); };
RaylibGraphics? graphics = null;
if (window)
{
    Raylib.SetTraceLogLevel(TraceLogLevel.Error);
    Raylib.InitWindow(640, 360, "level"); // small, since only the game's own thread is measured
    graphics = new RaylibGraphics();
    graphics.Warm();
}

using var app = new App(graphics is null ? Platform.Quiet() : new Platform { Graphics = graphics }, seed: 1);
// As for a player who looks at the first screen for a while.
Scenes.Load(SceneLoader.Town);
var starting = new FrameTimes(tellSlow: false);
for (var i = 0; i < 300; i++) Step(starting);
Console.WriteLine($"first screen: {starting.Report()}");
var player = GameController.Instance!;
for (var play = 1; play <= plays; play++)
{
    bool tell = play == 1 || play == plays;
    var loading = new FrameTimes(tell);
    LevelLoadController.SetMatch3Type(Match3Type.Default);
    player.GetProgress().Match3Level = player.GetProgress().MaxMatch3Level = level;
    Scenes.Load(SceneLoader.Level);
    do Step(loading);
    while (SessionAssistant.main == null || !SessionAssistant.main.enableUserMoveRound);
    if (tell) Console.WriteLine($"play {play}, until the first move: {loading.Report()}");

    var playing = new FrameTimes(tell);
    var bot = SessionAssistant.main.Host.Add<Bot>();
    bot.Work();
    while (bot.LastPlay is null) Step(playing);
    if (tell) Console.WriteLine($"play {play}, {bot.LastPlay.moves} moves: {playing.Report()}");
}

void Step(FrameTimes times)
{
    // Whoever speaks waits for a tap.
    if (UIMainController.HasInstance)
        UIMainController.Instance.GetWindow<UICharacterDialogueWindow>(UIConstants.WINDOW_CHARACTER_DIALOGUE)?.AcceptButtonClick();
    times.Begin();
    app.Step(Frame);
    times.End();
    if (window) Raylib.EndDrawing();
}
