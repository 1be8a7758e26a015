/*
 * Gives names to the numbers that level data and board code share. The enums number kinds of
 * pieces for the board and for the level editor, and some numbers mean different kinds in them, so
 * a value has to be read with the enum it came from. FieldGeneration holds negative codes, which
 * can't clash with a chip id because ChipType starts at 0. The loose constants are settings for
 * bombs, flowerbeds, bottles and drawing.
 */
namespace Match3Engine;

/// <summary>The vocabulary of the board: kinds of chips and their numbers.</summary>
public static partial class Constants
{
    /// <summary>Kinds of chips, goals and board elements; a chip's id holds one of them.</summary>
    public enum ChipType
    {
        /// <summary>
        /// The six colours run from 0 to 5 without a gap, and the board builder checks ranges
        /// against that: a box colour above ChipCyan is refused. Renumbering them would shift those
        /// checks.
        /// </summary>
        ChipRed = 0,
        ChipGreen = 1,
        ChipBlue = 2,
        ChipYellow = 3,
        ChipPurple = 4,
        ChipCyan = 5,
        Pebble = 6,
        Lamp = 7,
        Cap = 8,
        Firework = 9,
        Water = 10,
        StoneGolem = 11,
        Ground = 12,
        GoldFromNugget = 13,
        Coin = 14,
        Lizard = 15,
        Honey = 16,
        ColorBlock = 17,
        Grass = 18,
        Empty = 20,
        Bomb_R0 = 21,
        Bomb_R1 = 22,
        Bomb_R2 = 23,
        Bomb_R3 = 24,
        Rainbow = 25,
        Block = 27,
        Stone = 28,
        Lawnmower = 29,
        OneLevelLock = 30,
        TwoLevelLock = 31,
        NoChip = 32,
        BidirectionalDrill = 38,
        ColorBottle = 39,
        MultiSlotBlock = 40,
        SwapRocket = 41,
        ChipPendant = 50,
        ColoredItem = 1001,
        RiddleBox = 1002,
        IceMushroom = 1003,
        IceChestnut = 1004,
        Pumpkin = 1005,
        SantaHat = 1006,
        Snowflake = 1007,
        ColorBall = 1008,
        ToyBox = 1009,
        DragonRocket = 1010,
        IceBomb = 1011,
        HeartBox = 1012,
    }

    /// <summary>Colours offered by the level editor.</summary>
    public enum SimpleChipType
    {
        RandomColor = -1,
        ChipRed = 0,
        ChipGreen = 1,
        ChipBlue = 2,
        ChipYellow = 3,
        ChipPurple = 4,
        ChipCyan = 5,
        Water = 10,
        Cap = 8,
    }

    /// <summary>Kinds offered by the chip tools of the level editor.</summary>
    public enum GsChipType
    {
        Pebble = 6,
        Lamp = 7,
        Cap = 8,
        /// <summary>
        /// ChipType has another number for this name: there Firework is 9 and 11 is StoneGolem, so
        /// a cast from one enum to the other changes the kind.
        /// </summary>
        Firework = 11,
        ColorBlock = 17,
        /// <summary>
        /// In ChipType 13 is GoldFromNugget, and there is no Ladybug.
        /// </summary>
        Ladybug = 13,
        Bomb_R0 = 21,
        Bomb_R1 = 22,
        Bomb_R2 = 23,
        Bomb_R3 = 24,
        Rainbow = 25,
        Water = 10,
        ColoredItem = 1001,
    }

    /// <summary>Codes of the map from which the first chips are laid.</summary>
    public static class FieldGeneration
    {
        public const int RANDOM_CHIP_MAP_CONST = -2;
        public const int IGNORE_CHIP_MAP_CONST = -3;
        public const int DEFAULT_CHIP_ID = -1;
        public const int DEFAULT_CHIP_MATCH_ID = -1;

        /// <summary>A cell that chips can't reach at the start.</summary>
        public const int EMPTY_AT_START = -5;
    }

    public const int DEFAULT_RENDER_LAYER_ORDER = 20;
    public const float SLOT_IMG_REF_SIZE = 90.0f;
    public const int SCORE_C = 10;
    /// <summary>
    /// The builder takes this plus one as the highest power of a bomb in the ground, so powers 1 to
    /// 4 pass.
    /// </summary>
    public const int BOMB_MAX_RADIUS = 3;
    public const int BOMBS_MAX_CHAIN = 5;
    public const float BOMBS_CHAIN_ENERGY_BOOST = 1.5f;
    public const int FLOWERBED_CHIP_CHANGE_COUNT = 5;
    public const int FLOWERBED_MAX_LEVEL = 3;
    public const float DEFAULT_FLY_CHIP_UPSCALE = 1.0f;
    public const float WAIT_BOMB_APPEAR_EFFECT = 0.1f;
    public const float R2_BOMB_CHANCE = 0.1f;
    public const int CONVERT_TO_POWERUP_MAX_BOMBS_COUNT = 15;
    public const float BOMB_IMPULSE_DURATION = 0.25f;
    public const float BOMB_IMPULSE_LOOP_DURATION = 0.25f;
    public const float BOMB_MIX_RAY_DELAY = 0.15f;
    public const int OUT_OF_RANGE_COLOR = -1;
    public const float COLOR_BOTTLE_FILLING_SPEED = 5.0f;
    public const float COLOR_BOTTLE_UNFILLING_SPEED = 15.0f;
    public const float FLOWERBED_FRUIT_UNFILL_TIME = 0.05f;
    public const float FLOWERBED_WATER_UNFILL_TIME = 0.025f;
    public const int OLD_MAX_FRUIT = 11;
    public const int NEW_MAX_FRUIT = 1000;
}
