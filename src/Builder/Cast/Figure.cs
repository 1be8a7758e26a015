/*
 * Checks one row of the figures table and turns it into the object template of that figure. The
 * constructor throws at the first thing wrong, so a Figure is built inside TableRow.Use, and
 * ToTemplate can count on its zone, puppet and machine. Plays and Holds look up gestures in the
 * machine's file, for DailyLife and SmallTalk. Life decides the movement: one of the flock also
 * gets no touch area, and its shadow is inactive.
 */
using System.Linq;
using System.Xml.Linq;
using Brisvale.Game;

namespace Brisvale.Builder;

/// <summary>One of the cast as the town shows him.</summary>
sealed class Figure
{
    /// <summary>
    /// LifeOf finds these by their names in the tables, so renaming one changes what has to stand
    /// under Life.
    /// </summary>
    public enum Way
    {
        /// <summary>The story's keeper.</summary>
        Main,
        Resident,
        Passer,

        /// <summary>One of the birds in the sky.</summary>
        Flock,
    }

    /// <summary>
    /// The flock flies at this pace, whatever its size and machine say. FlutterHeight is for a
    /// "bird" puppet that isn't of the flock.
    /// </summary>
    const float FlockPace = 2.4f, FlockSpiral = 1.5f, FlutterHeight = 0.7f;

    readonly string kind, puppet, skin, dress, machine;
    /// <summary>
    /// Height and width stand in hundredths in the table: 180 becomes 1.8. The pace is the
    /// machine's base speed, or 1 if it names none, times the size, but at most times 1: base speed
    /// 1.5 gives 1.2 at size 0.8, and stays 1.5 at size 1.2.
    /// </summary>
    readonly float height, width, size, pace;
    readonly XElement states;

    /// <exception cref="FormatException">Something in the row is wrong.</exception>
    public Figure(Generation work, TableRow row, TownMap map)
    {
        (Id, kind, puppet, skin, dress, machine) = (row["Who"], row["Kind"], row["Puppet"], row["Skin"], row["Dress"], row["Machine"]);
        Life = LifeOf(row);
        Zone = map.zones.Find(x => x.name == row["Zone"]) ?? throw new FormatException($"the map has no zone \"{row["Zone"]}\"");
        if (!work.Has($"puppets/cast/{puppet}.xml")) throw new FormatException($"there is no puppet \"{puppet}\"");
        states = work.ReadXml($"machines/cast/{machine}.xml") ?? throw new FormatException($"there is no machine \"{machine}\"");
        (size, height, width) = (row.Number("Size", 0.3f, 3), row.Number("Height", 10, 500) / 100, row.Number("Width", 10, 500) / 100);
        // Shorter legs make shorter steps.
        pace = ((float?)states.Descendants(nameof(SpeedUpBehaviour)).FirstOrDefault()?.Attribute("baseSpeed") ?? 1) * Math.Min(size, 1);
    }

    public string Id { get; }

    public Way Life { get; }

    public TownMap.Zone Zone { get; }

    bool Flies => Life == Way.Flock;

    /// <summary>World units of one unit of its puppet's object.</summary>
    float Scale => size * 100 / TownSpace.Unit;

    public static Way LifeOf(TableRow row) =>
        Enum.TryParse(row["Life"], ignoreCase: true, out Way way) ? way : throw new FormatException($"unknown life \"{row["Life"]}\"");

    /// <summary>A gesture that plays once.</summary>
    public bool Plays(string gesture) => Has("trigger", gesture);

    /// <summary>A gesture that lasts while it is held.</summary>
    public bool Holds(string gesture) => Has("bool", gesture);

    public XElement ToTemplate()
    {
        // Each entry becomes a puppet object of that name, and the skin manager refers to it by
        // "#" and the same name. Only the first is active; a dress comes second and waits
        // inactive.
        List<(string Name, string Skin)> skins = [(CharacterSystem.CharacterSkinManager.DEFAULT_SKIN_NAME, skin)];
        if (dress.Length > 0) skins.Add((dress, dress));
        // A bubble hangs straight above the head; the tilted camera shortens that.
        var overHead = new Vector3(0, height * Scale / MathF.Cos(float.DegreesToRadians(TownSpace.Upright.X)), 0);
        return Xml.Of("Object", new { name = Id, @base = "Figure" },
            Xml.Of("MachinePlayer", new { data = "cast/" + machine }),
            Xml.Of("MainCharacterAI", new { mainCharacter = Life == Way.Main, speaks = !Flies }),
            Movement(),
            Xml.Of("CharacterFigure", new
            {
                machine = "#root",
                movement = "#root",
                upright = "#upright",
                art = "#art",
                shadow = Flies ? null : "#shadow",
                flightHeight = puppet == "bird" && !Flies ? FlutterHeight : 0,
            }),
            Xml.Of(kind, new { characterName = Id, dialogueOffset = overHead },
                Xml.Of("skinManager", null, Xml.Of("skins", null, skins.Select(x => Xml.Of("item", new { name = x.Name, skin = "#" + x.Name }))))),
            Xml.Of("Object", new { name = "upright" },
                Xml.Of("Object", new { name = "art", scale = Scale }, Flies ? null : Touch(),
                    skins.Select((x, i) => Puppet(x.Name, x.Skin, active: i == 0))),
                Xml.Of("Object", new { name = "shadow", scale = width * Scale, active = !Flies })));
    }

    bool Has(string parameter, string name) => states.Elements(parameter).Any(x => (string?)x.Attribute("name") == name);

    XElement Movement()
    {
        // Names the graph that CastGenerator writes for this zone, so the two paths have to change
        // together.
        var pathfinder = $"{PathfinderManager.Folder}/{Zone.name}";
        return Flies
            ? Xml.Of("BirdMovementController",
                new { pathfinder, pace = FlockPace, stretchX = FlockSpiral, stretchZ = FlockSpiral, ignoreLockedWaypoints = true })
            : Xml.Of("MovementController", new { pathfinder, pace },
                Xml.Of("extraSpeedMovement", new { useExtraSpeedMovement = true, renderers = "#default" }));
    }

    /// <summary>
    /// The area is at least 0.6 wide and high, so that small figures can still be hit: width 0.4
    /// and height 1.8 give 0.6 by 1.8. It lies in the "art" object, so Scale applies after that
    /// minimum.
    /// </summary>
    XElement[] Touch() =>
    [
        Xml.Of("HitArea", new { center = new Vector3(0, height / 2, 0), size = new Vector3(Math.Max(width, 0.6f), Math.Max(height, 0.6f), 0.1f) }),
        Xml.Of("CharacterInteract", new { targetCharacter = "#root" }),
    ];

    // Raised arms, a jump and the marks over its head stay within the extent.
    XElement Puppet(string name, string puppetSkin, bool active) => Xml.Of("Object", new { name, active },
        Xml.Of("Puppet", new { data = "cast/" + puppet, skin = puppetSkin, order = Flies ? 1 : 0, extent = $"-1.1 -0.3 2.2 {height + 1:0.##}" }));
}
