namespace Match3Engine;

/// <summary>Melts when something happens beside it.</summary>
public sealed class Snowflake : Chip;
