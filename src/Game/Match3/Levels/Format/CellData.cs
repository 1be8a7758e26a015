using System.ComponentModel;
using System.Globalization;
using System.Xml.Serialization;

namespace Match3Level;

/// <summary>One cell of a level file. Members at their default are left out of the file.</summary>
public sealed class CellData
{
    [XmlAttribute("exists"), DefaultValue(false)]
    public bool exists;

    /// <summary>New chips enter the board here.</summary>
    [XmlAttribute("isG"), DefaultValue(false)]
    public bool birth;

    /// <summary>What lies here at the start: a chip, or one of the board elements 32, 38, 39, 40; −1 is chance.</summary>
    [XmlAttribute("tile"), DefaultValue(-1)]
    public int tile = -1;

    /// <summary>Carried things leave the board below this cell.</summary>
    [XmlAttribute("isEx"), DefaultValue(false)]
    public bool collector;

    /// <summary>Layers.</summary>
    [XmlAttribute("grs"), DefaultValue(0), Within(0, 2)]
    public int grass;

    [XmlAttribute("isW"), DefaultValue(false)]
    public bool isWater;

    [XmlAttribute("box"), DefaultValue("")]
    public string? box;

    [XmlAttribute("bx_lvl"), DefaultValue(0)]
    public int boxLevel;

    [XmlAttribute("box_color"), DefaultValue(-1)]
    public int boxColor = -1;

    [XmlAttribute("lcks"), DefaultValue(0)]
    public int locks;

    [XmlAttribute("isLckFlp"), DefaultValue(false)]
    public bool isLockFlipped;

    /// <summary>1 to 4 bombs of radius 0 to 3, 41 a swap rocket, others above 4 a rainbow.</summary>
    [XmlAttribute("epdType"), DefaultValue(0)]
    public int bombPower;

    /// <summary>A flowerbed; tile tells which.</summary>
    [XmlAttribute("isChipBase"), DefaultValue(false)]
    public bool isGemBox;

    [XmlAttribute("ice"), DefaultValue(0)]
    public int ice;

    /// <summary>Moves under a cap.</summary>
    [XmlAttribute("c_fm"), DefaultValue(0)]
    public int countFreeMoves;

    [XmlAttribute("wl"), DefaultValue(false)]
    public bool wallLeft;

    [XmlAttribute("wr"), DefaultValue(false)]
    public bool wallRight;

    [XmlAttribute("wt"), DefaultValue(false)]
    public bool wallUpper;

    [XmlAttribute("wb"), DefaultValue(false)]
    public bool wallDown;

    /// <summary>Number of the conveyor; 0 is none.</summary>
    [XmlAttribute("tp_idx"), DefaultValue(0)]
    public int transporter_idx;

    [XmlAttribute("tp_step"), DefaultValue(0)]
    public int transporter_step;

    [XmlAttribute("tp_is_tile"), DefaultValue(false)]
    public bool transporter_isTile;

    /// <summary>Portal n leads to portal −n.</summary>
    [XmlAttribute("ptl_idx"), DefaultValue(0)]
    public int portal;

    /// <summary>Goes before tile for the chip at the start.</summary>
    [XmlAttribute("id"), DefaultValue(-1)]
    public int id = -1;

    [XmlAttribute("grd"), DefaultValue("")]
    public string? ground;

    [XmlAttribute("stn"), DefaultValue("")]
    public string? stone;

    [XmlAttribute("psble"), DefaultValue(false)]
    public bool isPassable;

    /// <summary>Above 0, honey.</summary>
    [XmlAttribute("slm"), DefaultValue(0)]
    public int slime;

    [XmlAttribute("ngt"), DefaultValue(0)]
    public int nugget;

    /// <summary>A hole that climbers come from.</summary>
    [XmlAttribute("clb_b_point"), DefaultValue(false)]
    public bool lizardBirth;

    [XmlAttribute("clb_plus"), DefaultValue(false)]
    public bool lizardExtBirth;

    [XmlAttribute("bottleCapacity"), DefaultValue(-1)]
    public int bottleCapacity = -1;

    /// <summary>Colours with commas between.</summary>
    [XmlAttribute("bottleTargetColors"), DefaultValue("")]
    public string? bottleTargetColors;

    [XmlAttribute("width"), DefaultValue(0)]
    public int width;

    [XmlAttribute("height"), DefaultValue(0)]
    public int height;

    [XmlAttribute("pumpkinCapacity"), DefaultValue(-1)]
    public int pumpkinCapacity = -1;

    [XmlAttribute("coloredItemTargetColors"), DefaultValue("")]
    public string? coloredItemTargetColors;

    [XmlAttribute("riddleBoxSpawnMoves"), DefaultValue(0)]
    public int riddleBoxSpawnMoves;

    [XmlAttribute("riddleBoxSpawnCount"), DefaultValue(0)]
    public int riddleBoxSpawnCount;

    [XmlAttribute("colorBallColor"), DefaultValue(-1)]
    public int colorBallColor = -1;

    [XmlAttribute("toyInside"), DefaultValue(false)]
    public bool toyInside;

    [XmlAttribute("toyBoxPowerLevel"), DefaultValue(1)]
    public int toyBoxPowerLevel = 1;

    [XmlAttribute("iceBombHP"), DefaultValue(1)]
    public int hp = 1;

    [XmlAttribute("IceBombMoveDelay"), DefaultValue(1)]
    public int IceBombMoveDelay = 1;

    [XmlArray("riddleBoxItems"), XmlArrayItem("RiddleBoxItems")]
    public List<RiddleBoxItems>? riddleBoxItems;

    [XmlAttribute("isWell"), DefaultValue(false)]
    public bool isWell;

    /// <summary>Colour of the climber here, or of the hole; −1 is any colour, 11 a golem.</summary>
    [XmlIgnore]
    public int? lizardColor;

    /// <summary>Colour of the firework here.</summary>
    [XmlIgnore]
    public int? helpBonusColor;

    [XmlAttribute("clb_clr")]
    public string? lizardColorValue
    {
        get => Write(lizardColor);
        set => lizardColor = Read(value);
    }

    [XmlAttribute("h_bns_clr")]
    public string? helpBonusColorValue
    {
        get => Write(helpBonusColor);
        set => helpBonusColor = Read(value);
    }

    /// <summary>The serializer asks: an empty list is left out of the file.</summary>
    public bool ShouldSerializeriddleBoxItems() => riddleBoxItems is { Count: > 0 };

    static string? Write(int? x) => x?.ToString(CultureInfo.InvariantCulture);

    static int? Read(string? text) =>
        int.TryParse(text, NumberStyles.Integer, CultureInfo.InvariantCulture, out var x) ? x : null;
}
