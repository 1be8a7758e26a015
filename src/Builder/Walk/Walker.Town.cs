using System.Linq;
using Brisvale.Game;
using Match3Engine;

namespace Brisvale.Builder.Walking;

/// <summary>What the player does while the town lies open.</summary>
sealed partial class Walker
{
    const string NoMoreLevels = "no more levels", TheEnd = "the end";

    /// <summary>The share of glances at which the player doesn't wait for what follows a win.</summary>
    const double Impatience = 0.02;

    /// <summary>The share of glances at the town that end in a tap on it.</summary>
    const double Pokes = 0.5;

    /// <summary>Seconds that a building is held to change its look.</summary>
    const float LongPress = 1.4f;

    /// <summary>Pressed whenever they show.</summary>
    static readonly string[] Presents = ["elements/top/mail", "elements/sides/right/free/ready", "elements/next/boxReady", "elements/sides/right/wheel"];

    /// <summary>Looked at once in each chapter.</summary>
    static readonly string[] Sights =
    [
        "elements/top/inbox", "elements/top/settings", "elements/books/bag", "elements/next/area/tasks", "elements/next/boxAhead",
        "elements/sides/left/streak", "elements/sides/left/contest", "elements/sides/right/strongbox", "elements/sides/right/free/waiting",
        "elements/purse/lives", "elements/purse/coins", "elements/purse/stars", "elements/purse/other",
    ];

    bool CanPlay => !goesHome && (Game.GetHearts() > 0 || Game.IsInfiniteLives);

    bool HasSeasonLevels => Game.EventController.Events.Values.Any(season => season.IsAvailableAndInited() && HasLevelsLeft(Match3Type.Event, season.id));

    void RoamTown()
    {
        var hud = UIGameWindow.Current!;
        if (!hand.CanPress(hud.Play)) return;
        var hurries = Game.IsShowingWin && Now(Impatience);
        if (hurries) intervals.Forget();
        if (Game.IsShowingWin && !hurries || !intervals.IsTownMine()) return;
        if (Story.ChaptersDone > diary.Chapters && !Story.IsOver && !IsRestless)
        {
            // A chapter is a day's play.
            EndChapter();
            Sleep();
            return;
        }

        if (hand.Press(hud, Presents) || SeeSights(hud) || TendSite() || ChangeLook() || Poke()) return;
        if (NextErrand() is not null) hand.Press(hud, "elements/books/journal");
        else if (!CanPlay) AwaitLife();
        else if (!VisitSeasons(hud)) GoOn(hud);
    }

    /// <summary>To the next level, if the story needs it.</summary>
    void GoOn(UIGameWindow hud)
    {
        if (Story.Today.FirstOrDefault(quest => quest.TimerActive) is { } timed) Wait(TimeSpan.FromSeconds(timed.GetRemainingTime() + 1));
        else if (!tried.Contains(NoMoreLevels)) hand.Press(hud.Play);
        else Finish();
    }

    void Finish()
    {
        EndChapter();
        CheckCompleteness();
        tried.Add(TheEnd);
    }

    void AwaitLife()
    {
        diary.AwaitLife();
        Wait(TimeSpan.FromSeconds(Game.GetHeartRecoveryTimeLeft() + 1));
        game.Until(() => CanPlay, "the life doesn't come when its time is up", seconds: 5);
    }

    bool SeeSights(UIGameWindow hud) =>
        Sights.Any(path => hand.CanPress(hud.Transform.Child(path)) && FirstThisChapter(path) && hand.Press(hud, path));

    bool FirstThisChapter(string what)
    {
        if (!tried.Add($"{what} in chapter {diary.Chapters}")) return false;
        inspector.SeeProgress();
        return true;
    }

    /// <summary>While they have levels left, and once in each chapter.</summary>
    bool VisitSeasons(UIGameWindow hud) =>
        hud.Host.Find<UIEventNotification>() is { } button && (HasSeasonLevels || FirstThisChapter("seasons")) && hand.Press(button);

    /// <summary>Taps the icon over a building site; one that is out of view is finished in the journal.</summary>
    bool TendSite()
    {
        var icons = UIBuildingIconsContainer.Current!.Host;
        if (icons.Find<UIBuildingIconWaitingForButtonState>() is { } ready && hand.Press(ready, "pin")) return true;
        return icons.Find<UIBuildingIconBuildingState>() is { } timer && FirstThisChapter("a timer") && hand.Press(timer, "pin");
    }

    /// <summary>Now and then taps whoever or whatever stands at some place, or drags the view from there.</summary>
    bool Poke()
    {
        var point = Somewhere();
        if (!Now(Pokes) || !hand.IsBare(point)) return false;
        if (Now(0.25)) hand.Drag(point, Somewhere(), "drags the view");
        else hand.Click(point, $"taps the town at {point.X:0},{point.Y:0}");
        return true;
    }

    Vector2 Somewhere() => new Vector2(chance.NextSingle(), chance.NextSingle()) * Hand.Screen;

    /// <summary>Holds a building that is in view, once in each chapter.</summary>
    bool ChangeLook()
    {
        var camera = CameraController.Instance!.MainCamera;
        foreach (var building in Buildings.Where(building => building.IsCustomizable()))
        {
            if (building.Object?.Host.Find<HitArea>() is not { } area) continue;
            var point = camera.ToScreen(area.Transform.Position + area.Center).AsVector2();
            if (!hand.IsBare(point) || Hits.Along(camera, point) != area) continue;
            if (!FirstThisChapter("a look")) return false;
            hand.Drag(point, point, $"holds {building.buildingName}", LongPress);
            return true;
        }

        return false;
    }
}
