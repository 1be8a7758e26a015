using Brisvale.Game;
using Match3Engine;

namespace Brisvale.Builder.Walking;

/// <summary>The auto-player chooses the moves, and the pointer makes them.</summary>
sealed partial class Walker
{
    /// <summary>A level that is lost so often in a row is a wall.</summary>
    const int MostLosses = 40;

    /// <summary>Glances at a board that lies still, before a move: the last matched chips are gone by then.</summary>
    const int Rest = 3;

    /// <summary>Glances at a board that lies still, before a move where the clock runs: there the time that it takes to find one counts.</summary>
    const int RestOnTheClock = (int)(LevelTrial.UsualThought / Glance);

    /// <summary>The share of moves at which the player wants to leave the level.</summary>
    const double Quits = 0.001;

    /// <summary>The share of moves at which a rocket is fired, if there is one.</summary>
    const double Rockets = 0.15;

    LevelTry? noted;
    LevelTry? hammered;
    int losses;
    int rested;

    void NoteOutcome()
    {
        if (LevelTry.Current is not { Outcome: { } outcome } level || ReferenceEquals(level, noted)) return;
        noted = level;
        diary.EndLevel(level);
        if (outcome == LevelOutcome.Won) intervals.Win();
        inspector.Did($"level {level.Key} {level.Level}: {outcome}");
        inspector.SeeProgress();
        losses = outcome == LevelOutcome.Won ? 0 : losses + 1;
        if (losses == MostLosses) throw new Stuck($"lost {MostLosses} times in a row");
    }

    /// <summary>After a loss, a booster is taken along if there is one.</summary>
    bool StartLevel(UILevelStartWindow window)
    {
        if (!CanPlay || window is UITryLevelAgainWindow && Now(0.2)) return hand.Press(window, "panel/close");
        if (losses > 0 && !Game.IsAnyBoosterSelected()) hand.Press(window.boosterElements.Find(element => Has(element.boosterType)));
        return hand.Press(window, "panel/play");
    }

    bool Has(BoosterType booster) => Game.GetBoosterCount(booster) > 0 && !Game.IsBoosterLocked(booster);

    /// <summary>The coins are for the town: moves are bought only where a level that was lost before is all but won.</summary>
    bool ConsiderMoreMoves(UIFailOfferWindow offer)
    {
        var deal = Game.GameSettings.failDeals[1];
        var buys = losses > 0 && Game.GetCoins() >= deal.price
            && SessionAssistant.logic is CollectLevelLogic { FailsCount: <= 1 } level && UIOutOfMovesWindow.IsNear(level.GetMainTaskList(), deal.moves);
        if (!buys || !hand.Press(offer, "panel/pay")) return hand.Press(offer, "panel/warning/what/row/leave", "panel/close");
        diary.BuyMoves();
        return true;
    }

    void PlayLevel()
    {
        if (LevelTry.Current is { IsPaused: true })
        {
            hand.Press(HUDController.Instance!.PauseButton);
            return;
        }

        var session = SessionAssistant.main;
        // Against the clock, nobody waits for what still flies to the goals.
        var isTimed = SessionAssistant.logic is { IsTimerSession: true };
        var isMyTurn = session != null && LevelTry.Current is { Outcome: null } && session.enableUserMoveRound && SessionAssistant.IsPlaying
            && SessionAssistant.MovesCount > 0 && (isTimed ? session.CanIWait() : session.CanIFinish()) && !ControlAssistant.IsLocked;
        rested = isMyTurn ? rested + 1 : 0;
        if (rested <= (isTimed ? RestOnTheClock : Rest) || Bot.Adviser().Suggest() is not { } move) return;
        rested = 0;
        inspector.CheckBoardIsClear();
        var (from, to) = (Cell(move.fromX, move.fromY), Cell(move.toX, move.toY));
        // A cell may have refused the hammer; then it is put back.
        if (Game.IsBoosterSelected(BoosterType.Hammer)) hand.Press(App.Find<HammerBoosterButton>());
        else if (Now(Quits)) hand.Escape();
        else if (WantsHammer()) Hammer(to);
        else if (Now(Rockets) && App.Find<SwapRocket>() is { } rocket) Fire(rocket);
        else if (from != to)
        {
            intervals.Swap();
            hand.Drag(from, to, $"swap {move.fromX},{move.fromY} {move.toX},{move.toY}");
        }
        else DoubleClick(from);
    }

    static Vector2 Cell(int x, int y) => OnScreen(FieldAssistant.main.GetSlot(x, y)!.Transform.Position);

    static Vector2 OnScreen(Vector3 place) => FieldCamera.Instance!.Camera.ToScreen(place).AsVector2();

    void DoubleClick(Vector2 point)
    {
        hand.Click(point, "taps");
        hand.Click(point, "taps again");
    }

    /// <summary>Towards the middle of the board. The auto-player has no use for rockets.</summary>
    void Fire(SwapRocket rocket)
    {
        var place = rocket.Transform.Position;
        var way = OnScreen(place).X < Hand.Screen.X / 2 ? Vector3.UnitX : -Vector3.UnitX;
        hand.Drag(OnScreen(place), OnScreen(place + way), "fires a rocket");
    }

    /// <summary>Once in a try, near the end of a level that was lost before.</summary>
    bool WantsHammer() => losses > 0 && SessionAssistant.MovesCount == 2 && Has(BoosterType.Hammer) && !ReferenceEquals(hammered, LevelTry.Current);

    void Hammer(Vector2 cell)
    {
        hammered = LevelTry.Current;
        if (!hand.Press(App.Find<HammerBoosterButton>())) return;
        game.Play(0.5f);
        hand.Click(cell, "strikes");
    }
}
