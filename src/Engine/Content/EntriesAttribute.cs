namespace Brisvale.Engine;

/// <summary>
/// On a list that the content sets and from which the game takes an entry by its number, such as a picture for each colour: with fewer of them,
/// the content is named, and the stand-in for a missing picture takes the place of each that isn't there.
/// </summary>
/// <param name="least">How many it needs.</param>
[AttributeUsage(AttributeTargets.Field)]
public sealed class EntriesAttribute(int least) : Attribute
{
    public int Least => least;
}
