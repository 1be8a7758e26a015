namespace Match3Engine;

/// <summary>The version of a level that a player got for a test.</summary>
/// <param name="id">Its place among the versions for his group.</param>
/// <param name="filename">The level file to read.</param>
public sealed record ABTestVariant(int id, string filename);
