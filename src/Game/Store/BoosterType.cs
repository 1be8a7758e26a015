/*
 * Lists the boosters; by default BoostersSettings makes one item for each value.
 */
namespace Brisvale.Game;

public enum BoosterType
{
    Lightning = 0,
    Hammer = 1,
    Bomb = 2,
    Dynamite = 3,
    Warhead = 4,
    TwoBombs = 5,
    DynamiteAndLightning = 6,
    OrangeLighting = 7,
}
