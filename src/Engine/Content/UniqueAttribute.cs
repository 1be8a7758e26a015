namespace Brisvale.Engine;

/// <summary>
/// On a field by which the game finds a record in a list that the content sets: no two of them may have the same there, else only the first
/// one counts. Several such fields hold together.
/// </summary>
[AttributeUsage(AttributeTargets.Field)]
public sealed class UniqueAttribute : Attribute;
