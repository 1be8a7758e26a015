/*
 * Measures the processor time that a finished town adds to each frame of a level, by stepping the
 * same level in two set-ups. Both end in Rest, which steps whatever App.Current is, so the app
 * must run and the level must be loaded before it is called.
 */
namespace Bench.Journey;

/// <summary>A resting level alone and over the finished town, in turn. Nothing is sent to a window.</summary>
static class UnderLevel
{
    const int Level = 2, Rounds = 3, Frames = 3000;

    public static void Measure(string data)
    {
        // A round measures one set-up right after the other, so a slow spell of the machine is
        // likelier to touch both. ToList keeps the results; without it each Min would measure
        // anew.
        var rounds = Enumerable.Range(0, Rounds).Select(_ => (Alone: Alone(), OverTown: OverTown(data))).ToList();
        var (alone, overTown) = (rounds.Min(x => x.Alone), rounds.Min(x => x.OverTown));
        Result.AtMost("what the finished town adds to a frame of a level", overTown - alone, 0.017, "ms",
            $"a thousandth of a frame; {overTown:f4} against {alone:f4} ms");
    }

    static double Alone()
    {
        using var app = App.Headless();
        LevelLoadController.SetCurrentLevelNum(Level);
        Scenes.Load(SceneLoader.Level);
        return Rest();
    }

    static double OverTown(string data)
    {
        var player = new Player(card: null, data);
        using var game = player.Game;
        game.EnterTown();
        player.SitThrough(skip: true);
        (game.Progress.Match3Level, game.Progress.Hearts) = (Level, 5);
        SceneLoader.Instance!.TryStartMatch3(fromMatch3: false, showHud: false);
        game.Until(() => SceneLoader.IsAtRest && !player.Respond(skip: true) && SessionAssistant.main.enableUserMoveRound, "the level doesn't begin");
        return Rest();
    }

    /// <summary>Milliseconds a frame.</summary>
    static double Rest()
    {
        // These frames go uncounted, so work done only at the start stays out of the mean.
        for (var i = 0; i < Frames; i++) App.Current.Step(HeadlessGame.Frame);
        Frame before = Frame.SoFar;
        for (var i = 0; i < Frames; i++) App.Current.Step(HeadlessGame.Frame);
        return (Frame.SoFar - before).Cpu / Frames;
    }
}
