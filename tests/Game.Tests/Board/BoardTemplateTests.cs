/*
 * Looks up the board's templates by name and checks that each has the expected component class
 * and, where it matters, an id and something to show. Two tables feed the theories, one row per
 * template; Find does the lookup and the class check, and HasPicture decides whether anything can
 * be seen. Every row runs in a fresh headless App, created with the test instance and disposed
 * after it.
 */
using Match3Engine;
using Xunit;

namespace Brisvale.Game.Tests;

/// <summary>Every piece that the board asks for by name is there, with its own class, id and picture.</summary>
public sealed class BoardTemplateTests : IDisposable
{
    readonly App app = App.Headless();

    /// <summary>
    /// Each row gives the template name, the exact class and the chip id, where null leaves the id
    /// unchecked, as for DebrisChip. Ids are not unique across classes: Cap and LampChip share 8,
    /// and Lizard0 has 0 like the red chip. One class can also serve several templates, as Lamp
    /// does with ids 8 and 50.
    /// </summary>
    public static TheoryData<string, Type, int?> Chips => new()
    {
        { "SimpleChipRed", typeof(SimpleChip), 0 }, { "SimpleChipGreen", typeof(SimpleChip), 1 },
        { "SimpleChipBlue", typeof(SimpleChip), 2 }, { "SimpleChipYellow", typeof(SimpleChip), 3 },
        { "SimpleChipPurple", typeof(SimpleChip), 4 }, { "SimpleChipOrange", typeof(SimpleChip), 5 },
        { "SimpleChipTurquoise", typeof(SimpleChip), 10 },
        { "Bomb_R0", typeof(Bomb), 21 }, { "Bomb_R1", typeof(Bomb), 22 }, { "Bomb_R2", typeof(Bomb), 23 }, { "Bomb_R3", typeof(Bomb), 24 },
        { "Rainbow", typeof(Rainbow), 25 }, { "SwapRocket", typeof(SwapRocket), 41 }, { "Firework", typeof(Firework), 9 },
        { "DragonRocket", typeof(DragonRocket), 1010 },
        { "Cap", typeof(Cap), 8 }, { "PebbleChip", typeof(Pebble), 6 }, { "LampChip", typeof(Lamp), 8 }, { "ChipPendant", typeof(Lamp), 50 },
        { "DebrisChip", typeof(Lamp), null }, { "Ground", typeof(Ground), 12 },
        { "Lizard0", typeof(Lizard), 0 }, { "Lizard1", typeof(Lizard), 1 }, { "Lizard2", typeof(Lizard), 2 },
        { "Lizard3", typeof(Lizard), 3 }, { "Lizard4", typeof(Lizard), 4 }, { "Lizard5", typeof(Lizard), 5 },
        { "StoneGolem11", typeof(StoneGolem), 11 }, { "ColoredItem", typeof(ColoredItem), 1001 }, { "RiddleBox", typeof(RiddleBox), 1002 },
        { "IceMushroom", typeof(IceMushroom), 1003 }, { "SantaHat", typeof(SantaHat), 1006 }, { "Snowflake", typeof(Snowflake), 1007 },
        { "ColorBall", typeof(ColorBall), 1008 }, { "ToyBox", typeof(ToyBox), 1009 }, { "IceBomb", typeof(IceBomb), 1011 },
        { "HeartBox", typeof(HeartBox), 1012 },
    };

    /// <summary>
    /// These pieces have no id to compare. A template name often differs from its class, such as
    /// Block for WoodenBox or Ice for Shell, so renaming either side means changing the row here.
    /// </summary>
    public static TheoryData<string, Type> Pieces => new()
    {
        { "SlotEmpty", typeof(Slot) }, { "Water", typeof(Water) }, { "Grass", typeof(Grass) }, { "Wall", typeof(Wall) },
        { "Obstacle", typeof(Obstacle) }, { "Collector", typeof(Collector) }, { "Transporter", typeof(Transporter) },
        { "Portal", typeof(Portal) }, { "TreasureMap", typeof(TreasureMap) }, { "Gnome", typeof(Gnome) },
        { "LizardHole", typeof(LizardHole) }, { "StoneGolemHole", typeof(StoneGolemHole) },
        { "Block", typeof(WoodenBox) }, { "Stone", typeof(Stone) }, { "Nugget", typeof(Nugget) }, { "Well", typeof(Well) },
        { "Flowerbed00", typeof(Flowerbed) }, { "Flowerbed01", typeof(Flowerbed) }, { "Flowerbed02", typeof(Flowerbed) },
        { "Flowerbed03", typeof(Flowerbed) }, { "Flowerbed04", typeof(Flowerbed) }, { "Flowerbed05", typeof(Flowerbed) },
        { "Lawnmower", typeof(Lawnmower) }, { "BidirectionalDrill", typeof(BidirectionalDrill) },
        { "ColorBottle", typeof(ColorBottle) }, { "MultiSlotBlock", typeof(MultiBlock) },
        { "Ice", typeof(Shell) }, { "WebLock", typeof(Lock) }, { "LockR", typeof(LockR) }, { "EmoteAbility", typeof(EmoteAbility) },
        { "HoneyAbility", typeof(HoneyAbility) }, { "IceAbility", typeof(IceAbility) }, { "IceChestnut", typeof(IceChestnutAbility) },
        { "Pumpkin", typeof(Pumpkin) }, { "FlyGoldFromNugget", typeof(NuggetCollect) }, { "GroundDiamond", typeof(GroundDiamond) },
    };

    public void Dispose() => app.Dispose();

    [Theory]
    [MemberData(nameof(Chips))]
    public void A_chip_has_its_class_its_id_and_a_picture(string name, Type type, int? id)
    {
        var template = Find(name, type);
        // Fetching by the common type Chip lets one test body serve all the classes in the table;
        // Find has already checked the exact one.
        var chip = template.Get<Chip>()!;
        // The pattern matches only a value that isn't null, so a row without an id skips this
        // check.
        if (id is { } number) Assert.Equal(number, chip.id);
        Assert.True(chip.artRoot != null && chip.artRootComponent != null, "the board moves and sorts its art");
        Assert.True(HasPicture(template), "nothing to see");
    }

    [Theory]
    [MemberData(nameof(Pieces))]
    public void A_piece_has_its_class_and_a_picture(string name, Type type) => Assert.True(HasPicture(Find(name, type)), "nothing to see");

    /// <summary>
    /// Only the name is looked up, with no demand on class or picture, so a row passes as soon as
    /// the template exists.
    /// </summary>
    [Theory]
    [InlineData("Raker")]
    [InlineData("Tap_Water")]
    [InlineData("Tap_Ice_Fog")]
    [InlineData("FlyCoin")]
    [InlineData("FlyEnergy")]
    [InlineData("FlyHoney")]
    [InlineData("FlyParticle")]
    [InlineData("BurnPoint")]
    [InlineData("Lightning")]
    [InlineData("SmoothLightning")]
    [InlineData("Grass_collect")]
    [InlineData("ColorBottleCollect")]
    [InlineData("Rocket")]
    [InlineData("DragonRocketFly")]
    [InlineData("Lock")]
    public void A_loose_object_is_there(string name) => Assert.True(Templates.Has(name));

    [Fact]
    public void Pieces_that_nobody_sees_have_their_class()
    {
        Assert.Equal(20, Find("EmptyChip", typeof(Empty)).Get<Chip>()!.id);
        // The result is dropped because the assertions inside Find are the whole test for these
        // two.
        Find("DummyChip", typeof(DummyChip));
        Find("FullLockAbility", typeof(FullLockAbility));
    }

    [Fact]
    public void Templates_below_resources_are_found_by_their_path()
    {
        // The doubled slash is deliberate: the lookup has to treat it as a single one. The unknown
        // path below must give null and not throw.
        var icon = Assets.Load<SceneObject>("UI/Match3/Boosters//hammer");
        Assert.True(icon != null && icon.Get<Picture>()!.Sprite != null);
        Assert.True(Assets.Load<SceneObject>("UI/Match3/Boosters/Nothing") == null);
    }

    /// <summary>
    /// Returns the template after checking that it exists and carries the class, so callers need no
    /// null check of their own.
    /// </summary>
    static SceneObject Find(string name, Type type)
    {
        var template = Templates.Get(name);
        Assert.True(template != null, "no such template");
        var parts = new List<Component>();
        template.GetAll(parts);
        // Types are compared for equality, so a subclass of the expected class does not count, as
        // it would with an "is" test.
        Assert.Contains(parts, x => x.GetType() == type);
        return template;
    }

    /// <summary>
    /// One hit is enough: a view with a sprite, a puppet with data, a bordered tile, or a slot with
    /// its typeAsprite set.
    /// </summary>
    static bool HasPicture(SceneObject template)
    {
        var views = new List<SpriteView>();
        // Views that are switched off count as well, since a template may hold a picture that is
        // only shown later in play.
        template.FindAll(views, inactive: true);
        // These show one when they know their neighbours or their place.
        return views.Exists(x => x.Sprite != null) || template.Find<Puppet>(inactive: true) is { Data: not null } ||
            template.Get<BorderedTile>() != null || template.Get<Slot>() is { typeAsprite: not null };
    }
}
