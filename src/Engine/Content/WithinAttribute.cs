using System.Collections;

namespace Brisvale.Engine;

/// <summary>
/// On a number, or a list of them, that the content sets and that would hurt players outside of these: the content is named, and the nearest
/// of the two holds. In the files of XmlRecords it is only named.
/// </summary>
/// <param name="least">The lowest that makes sense.</param>
/// <param name="most">The highest.</param>
/// <param name="of">On a class: the field of its base for which these are the bounds here.</param>
/// <param name="rises">For a list that the game reads in this order, or a field of the records in one.</param>
/// <param name="falls">For a list that the game reads from the highest on, or a field of the records in one.</param>
// Properties in place of parameters would end the game on Wine: see docs/engine.md.
[AttributeUsage(AttributeTargets.Field | AttributeTargets.Class)]
public sealed class WithinAttribute(double least, double most, string of = "", bool rises = false, bool falls = false) : Attribute
{
    public double Least => least;

    public double Most => most;

    public string Of => of;

    /// <summary>In which way they have to follow each other.</summary>
    internal string Order => rises ? "rise" : "fall";

    internal bool IsInOrder(IList numbers)
    {
        for (var i = 1; i < numbers.Count; i++)
            if (!IsInOrder(numbers[i - 1], numbers[i]))
                return false;
        return true;
    }

    internal bool IsInOrder(object? earlier, object? later) =>
        Comparer.Default.Compare(earlier, later) is var order && !(rises && order > 0 || falls && order < 0);

    internal object Nearest(object number) =>
        Holds(number) ? number : Convert.ChangeType(Math.Clamp(Convert.ToDouble(number), least, most), number.GetType());

    internal bool Holds(object number) => Convert.ToDouble(number) is var x && x >= least && x <= most;

    internal string Tell(string field, object number) => $"{field}: {number} isn't from {least} to {most}";
}
