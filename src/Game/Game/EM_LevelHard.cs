/*
 * Three rising grades from 1, so the default value 0 has no name.
 */
namespace Brisvale.Game;

public enum EM_LevelHard
{
    simple = 1,
    hard = 2,
    super = 3,
}
