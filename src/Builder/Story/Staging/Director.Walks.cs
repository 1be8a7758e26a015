using System.Linq;
using System.Xml.Linq;
using Brisvale.Game;
using Point = Brisvale.Game.TownMap.Point;

namespace Brisvale.Builder;

/// <summary>Who stands where, and how they get there without anybody having to wait.</summary>
sealed partial class Director
{
    /// <summary>Cells a second.</summary>
    const float Stroll = 1.4f, Hurry = 2.3f, Run = 3.6f;

    /// <summary>Seconds that a scene waits for a walk at most, and for somebody who walks off.</summary>
    const float LongestWait = 2.3f, SettingOff = 1.2f;

    /// <summary>Cells between those who come in one behind the other.</summary>
    const float Spacing = 1.4f;

    void Cast(Step step)
    {
        foreach (var actor in step.Who.Select(FindOrMake))
        {
            // One who is to walk at once comes in from outside, and doesn't pop up in the picture.
            if (shot != null && Next is { Kind: StepKind.Walk } walk && walk.Who.Contains(actor.Id) && !actors.Contains(actor)
                && !shot.Hides(Floor.World(Anchor(step.What)))) continue;
            Release(actor);
            Assign(actor, step.What);
            (actor.State, actor.HasWalked) = (Actor.Motion.Standing, false);
        }

        // From left to right as they are named, so that the keeper stands on the side of her portrait.
        var placed = step.Who.Select(id => actors.Find(x => x.Id == id)).OfType<Actor>().ToList();
        foreach (var (actor, spot) in placed.Zip(placed.Select(x => x.Spot!).OrderBy(x => Floor.World(x).X).ToList())) actor.Spot = spot;
        foreach (var actor in placed) actor.Facing = FacingInGroup(actor);
        if (step is { Kind: StepKind.Enter, How.Length: > 0 }) Unpack(placed, step.How);
        else placed.ForEach(actor => Put(actor, actor.Position));
    }

    /// <summary>The boxes open together, and the scene waits for that.</summary>
    void Unpack(List<Actor> placed, string box)
    {
        OpenShot();
        isShowing = true;
        LowerText();
        foreach (var actor in placed)
        {
            var node = Put(actor, actor.Position, box);
            if (actor == placed[^1]) node.SetAttributeValue("doNotWaitForFinish", null);
        }
    }

    void Walk(Step step)
    {
        var walkers = step.Who.Select(FindOrMake).ToList();
        _ = Anchor(step.What);
        LowerText();
        walkers.ForEach(Settle);
        walkers.ForEach(Release);
        // A close look at somebody ends where that one walks off.
        var wasCloseUp = shot is { Zoom: Shot.Close, Follows: { } subject } && walkers.Contains(subject);
        if (wasCloseUp) Aim(new Shot(shot!.Follows!.Position, Shot.Usual), wait: false);
        var allInViewWalk = !wasCloseUp && actors.Where(x => shot!.Shows(x.Position)).ToList() is [_, ..] seen && seen.All(walkers.Contains);
        var routes = walkers.ToDictionary(x => x, x => Plan(x, step.What));
        foreach (var actor in walkers) actor.Facing = FacingInGroup(actor, isAtDoor: actor.Spot!.name == step.What && routes[actor].Count is > 0 and < 4);

        // One who acts next isn't seen off, but stays in the picture.
        if (walkers.Find(x => Next?.Who.Contains(x.Id) == true) is { } star && !shot!.Hides(star.Position)) ShowWhoActs(star);
        if (!walkers.Exists(x => shot!.Shows(x.Position)) || Next is { Kind: StepKind.Camera } camera && camera.What == step.What)
        {
            if (Next is not { Kind: StepKind.Camera } && !allInViewWalk && routes.Values.Any(x => x.Count > 0 && !shot!.Hides(Floor.World(x[0]))))
            {
                WalkOff(routes);
                return;
            }

            Travel(routes, Next is { Kind: StepKind.Camera } ? ShotOf(scene.Steps[++index]) : ShotOn(walkers[0]));
        }

        Arrive(routes);
    }

    /// <summary>Gives the walker its new spot; the way is empty for one who wasn't in the scene.</summary>
    List<Point> Plan(Actor actor, string place)
    {
        var from = actor.Spot;
        var isThere = from != null && actor.Place == place && !actors.Exists(x => x.Id == place);
        if (!isThere) Assign(actor, place);
        else if (Floor.IsFree(floor.Door(place), Others(actor))) actor.Spot = floor.Door(place);
        actor.HasWalked = true;
        return from is null ? [] : floor.Route(from, x => x == actor.Spot);
    }

    /// <summary>The camera goes along on a short way. On a long one it hurries ahead, and they come into its new picture.</summary>
    void Travel(Dictionary<Actor, List<Point>> routes, Shot goal)
    {
        var isFar = routes.Values.Any(x => x.Count == 0 || Floor.Length(x) > Run * LongestWait * 1.3f);
        if (isFar && routes.Values.Any(x => x.Count > 0 && !shot!.Hides(Floor.World(x[0]))))
        {
            GoTo(routes.Where(x => x.Value.Count > 0).Select(x => (x.Key, x.Key.Spot!, Hurry)), wait: false);
            nodes.Wait(SettingOff);
        }

        Aim(isFar ? goal with { Follows = null } : goal, wait: isFar);
    }

    void Arrive(Dictionary<Actor, List<Point>> routes)
    {
        var file = 0;
        var lengths = routes.ToDictionary(x => x.Key, x => Shorten(x.Key, x.Value, ref file));
        var longest = lengths.Values.Max();
        // A line may begin while they come nearer; anything else waits for them.
        var seconds = MathF.Min(longest / Stroll, LongestWait);
        if (Next?.Kind == StepKind.Line) seconds = MathF.Max(seconds, longest / Hurry);
        var speeds = lengths.ToDictionary(x => x.Key, x => MathF.Max(Stroll, x.Value / MathF.Max(seconds, 0.1f)));
        // Who speaks first has passed the others by then.
        if (Next is { Kind: StepKind.Line } line && routes.Keys.FirstOrDefault(x => x.Id == line.Who[0]) is { } speaker)
            speeds[speaker] = MathF.Max(speeds[speaker], (lengths[speaker] - WayInTheOpen(speaker, routes)) / LongestWait);
        var waits = seconds <= LongestWait;
        GoTo(speeds.Select(x => (x.Key, x.Key.Spot!, x.Value)), waits);
        if (waits) return;
        nodes.Wait(LongestWait);
        foreach (var actor in routes.Keys) actor.State = Actor.Motion.Arriving;
    }

    /// <summary>The cells at the end of a walk on which the walker is neither before nor behind anybody.</summary>
    float WayInTheOpen(Actor walker, Dictionary<Actor, List<Point>> routes)
    {
        const float step = 0.2f;
        var standing = actors.FindAll(x => !routes.ContainsKey(x) && x.State != Actor.Motion.Leaving);
        List<Point> back = routes[walker] is { Count: > 1 } route ? [.. Enumerable.Reverse(route)] : floor.Route(walker.Spot!, x => shot!.Hides(Floor.World(x)));
        var length = 0f;
        foreach (var (from, to) in back.Zip(back.Skip(1)))
            for (var (done, all) = (0f, Vector2.Distance(from.at, to.at)); done < all; done += step)
            {
                var here = TownSpace.ToWorld(Vector2.Lerp(from.at, to.at, done / all));
                if (standing.Exists(x => Shot.Covers(x.Position, here, share: 1) || Shot.Covers(here, x.Position, share: 1))) return length;
                length += MathF.Min(step, all - done);
            }

        return length;
    }

    /// <summary>Puts a walker as far along as nobody notices, and tells the cells that remain.</summary>
    float Shorten(Actor actor, List<Point> route, ref int file)
    {
        var isNew = route.Count == 0;
        if (isNew) route = [.. Enumerable.Reverse(floor.Route(actor.Spot!, x => shot!.Hides(Floor.World(x))))];
        var start = Math.Max(0, route.FindLastIndex(x => shot!.Hides(Floor.World(x))));
        if (!isNew && start == 0 && !shot!.Hides(Floor.World(route[0])) && Floor.Length(route) < Run * LongestWait * 1.3f || route.Count < 2)
        {
            if (isNew) Put(actor, actor.Position);
            return Floor.Length(route);
        }

        // Better a small jump at the edge of the picture than a sprint.
        while (start < route.Count - 2 && Floor.Length(route[start..]) > Run * LongestWait * 1.15f) start++;
        var first = Floor.World(route[start]);
        var behind = Spacing * file++;
        Put(actor, first + Vector3.Normalize(first - Floor.World(route[Math.Min(start + 1, route.Count - 1)]) + new Vector3(1e-4f, 0, 0)) * behind);
        return Floor.Length(route[start..]) + behind;
    }

    /// <summary>They go as far as the edge of the picture; should the scene need them again, they are at their goal.</summary>
    void WalkOff(Dictionary<Actor, List<Point>> routes)
    {
        GoTo(routes.Select(x => (x.Key, x.Value.Find(point => shot!.Hides(Floor.World(point))) ?? x.Key.Spot!, Hurry)), wait: false);
        nodes.Wait(SettingOff);
        foreach (var actor in routes.Keys) actor.State = Actor.Motion.Leaving;
    }

    void Leave(Step step)
    {
        var road = Floor.World(floor.Door("road"));
        foreach (var actor in step.Who.Select(Find))
        {
            Release(actor);
            nodes.Begin("GoToAndDeleteNode", new { characterName = actor.Name, x = road.X, y = road.Z });
            actors.Remove(actor);
        }
    }

    /// <summary>The actor stands at its spot after this.</summary>
    void Settle(Actor actor)
    {
        if (actor.State == Actor.Motion.Leaving) Put(actor, actor.Position);
        else Halt(actor);
        actor.State = Actor.Motion.Standing;
    }

    /// <summary>The actor's walk is over after this: a stage lasts as long as any of its walks.</summary>
    void Halt(Actor actor)
    {
        if (actor.State == Actor.Motion.Leaving) nodes.Begin("StopNode", new { characterName = actor.Name, directionToLookAfter = -1 });
        if (actor.State != Actor.Motion.Arriving) return;
        nodes.Play("PauseWhileCharactersMoveNode", new { charactersNames = actor.Name });
        actor.State = Actor.Motion.Standing;
    }

    void Assign(Actor actor, string place)
    {
        var partner = actors.Find(x => x.Id == place && x != actor);
        var anchor = Anchor(place);
        var keepDoorFree = scene.Steps.Skip(index + 1).Any(x => x.Kind == StepKind.Walk && x.What == place && x.Who.All(id => IsAt(id, place)));
        var row = partner is null ? floor.Row(place, keepDoorFree) : [];
        var taken = Others(actor);
        if (partner is null && keepDoorFree) taken.Add(Floor.World(anchor));
        // Who sits in the bath can only look to the right.
        if (place == Floor.Fountain && actors.Exists(x => x.IsInTub && x != actor)) row = row.OrderByDescending(x => Floor.World(x).X);
        actor.Spot = place == Floor.Tub ? anchor : floor.FreeSpot(row, anchor, taken);
        actor.Place = partner?.Place ?? place;
        if (!actors.Contains(actor)) actors.Add(actor);
    }

    /// <summary>Is there already, or is being put there.</summary>
    bool IsAt(string id, string place) => scene.Steps[index].Who.Contains(id) || actors.Exists(x => x.Id == id && x.Place == place);

    Point Anchor(string place) => actors.Find(x => x.Id == place)?.Spot ?? floor.Door(place);

    List<Vector3> Others(Actor actor) => [.. actors.Where(x => x != actor).Select(x => x.Position)];

    /// <summary>Towards those who stand near; one who has stepped up to a door faces that.</summary>
    int FacingInGroup(Actor actor, bool isAtDoor = false)
    {
        if (actor.IsInTub) return Actor.FrontRight;
        var near = Others(actor).FindAll(x => Vector3.Distance(x, actor.Position) < 5);
        var goal = isAtDoor || near.Count == 0 ? floor.Middle(actor.Place) : near.Aggregate(Vector3.Add) / near.Count;
        return FacingTo(actor, goal, away: isAtDoor);
    }

    static int FacingTo(Actor actor, Vector3 goal, bool away) => (goal.X < actor.Position.X, away && goal.Z > actor.Position.Z) switch
    {
        (true, true) => Actor.BackLeft,
        (true, false) => Actor.FrontLeft,
        (false, true) => Actor.BackRight,
        (false, false) => Actor.FrontRight,
    };

    /// <summary>Only with <c>away</c> does it turn its back on the player.</summary>
    void Turn(Actor actor, Vector3 goal, bool away = false)
    {
        var facing = FacingTo(actor, goal, away && actor.Held.Length == 0);
        if (!actor.CanTurn || facing == actor.Facing) return;
        nodes.Begin("SetDirectionNode", new { characterName = actor.Name, direction = actor.Facing = facing });
    }

    XElement Put(Actor actor, Vector3 at, string? boxName = null) => nodes.Begin(boxName is null ? "AddCharacterNode" : "AddCharacterWithBoxNode", new
    {
        boxName,
        characterName = actor.Name,
        characterBlueprintName = actor.Role.Id,
        guest = !actor.Enters,
        positionx = at.X,
        positiony = at.Z,
        positionUp = at.Y,
        place = actor.IsInTub ? Floor.Tub : null,
        applyStartDirection = true,
        startDirection = actor.Facing,
        immediate = true,
    });

    void GoTo(IEnumerable<(Actor Actor, Point Goal, float Speed)> walks, bool wait)
    {
        var items = walks.Select(walk => NodeList.Element("item", new
        {
            characterName = walk.Actor.Name,
            x = Floor.World(walk.Goal).X,
            y = Floor.World(walk.Goal).Z,
            speed = walk.Speed,
            directionToLookAfter = walk.Actor.Facing,
        }));
        (wait ? nodes.Play("GoToCharactersNode") : nodes.Begin("GoToCharactersNode")).Add(new XElement("characterDatas", items));
    }
}
