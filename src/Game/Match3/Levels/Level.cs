namespace Match3Engine;

/// <summary>What the content means by a level's number: a main level, or one of the series that the number stands with.</summary>
public static class Level;

/// <summary>Its numbers of levels count in this series.</summary>
public interface IOfSeries
{
    LevelSeries Series { get; }
}
