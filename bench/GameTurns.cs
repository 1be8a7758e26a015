// Beside the limits: dotnet run -c Release --project bench/rules --property:Beside=$PWD/bench/beside-rules.props -- 15
using Brisvale.Engine;
using Brisvale.Game;
using Match3Engine;
using Match3Engine.Core.EventSystem;
using Match3Level;

namespace Bench.Rules;

/// <summary>A level of plain chips in the game itself: swaps that match, every frame stepped, until the board is at rest.</summary>
public sealed class GameTurns : IContender, IGrassEventHandler
{
    const float Frame = 1 / 60f;
    const int Side = 9;

    const string Board = """
        <Object name="board">
          <SessionAssistant /><AnimationAssistant /><ContentAssistant /><ControlAssistant /><BoostManager /><FieldAssistant slotOffset="1" />
        </Object>
        """;

    /// <summary>Only one game can run at a time, so this row needs a run of its own.</summary>
    static readonly bool OverTown = Environment.GetEnvironmentVariable("BENCH_TOWN") is not null;

    readonly App app = OverTown ? LevelOverTown() : BoardAlone();
    Dice choice = new(2);
    long chips;

    public GameTurns()
    {
        // Set one of these to see what is saved by the sleep of resting pieces, and by clips that nobody looks at.
        app.MaySleep = Environment.GetEnvironmentVariable("BENCH_AWAKE") is null;
        app.Watched = Environment.GetEnvironmentVariable("BENCH_WATCHED") is not null;
        EventManager.AddHandler(this);
        LevelLoadController.LoadLevel(Level());
    }

    /// <summary>A plain chip goes.</summary>
    public void OnChipDestroy(Slot targetSlot) => chips++;

    public string Name => OverTown ? "the game: stepped, over the town" : "the game: stepped";

    public Score Play(int turns)
    {
        long frames = 0, before = chips;
        var session = SessionAssistant.main;
        for (; turns > 0; turns--)
        {
            SessionAssistant.MovesCount = 1000;
            var moves = session.FindMoves();
            if (moves.Count == 0)
            {
                LevelLoadController.LoadLevel(Level());
                Rest(ref frames);
                continue;
            }

            var move = moves[choice.Roll(moves.Count)];
            var chip = FieldAssistant.main.GetChip(move.fromX, move.fromY)!;
            AnimationAssistant.main.SwapChipTo(chip, DirectionOf(move));
            Rest(ref frames);
        }

        return new Score(chips - before, 0, frames);
    }

    static App BoardAlone()
    {
        var app = App.Headless(seed: 1);
        Templates.Add(Board);
        Templates.Make("board");
        return app;
    }

    /// <summary>The board takes the place of a level's scene, over the finished town.</summary>
    static App LevelOverTown()
    {
        var game = new HeadlessGame();
        game.EnterTown();
        SaveSnapshots.Use(SaveSnapshots.Find("all-areas-open")!);
        game.Until(() => game.IsInTown && !game.Game.IsResetPending, "the finished town doesn't come");
        game.SkipOpening();
        Templates.Add($"""<Scene name="{SceneLoader.Level}">{Board}</Scene>""");
        SceneLoader.Instance!.LoadMatch3();
        game.Until(() => SceneLoader.IsAtRest, "the level doesn't come");
        // As the HUD of a real level does.
        UIGameWindow.Current!.HideHUDElements();
        return App.Current;
    }

    static Match3Engine.Side DirectionOf(SessionAssistant.Move move) =>
        move.toX > move.fromX ? Match3Engine.Side.Right : move.toX < move.fromX ? Match3Engine.Side.Left
        : move.toY > move.fromY ? Match3Engine.Side.Top : Match3Engine.Side.Bottom;

    /// <summary>A crushed chip goes 0.15 s later, and the scan for matches waits a tenth: only then is it sure.</summary>
    void Rest(ref long frames)
    {
        for (var still = 0; still < 12; frames++)
        {
            app.Step(Frame);
            still = SessionAssistant.main.CanIFinish() ? still + 1 : 0;
        }
    }

    static FieldData Level()
    {
        var level = new FieldData { LevelId = "bench", goal1 = new Goal1 { colorId = 18, count = 1 } };
        for (var i = 0; i < 6; i++) level.tRatio.Add(new TileRatios { number = i, probability = 100 });
        for (var y = 0; y < Side; y++)
        {
            var line = new LineData();
            for (var x = 0; x < Side; x++) line.cells.Add(new CellData { exists = true, birth = y == 0 });
            level.lines.Add(line);
        }

        return level;
    }
}
