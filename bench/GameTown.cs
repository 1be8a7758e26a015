using System.Numerics;
using Brisvale.Desktop;
using Brisvale.Engine;
using Brisvale.Game;

[assembly: System.Runtime.Versioning.SupportedOSPlatform("linux")]

namespace Bench.Draw;

/// <summary>A row that shows the whole game in one of its states. The switch to that lies in a frame that isn't counted.</summary>
public abstract class GameRow(string name, float? townZoom, bool send = true, bool moves = false) : IScene
{
    public string Name => "the game: " + name;
    public int Draws => send ? FinishedTown.Shared.Draws : 0;

    public void Build() => FinishedTown.Shared.Step(townZoom, send, moves);

    /// <summary>The step has sent everything already.</summary>
    public void Flush() { }
}

public sealed class GameTown() : GameRow("finished town", 1);

public sealed class GameTownNotSent() : GameRow("finished town, not sent", 1, send: false);

public sealed class GameTownMoving() : GameRow("finished town, view moves", 1, moves: true);

public sealed class GameTownZoomedOut() : GameRow("finished town, zoomed out", 0);

public sealed class GameRestingLevel() : GameRow("resting level over the town", null);

public sealed class GameRestingLevelNotSent() : GameRow("resting level, not sent", null, send: false);

/// <summary>The game at the end of its story: all areas open, all built, everybody there.</summary>
sealed class FinishedTown
{
    const int LastLevel = 130, RestingLevel = 2;

    public static readonly FinishedTown Shared = new();

    readonly Sender graphics = new();
    readonly HeadlessGame game;
    float? shownZoom = -1;

    FinishedTown()
    {
        game = new HeadlessGame { Graphics = graphics };
        game.EnterTown();
        game.Progress.MaxMatch3Level = LastLevel;
        game.Progress.Match3Level = RestingLevel;
        AreaController.Instance!.ResetArea();
        foreach (Building building in game.Game.Locations.GetBuildings().Values) building.StepProgress(building.SkinProgress.Keys.Last());
        MoveIn();
        game.Play(10);
    }

    public int Draws => graphics.Calls;

    /// <param name="townZoom">0 is as far out as it goes; none is a level.</param>
    /// <param name="send">False leaves OpenGL out.</param>
    /// <param name="moves">The view goes round the square, at about half a screen a second.</param>
    public void Step(float? townZoom, bool send, bool moves)
    {
        graphics.Off = true;
        if (townZoom != shownZoom) Show(shownZoom = townZoom);
        var (sin, cos) = MathF.SinCos((float)Brisvale.Engine.Clock.Now * 3);
        if (townZoom is not null) CameraController.Instance!.MoveCameraByTargetPosition(moves ? new Vector3(cos, 0, sin) * 3.5f : Vector3.Zero, 1000);
        graphics.Off = !send;
        game.Step();
    }

    void Show(float? townZoom)
    {
        if (townZoom is null) SceneLoader.Instance!.TryStartMatch3(fromMatch3: false, showHud: false);
        else if (SceneLoader.IsInLevel) game.Game.QuitMatch3Level();
        game.Until(() => SceneLoader.IsAtRest, "the switch doesn't end");
        if (townZoom is { } zoom) CameraController.Instance!.ZoomCameraImmediately(zoom);
        game.Play(townZoom is null ? 5 : 1);
    }

    /// <summary>Each at a door of its own; from there they go about their day.</summary>
    void MoveIn()
    {
        TownMap map = Assets.Load<TownMap>("Town/map")!;
        var doors = new Queue<TownMap.Point>(map.points.Where(point => point.name.EndsWith(".1") && point.net == "town"));
        foreach (string name in Residents) game.Game.CreateCharacterInScene(name, TownSpace.ToWorld(doors.Dequeue().at), Vector3.Zero, idleEnabled: true);
    }

    static IEnumerable<string> Residents =>
        File.ReadLines(Path.Combine(ContentFiles.Folder, "../../content/cast/figures.md"))
            .Select(line => line.Split('|', StringSplitOptions.TrimEntries))
            .Where(cells => cells.Contains("resident") || cells.Contains("main")).Select(cells => cells[1]);
}
