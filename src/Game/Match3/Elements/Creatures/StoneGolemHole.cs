/*
 * A separate type without members of its own; ClimberHole supplies its state and its caching on
 * the board.
 */
namespace Match3Engine;

public sealed class StoneGolemHole : ClimberHole;
