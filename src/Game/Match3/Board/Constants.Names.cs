/*
 * Gathers the strings by which board code asks for templates, effects, clips, sounds, assets and
 * texts, so that callers share one spelling. Arrays are indexed by colour or bomb radius, which
 * makes the order of their entries part of the contract. SimpleChip, for example, takes
 * "CrushChipRed" for id 0, or "CrushChipRedRain" after a rainbow, and shows no effect from id 7
 * on. DESTROY_CHIP_FUNC spells the DestroyChipFunction method that chip parts declare, so both
 * must be renamed together. GetLocalizationString is the one lookup done here: it goes from a
 * goal's id through the task data to a text key.
 */
using Brisvale.Game;

namespace Match3Engine;

/// <summary>Under which names the board finds its templates, effects, clips and sounds.</summary>
public static partial class Constants
{
    // Object templates.

    public const string EMPTY_SLOT = "SlotEmpty";
    public const string WATER = "Water";
    public const string WALL = "Wall";
    public const string GRASS = "Grass";
    public const string GNOME = "Gnome";
    public const string STONE = "Stone";
    /// <summary>
    /// The template goes by "Nugget"; a search for the constant's own words won't lead to it.
    /// </summary>
    public const string BERRIES_BUSH = "Nugget";
    public const string OBSTACLE = "Obstacle";
    public const string COLLECTOR = "Collector";
    public const string PORTAL = "Portal";
    public const string GROUND = "Ground";
    /// <summary>
    /// Not to be mixed up with Chip.EMPTY_CHIP_TYPE: this names the template, while "Empty" is what
    /// the Empty component writes into chipType.
    /// </summary>
    public const string EMPTY_CHIP = "EmptyChip";
    /// <summary>
    /// The same text is entry 7 of SimpleChipNames, so a renamed template needs both changed. The
    /// chip type is a third string, "FM".
    /// </summary>
    public const string CAP = "Cap";
    /// <summary>
    /// The template has the suffix, the chip type "Pebble" hasn't; comparing chipType with this
    /// constant would never match that type.
    /// </summary>
    public const string PEBBLE = "PebbleChip";
    public const string LOCK = "Lock";
    public const string WEB_LOCK = "WebLock";
    /// <summary>
    /// Equal to LOCK, so the name alone can't tell the two kinds apart.
    /// </summary>
    public const string TWO_LEVEL_LOCK = "Lock";
    public const string FLY_COIN = "FlyCoin";
    public const string FLY_ENERGY = "FlyEnergy";
    public const string FLY_HONEY = "FlyHoney";
    /// <summary>
    /// This and the next two repeat the text of FLY_ENERGY instead of referring to it. Each can get
    /// an effect of its own by changing one string, but a new value for FLY_ENERGY doesn't reach
    /// them.
    /// </summary>
    public const string BOMB_COLLECT = "FlyEnergy";
    public const string LAWNMOWER_COLLECT = "FlyEnergy";
    public const string GRASS_COLLECT = "FlyEnergy";
    public const string TRANSPORTER = "Transporter";
    public const string LIGHTNING = "Lightning";
    public const string SMOOTH_LIGHTNING = "SmoothLightning";
    public const string LIZARD_HOLE = "LizardHole";
    /// <summary>
    /// Chip.LIZARD_CHIP_TYPE has the same text but another job: MayBeRemoved compares it with
    /// chipType. Changing one leaves the other as it was.
    /// </summary>
    public const string LIZARD = "Lizard";
    public const string FIREWORK = "Firework";
    public const string WELL = "Well";
    public const string LAWNMOWER = "Lawnmower";
    public const string BIDIRECTIONAL_DRILL = "BidirectionalDrill";
    public const string GROUND_Diamond = "GroundDiamond";
    public const string COLOR_BOTTLE = "ColorBottle";
    public const string COLORED_ITEM = "ColoredItem";
    public const string MULTY_SLOT_BLOCK = "MultiSlotBlock";
    public const string SWAPROCKET = "SwapRocket";
    public const string RIDDLE_BOX = "RiddleBox";
    public const string ICE_MUSHROOM = "IceMushroom";
    public const string DUMMY_CHIP = "DummyChip";
    public const string PUMPKIN_CHIP = "Pumpkin";
    public const string SANTA_HAT = "SantaHat";
    public const string SNOWFLAKE = "Snowflake";
    public const string COLOR_BALL = "ColorBall";
    public const string TOY_BOX = "ToyBox";
    public const string DRAGON_ROCKET = "DragonRocket";
    public const string ICE_BOMB = "IceBomb";
    public const string HEART_BOX = "HeartBox";
    public const string ICE_ABILITY = "IceAbility";
    public const string ICE_CHESTNUT_ABILITY = "IceChestnut";
    public const string FULL_LOCK_ABILITY = "FullLockAbility";
    public const string HONEY_ABILITY = "HoneyAbility";
    public const string BURN_POINT = "BurnPoint";

    /// <summary>By colour; 6 is the turquoise chip, 7 the cap.</summary>
    public static readonly string[] SimpleChipNames =
    [
        "SimpleChipRed", "SimpleChipGreen", "SimpleChipBlue", "SimpleChipYellow", "SimpleChipPurple", "SimpleChipOrange",
        "SimpleChipTurquoise", "Cap",
    ];

    /// <summary>Crush effects of plain chips, by colour.</summary>
    public static readonly string[] SimpleChipCrushNames =
    [
        "CrushChipRed", "CrushChipGreen", "CrushChipBlue", "CrushChipYellow", "CrushChipPurple", "CrushChipCyan",
        "CrushChipOrange",
    ];

    /// <summary>Bombs by radius, then the rainbow.</summary>
    public static readonly string[] BombNames = ["Bomb_R0", "Bomb_R1", "Bomb_R2", "Bomb_R3", "Rainbow"];

    // Effects.

    public const string FROST_BOOM_EFFECT = "Frost_Boom";
    public const string FLY_PARTICLES_EFFECT = "FlyParticle";
    /// <summary>
    /// Two sounds below are called "RopeCrush" too. Effect and sound are separate constants, so
    /// either can be renamed without the other.
    /// </summary>
    public const string LOCK_CRUSH_EFFECT = "RopeCrush";
    public const string FIREWORK_CRUSH_EFFECT = "BombCorn_Boom";
    public const string BOMB_APPEAR_EFFECT = "Bomb_Appear";
    public const string HONEY_CRUSH_EFFECT = "HoneyCrush";
    public const string RAINBOW_CRUSH_EFFECT = "Rainbow_Boom_small";
    public const string RAINBOW_MIX_CRUSH_EFFECT = "Rainbow_Boom";
    public const string ROCKET_EFFECT = "Rocket";
    public const string HAMMER_BOOSTER_EFFECT = "Raker";
    public const string DRAGON_ROCKET_FLY_EFFECT = "DragonRocketFly";
    public const string SWAP_CHIP_EFFECT = "MatchEffect";
    public const string POKE_CHIP_EFFECT = "PokeEffect";
    public const string ICE_CRUSH_EFFECT = "IceCrush";
    /// <summary>
    /// Soil, stone, bottle and block share one effect under four constants. To give stone its own
    /// look, change that constant alone; to rename the shared effect, change all four.
    /// </summary>
    public const string SOIL_CRUSH_EFFECT = "BlockCrush";
    public const string STONE_CRUSH_EFFECT = "BlockCrush";
    public const string BOTTLE_CRUSH_EFFECT = "BlockCrush";
    public const string BLOCK_CRUSH_EFFECT = "BlockCrush";
    public const string HAMMER_BOOSTER_CRUSH_EFFECT = "RakerCrush";
    public const string RAINBOW_CHIPS_DEFEAT_EFFECT = "ChipDefeatEffect";
    public const string COLLECT_ITEM_ON_TARGET_EFFECT = "GetElement_match3";
    public const string ICE_CLICK_EFFECT = "Star_glare";
    public const string COLLAPSE_BOMB_EFFECT = "Bomb_Appear_Match";
    public const string HONEY_CLICK_EFFECT = "HoneyTap";
    /// <summary>
    /// Blocks and flowerbeds share the tap effect but not the crush: "BlockCrush" for the one,
    /// "WoodCrush" for the other.
    /// </summary>
    public const string BLOCK_CLICK_EFFECT = "WoodTap";
    public const string COLOR_BOTTLE_CLICK_EFFECT = "StarTap";
    public const string FLOWERBED_CLICK_EFFECT = "WoodTap";
    public const string FLOWERBED_CRUSH_EFFECT = "WoodCrush";
    public const string WALL_CLICK_EFFECT = "WallTap";
    public const string STONE_CLICK_EFFECT = "StoneTap";
    public const string SNOWFLAKE_CLICK_EFFECT = "SnowTap";
    /// <summary>
    /// Ends in "Crash", as do the toy box and heart box effects, where others end in "Crush". The
    /// spelling is part of the name.
    /// </summary>
    public const string SNOWFLAKE_CRUSH_EFFECT = "SnowCrash";
    public const string TOYBOX_CLICK_EFFECT = "RedBoxTap";
    public const string TOYBOX_CRUSH_EFFECT = "RedBoxCrash";
    public const string COLORBALL_CLICK_EFFECT = "StarTap";
    public const string HEARTBOX_CLICK_EFFECT = "StoneHeartTap";
    public const string HEARTBOX_CRUSH_EFFECT = "StoneHeartCrash";
    /// <summary>
    /// Lines have a name for each pairing of once or triple with horizontal or vertical, 2 x 2 = 4;
    /// a cross covers both directions, so two names are enough.
    /// </summary>
    public const string BOMB_MIX_LINE_ONCE_HORIZONTAL = "Ray_line_once_horizontal";
    public const string BOMB_MIX_LINE_ONCE_VERTICAL = "Ray_line_once_vertical";
    public const string BOMB_MIX_LINE_TRIPLE_HORIZONTAL = "Ray_line_triple_horizontal";
    public const string BOMB_MIX_LINE_TRIPLE_VERTICAL = "Ray_line_triple_vertical";
    public const string BOMB_MIX_CROSS_ONCE = "Ray_cross_once";
    public const string BOMB_MIX_CROSS_TRIPLE = "Ray_cross_triple";

    /// <summary>By bomb radius.</summary>
    public static readonly string[] BombCrushEffects = ["Bomb_R0_Boom", "Bomb_R1_Boom", "Bomb_R2_Boom", "Bomb_R3_Boom"];

    /// <summary>By bomb radius.</summary>
    public static readonly string[] BombBlotEffects = ["Bomb_R0_Blot", "Bomb_R1_Blot", "Bomb_R2_Blot", "Bomb_R3_Blot"];

    // Clips.

    public const string BLOCK_CRUSH_ANIM = "BlockCrush";
    public const string BOTTLE_CRUSH_ANIM = "BottleBung";
    /// <summary>
    /// Stone borrows a clip named after grass, though its effect and sound are both "BlockCrush".
    /// Whoever changes that clip changes the end of stones as well.
    /// </summary>
    public const string STONE_CRUSH_ANIM = "GrassFadeOut";
    public const string HONEY_CRUSH_ANIM = "BlockCrush";
    public const string CHIP_BORN_ANIM = "ChipBorn";
    public const string CHIP_HIDE_ANIM = "ChipHide";
    /// <summary>
    /// Chip.Flashing plays this when the hint has no direction (WantTo.Null); otherwise it takes
    /// one of the four ChipWant clips. StopFlashing rewinds this one along with those.
    /// </summary>
    public const string FLASHING_ANIM = "Flashing";
    public const string RAINBOW_CHIPS_DEFEAT_ANIM = "RainbowDefeat";
    public const string DRAGON_ROCKET_ACTIVATE_ANIM = "StartDragonRocket";

    // Sounds.

    public const string COINS_ADD_SOUND = "CoinsAdd";
    public const string COIN_GET_SOUND = "GetCoin";
    public const string MATCH_FLY = "MatchFly";
    public const string JAM_BOTTOM_SOUND = "JamBottom";
    /// <summary>
    /// SimpleChip plays it when a chip goes to a goal and when it bursts in the ordinary way; a
    /// burst by rainbow has the sound "chipDestroyFromRainbow" instead.
    /// </summary>
    public const string CHIP_CRUSH_SOUND = "ChipCrush";
    /// <summary>
    /// Played as a chip lands, provided that no conveyor carries it and the session's matching
    /// count is above 0.
    /// </summary>
    public const string CHIP_HIT_SOUND = "ChipHit";
    public const string ICE_CRUSH_SOUND = "IceCrush";
    public const string LOCK_CRUSH_SOUND = "RopeCrush";
    public const string ROPE_CRUSH_SOUND = "RopeCrush";
    public const string GRASS_CRUSH_SOUND = "GrassCrush";
    public const string BLOCK_CRUSH_SOUND = "BlockCrush";
    public const string BOTTLE_CRUSH_SOUND = "BlockCrush";
    public const string STONE_CRUSH_SOUND = "BlockCrush";
    public const string FLASK_FILL_SOUND = "FlaskFill";
    public const string RAINBOW_CRUSH_SOUND = "RainbowCrush";
    public const string RAINBOW_TILE_CHARGE_SOUND = "TileCharge";
    public const string RAINBOW_CREATE_SOUND = "CreateRainbow";
    public const string BOMB_CREATE_SOUND = "CreateBomb";
    public const string TIME_WARNING_SOUND = "TimeWarning";
    public const string YOU_WIN_SOUND = "YouWin";
    public const string YOU_LOSE_SOUND = "YouLose";
    public const string SWAP_FAILED_SOUND = "SwapFailed";
    public const string SWAP_SUCCESS_SOUND = "SwapSuccess";
    public const string BUY_SOUND = "Buy";
    public const string TILES_TAP_SOUND = "TapTiles";
    public const string TILES_JELLY_TAP_SOUND = "TapJellyTiles";
    public const string TILES_STONE_TAP_SOUND = "TapStoneTiles";
    public const string TILES_TIED_TAP_SOUND = "TapTiedTiles";
    public const string ROCKET_FLY_SOUND = "RocketFly";
    public const string UNIQUE_OBJECT_APPEAR_SOUND = "UniqueObjectAppearSound";
    /// <summary>
    /// Starts in lower case, unlike its neighbours; C# compares strings by case, so keep it when
    /// copying the name.
    /// </summary>
    public const string FAKE_MOVE_SOUND = "fakeMoveSound";
    public const string SNOWFLAKE_CLICK_SOUND = "click_ice";
    public const string DRAGON_ROCKET_FLY_SOUND = "Launch3";

    /// <summary>By bomb radius.</summary>
    public static readonly string[] BombCrushSounds = ["Bomb0Crush", "Bomb1Crush", "Bomb2Crush", "Bomb3Crush"];

    // Messages, data assets, sorting layers and texts.

    public const string DESTROY_CHIP_FUNC = "DestroyChipFunction";
    /// <summary>
    /// These paths are keys for ResourceManager.GetResource, which is also told the asset's type,
    /// so path and type have to fit each other.
    /// </summary>
    public const string PATH_TO_COLORBALL_BUILD_SETTINGS = "Match3/ColorBallResource";
    public const string PATH_TO_DRAGON_ROCKET_BUILD_SETTINGS = "Match3/DragonRocketResource";
    public const string PATH_TO_DRAGON_ROCKET_FLY_BUILD_SETTINGS = "Match3/DragonRocketFlyResource";
    public const string PATH_TO_COLORED_ITEM_BUILD_SETTINGS = "Match3/ColoredItemResource";
    /// <summary>
    /// Read by GetLocalizationString. When no asset is found under this path, or it has no key for
    /// the id, the result is an empty string, not null.
    /// </summary>
    public const string PATH_TO_TASK_SETTINGS = "Match3/TaskDataBase";
    /// <summary>
    /// ArtRootDummy reports this layer for pieces without pictures, so callers get a usable name
    /// instead of null.
    /// </summary>
    public const string DEFAULT_RENDER_LAYER = "Default";
    public const string PARTICLES_RENDER_LAYER = "Particles";
    /// <summary>
    /// From here to the last constant, the values are text keys, not words to show to the player.
    /// </summary>
    public const string COLLECT_GNOME_LOC = "CollectGnome";
    public const string COLLECT_JAM_LOC = "CollectJam";
    public const string COLLECT_NUT_LOC = "CollectNut";
    public const string CLEAR_HONEY = "ClearHoney";
    public const string COLLECT_LIZARD = "CollectLizards";
    public const string COLLECT_ICE_MUSHROOM_LOC = "CollectIceMushroom";

    /// <summary>The key of a goal's text.</summary>
    /// <param name="id">The goal item.</param>
    public static string GetLocalizationString(int id) =>
        ResourceManager.GetResource<TaskDataBase>(PATH_TO_TASK_SETTINGS)?.GetLocalizationKeyByID(id) ?? "";
}
