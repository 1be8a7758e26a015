namespace Match3Engine;

/// <summary>Series of levels; all but the main one have keys.</summary>
public enum Match3Type
{
    Default = 0,
    Area = 1,
    Additional = 2,
    Event = 3,
    Training = 4,
    Business = 5,
    Kestrel = 6,
}
