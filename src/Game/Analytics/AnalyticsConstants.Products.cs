/*
 * Turns the game's own types into the ids and names of the reports. Boosters bring their report
 * values with them, while currencies, rewards and kinds of levels are matched in a switch. What
 * has no case gets a fallback instead of an exception, and the fallback differs from method to
 * method.
 */
using Match3Engine;

namespace Brisvale.Game;

/// <summary>The numbers and names under which the things of the game are reported.</summary>
public static partial class AnalyticsConstants
{
    /// <summary>
    /// Gives 0 when Booster.Of finds nothing.
    /// </summary>
    public static int GetBoosterId(BoosterType type) => Booster.Of(type)?.ReportId ?? 0;

    public static (int Id, string Name) GetProductByBooster(BoosterType boosterType) => Booster.Of(boosterType)?.Product ?? (0, "");

    /// <summary>
    /// Stars are reported as Keys. A currency without a case goes out as its enum number and name.
    /// </summary>
    public static (int Id, string Name) GetProductByCurrency(SoftCurrencyType type) => type switch
    {
        SoftCurrencyType.Stars => (Plover_PRODUCT_KEYS_ID, Plover_PRODUCT_KEYS),
        SoftCurrencyType.Coins => (Plover_PRODUCT_GOLD_ID, Plover_PRODUCT_GOLD),
        SoftCurrencyType.Materials => (Plover_PRODUCT_MATERIALS_ID, Plover_PRODUCT_MATERIALS),
        _ => ((int)type, type.ToString()),
    };

    /// <summary>
    /// Null also ends in the last case. Both refill rewards count as Lives, whatever their size.
    /// </summary>
    public static (int Id, string Name) GetProductByReward(BaseReward? reward) => reward switch
    {
        CoinsReward => (Plover_PRODUCT_GOLD_ID, Plover_PRODUCT_GOLD),
        BoosterReward booster => GetProductByBooster(booster.GetBoosterType()),
        LivesRefillReward or OneLiveRefillReward => (Plover_PRODUCT_LIVES_ID, Plover_PRODUCT_LIVES),
        _ => (0, ""),
    };

    /// <summary>
    /// The numbers differ from those of GetLevelTypeId for the same level: Training is 16 here and
    /// 10 there.
    /// </summary>
    public static int GetMovementSourceId(Match3Type type) => type switch
    {
        Match3Type.Additional => Plover_MOVEMENT_SOURCE_TYPE_ANIMAL_LEVEL,
        Match3Type.Training => Plover_MOVEMENT_SOURCE_TYPE_TRAINING_LEVEL,
        Match3Type.Business => Plover_MOVEMENT_SOURCE_TYPE_BUSSINES_LEVEL,
        _ => Plover_MOVEMENT_SOURCE_TYPE_MAIN_LEVEL,
    };

    public static int GetLevelTypeId(Match3Type type) => type switch
    {
        Match3Type.Additional => Plover_LEVEL_TYPE_ID_ANIMAL,
        Match3Type.Training => Plover_LEVEL_TYPE_ID_TRAINING,
        Match3Type.Business => Plover_LEVEL_TYPE_ID_BUSSINES,
        _ => Plover_LEVEL_TYPE_ID_MAIN,
    };

    /// <summary>
    /// Training is matched together with its key, so a key that is not listed counts as a regular
    /// level. TigerMaleJump gives 15 and "Tiger traning_TigerMaleJump".
    /// </summary>
    public static (int Id, string Name) GetMatch3Category(Match3Type type, string key) => (type, key) switch
    {
        (Match3Type.Additional, _) => (Plover_CATEGORY_TYPE_ID_ANIMALS_LEVEL, Plover_CATEGORY_TYPE_NAME_ANIMALS_LEVEL),
        (Match3Type.Training, TIGER_MALE_JUMP) => (Plover_CATEGORY_TYPE_ID_TIGER_LEVEL, "Tiger traning_" + key),
        (Match3Type.Training, PANTHER_MALE_JUMP or PANTHER_MALE_SALTO) => (Plover_CATEGORY_TYPE_ID_PANTHER_LEVEL, "panther traning_" + key),
        (Match3Type.Training, LION_MALE_JUMP or LION_MALE_JUMP_FAIL) => (Plover_CATEGORY_TYPE_ID_LION_LEVEL, "Lion traning_" + key),
        (Match3Type.Business, _) => (Plover_CATEGORY_TYPE_ID_FOOD_CART_LEVEL, "Food cart upgrade level_" + key),
        _ => (Plover_CATEGORY_TYPE_ID_REGULAR_LEVEL, Plover_CATEGORY_TYPE_NAME_REGULAR_LEVEL),
    };

    public static string GetBusinessName(string name) => name == "HotDogBus" ? Plover_PRODUCT_FOODCART : name;
}
