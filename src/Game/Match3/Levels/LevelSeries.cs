namespace Match3Engine;

/// <summary>Levels that are played one after the other: the main ones, or those of a training, an animal area or a season.</summary>
public readonly record struct LevelSeries(Match3Type Type, string Key)
{
    public static LevelSeries Main => new(Match3Type.Default, "");

    /// <summary>Where its files lie among the resources.</summary>
    public string Folder => "leveldesign/" + (Type switch
    {
        Match3Type.Default => "mainlevels",
        Match3Type.Area or Match3Type.Additional => Key,
        _ => $"{Type}/{Key}",
    }).ToLowerInvariant();

    /// <summary>Reads what <see cref="ToString"/> writes; throws a FormatException.</summary>
    public static LevelSeries Parse(string text) => text.Split('/') is [var type, var key] && Enum.TryParse(type, ignoreCase: true, out Match3Type known)
        ? new(known, key)
        : throw new FormatException($"\"{text}\" is no series; write Area/zebras");

    public override string ToString() => $"{Type}/{Key}";
}
