/*
 * Writes an idle asset for each figure of the cast, and a settings file for each row of the crowd
 * table. The places table is read and its names are checked while the object is built, so Write
 * only looks up the rows by figure. Each place and gesture of a row becomes one stage; passers get
 * errands on top, and the flock gets flights. Rows are worked on inside TableRow.Use, which turns
 * a FormatException into a fault at their line, so the helpers may simply throw.
 */
using System.Linq;
using System.Xml.Linq;
using Brisvale.Game;

namespace Brisvale.Builder;

/// <summary>Where everybody goes when no scene holds him, and what he does there; and who comes by.</summary>
sealed class DailyLife(Generation work, TownMap map, IReadOnlyDictionary<string, Figure> cast)
{
    public const string File = "cast/life.md";

    /// <summary>Of the stages of a passer-by: one of his own places, any place of the valley, the way home.</summary>
    const int OwnPlace = 2, AnyPlace = 3, Home = 3;

    /// <summary>Who only stands at a place.</summary>
    const string Stand = "stand";

    const string Roof = ".roof";

    const float ThoughtSeconds = 3;

    readonly Dictionary<string, TownMap.Point> named = map.points.Where(x => x.name.Length > 0).DistinctBy(x => x.name).ToDictionary(x => x.name);
    /// <summary>
    /// A row that names three figures is listed under all three, in the order of the table, which
    /// AddRow relies on. A figure without rows gets an empty sequence, not an exception.
    /// </summary>
    readonly ILookup<string, TableRow> rows =
        TableRow.Read(work, File, "Places").SelectMany(row => Who(work, row, cast).Select(who => (who, row))).ToLookup(x => x.who, x => x.row);

    public static Figure Find(IReadOnlyDictionary<string, Figure> cast, string id) =>
        cast.GetValueOrDefault(id) ?? throw new FormatException($"\"{id}\" isn't in {CastGenerator.Figures}");

    public void Write()
    {
        foreach (var figure in cast.Values)
        {
            var asset = new IdleAsset(figure.Id + MainCharacterAI.ACTIONS_DEFAULT);
            var own = rows[figure.Id].ToList();
            foreach (var (i, row) in own.Index()) row.Use(work, () => AddRow(asset, figure, row, i == 0, own.ElementAtOrDefault(i + 1)));
            if (figure.Life == Figure.Way.Passer) AddErrands(asset);
            if (figure.Life == Figure.Way.Flock) AddFlights(asset);
            asset.Write(work);
        }

        foreach (var row in TableRow.Read(work, File, "Crowd")) row.Use(work, () => WriteCrowd(row));
    }

    static List<string> Who(Generation work, TableRow row, IReadOnlyDictionary<string, Figure> cast)
    {
        List<string> who = [];
        row.Use(work, () => who.AddRange(row.List("Who").Select(id => Find(cast, id).Id)));
        return who;
    }

    /// <summary>
    /// Without a row, or with a dash under From, there is no condition at all.
    /// </summary>
    static IEnumerable<XElement> Quest(TableRow? row, bool isComplete) =>
        row?["From"] is { Length: > 0 } questName ? [Xml.Of(nameof(CompleteQuestConditionNode), new { questName, isComplete })] : [];

    static XElement FlyTo(string pointName) => Xml.Of(nameof(GoToNamedPointNode), new { pointName });

    /// <summary>
    /// A held gesture goes out with playCount 0 and a time, since nothing would end it as a
    /// trigger, and HeldGesturesRule reports it then. "sleep" gets 18, "sit" 10, any other 5.
    /// </summary>
    static XElement Gesture(Figure figure, string animation)
    {
        if (animation == Stand) return IdleAsset.Pause(6);
        if (figure.Plays(animation)) return Xml.Of(nameof(AnimationNode), new { animation });
        if (!figure.Holds(animation)) throw new FormatException($"\"{figure.Id}\" has no gesture \"{animation}\"");
        return Xml.Of(nameof(AnimationNode), new { animation, playCount = 0, time = animation switch { "sleep" => 18, "sit" => 10, _ => 5 } });
    }

    static XElement? Thought(TableRow row)
    {
        var icons = row.List("Thinks of");
        if (Array.Find(icons, x => !Enum.IsDefined(typeof(ShowBubbleIconsNode.Icon), x)) is { } unknown) throw new FormatException($"there is no picture of \"{unknown}\"");
        return icons.Length == 0 ? null : Xml.Of(nameof(ShowBubbleIconsNode), new { icons, duration = ThoughtSeconds, doNotWaitForFinish = true });
    }

    void AddRow(IdleAsset asset, Figure figure, TableRow row, bool isFirst, TableRow? next)
    {
        // With "–", "A" and "B" under From in three rows, the second holds once A is complete and
        // until B is. Each place makes one stage per gesture, so a row without gestures makes
        // none. The pause before he sets off is 1.5 for the first place and gesture; for the
        // second of both it is (1 + 2) % 4 * 0.7 + 1.5 = 3.6, the longest there is.
        foreach (var (i, place) in row.List("Places").Index())
        {
            if (!named.ContainsKey(place)) throw new FormatException($"the map has no place \"{place}\"");
            // One who has come before the quest of his first row doesn't stand about until then.
            List<XElement> conditions = [.. Quest(isFirst ? null : row, isComplete: true), .. Quest(next, isComplete: false)];
            // He always has his first place, so that he is never without one.
            if (i > 0 && map.buildings.Exists(x => x.id == place && x.kind != TownMap.PlotKind.House))
                conditions.Add(Xml.Of(nameof(BuildingCompliteNode), new { buildingName = place }));
            // The pauses differ, so that those who are set free together don't set off together.
            foreach (var (k, gesture) in row.List("Gestures").Index())
                asset.Add($"{place} {gesture}", OwnPlace, conditions, IdleAsset.Pause(1.5f + (i + 2 * k) % 4 * 0.7f), WalkTo(Spots(figure, place)),
                    gesture is "think" or Stand ? Thought(row) : null, Gesture(figure, gesture));
        }
    }

    /// <summary>Beside the door; and inside, for who lives there.</summary>
    List<TownMap.Point> Spots(Figure figure, string place)
    {
        // Of "shop.1", "shop.home", "shop.in2" and "shop.roof" the first three stay, if their nets
        // belong to the figure's zone. When none is left he goes to the place's own point, which
        // AddRow has made sure of before.
        var spots = map.points.FindAll(x => x.name.StartsWith(place + ".") && figure.Zone.nets.Contains(x.net));
        spots.RemoveAll(x => x.name.Split('.')[1] is not ("1" or "2" or "3" or "home" or ['i', 'n', ..]));
        return spots.Count > 0 ? spots : [named[place]];
    }

    /// <summary>There he turns towards the door, with his face to the player.</summary>
    XElement WalkTo(List<TownMap.Point> spots) => Xml.Of(nameof(GoToRandomNamedPointNode), new
    {
        points = spots.Select(x => x.name),
        directions = spots.Select(x => MovementController.DirectionTowards(TownSpace.ToWorld(x.at), TownSpace.ToWorld(DoorOf(x).at))),
    });

    TownMap.Point DoorOf(TownMap.Point spot) => named.GetValueOrDefault(spot.name.Split('.')[0], spot);

    void AddErrands(IdleAsset asset)
    {
        // A stop that has no point of its name on the map is passed over without a fault.
        var stops = map.areas.SelectMany(x => x.stops).Where(named.ContainsKey).Select(x => named[x]).ToList();
        asset.Add("stroll", AnyPlace, [], IdleAsset.Pause(1), WalkTo(stops), IdleAsset.Pause(4));
        // No other stage written here has a GoToAndDeleteNode, so this is the one that sends a
        // passer off through an entry.
        asset.Add("home", Home, [], IdleAsset.Pause(1), WalkTo(stops), IdleAsset.Pause(3),
            Xml.Of(nameof(GoToAndDeleteNode), new { exits = map.areas.SelectMany(x => x.entries) }));
    }

    /// <summary>A round over an open area, and a rest on one of its roofs.</summary>
    void AddFlights(IdleAsset asset)
    {
        foreach (var area in map.areas)
        {
            var round = area.birds.FindAll(x => !x.EndsWith(Roof));
            var roofs = area.birds.FindAll(x => x.EndsWith(Roof));
            // Every second point starts a round of its own. Points a to e and two roofs make three
            // stages: a b c d e and the first roof, c d e a b and the second, e a b c d and no
            // roof. An area with roofs alone gets no stage.
            for (var first = 0; first < round.Count; first += 2)
            {
                asset.Add($"{area.name}", area.name == AreaType.Area0 ? 3 : 1, [Xml.Of(nameof(AreaOpenNode), new { area = area.name })],
                    round[first..].Concat(round[..first]).Select(FlyTo),
                    roofs.Count > first / 2 ? new[] { FlyTo(roofs[first / 2]), IdleAsset.Pause(7) } : null);
            }
        }
    }

    /// <summary>
    /// The quest of a figure's first row is asked for here, as a condition for his coming; AddRow
    /// leaves it out for that reason. "At a time" is both min and max, so the count is fixed, and
    /// Soonest is the lower bound for Latest.
    /// </summary>
    void WriteCrowd(TableRow row)
    {
        var life = Figure.LifeOf(row);
        var starts = map.areas.SelectMany(x => life == Figure.Way.Flock ? x.birds : x.entries).Select(name => Xml.Of("item", new { name }));
        var kinds = cast.Values.Where(x => x.Life == life).Select(figure => Xml.Of("PassersData", new { characterName = figure.Id },
            Xml.Of("conditions", null, Quest(rows[figure.Id].FirstOrDefault(), isComplete: true)),
            Xml.Of("spawnCollection", null, Xml.Of("collection", null, starts))));
        work.Write($"resources/SettingsBundles/{Passers.PassersDataBase.Folder}/{row["Crowd"]}.xml", Xml.Of("PassersDataBase", null,
            Xml.Of("countOnScene", new { min = row.Number("At a time", 0, 20), max = row.Number("At a time", 0, 20) }),
            Xml.Of("delay", new { min = row.Number("Soonest", 0, 3600), max = row.Number("Latest", row.Number("Soonest", 0, 3600), 3600) }),
            Xml.Of("data", null, Xml.Of("collection", null, kinds))));
    }
}
