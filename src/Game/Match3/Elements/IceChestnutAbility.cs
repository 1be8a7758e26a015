namespace Match3Engine;

/// <summary>A chestnut that freezes its neighbours when it bursts.</summary>
public sealed class IceChestnutAbility : Ability;
