/*
 * Sets one kind of hole apart by its type alone; its state and its caching on the board come from
 * ClimberHole.
 */
namespace Match3Engine;

public sealed class LizardHole : ClimberHole;
