namespace Match3Engine;

/// <summary>Locks a chip in every way while something moves it.</summary>
public sealed class FullLockAbility : Ability;
