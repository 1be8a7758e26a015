namespace Match3Engine;

/// <summary>A layer of ice over a chip, made during play.</summary>
public sealed class IceAbility : Ability;
