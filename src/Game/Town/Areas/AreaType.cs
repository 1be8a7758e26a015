/*
 * Numbers the areas in order without gaps: adding 1 gives the next.
 */
namespace Brisvale.Game;

public enum AreaType
{
    Area0 = 0,
    Area1 = 1,
    Area2 = 2,
    Area3 = 3,
    Area4 = 4,
    Area5 = 5,
    Area6 = 6,
    Area7 = 7,
    Area8 = 8,
    Area9 = 9,
    Area10 = 10,
    Area11 = 11,
    Area12 = 12,
}
