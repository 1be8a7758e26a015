namespace Match3Engine;

/// <summary>A level that is won by collecting things.</summary>
public sealed partial class CollectLevelLogic : LevelLogic;
