using System.Collections;

namespace Brisvale.Engine;

/// <summary>
/// On a number, or a list of them, that the content sets and that would hurt players outside of these: the content is named, and the nearest
/// of the two holds. In the files of XmlRecords it is only named.
/// </summary>
[AttributeUsage(AttributeTargets.Field | AttributeTargets.Class)]
public sealed class WithinAttribute(double least, double most) : Attribute
{
    public double Least => least;

    public double Most => most;

    /// <summary>On a class: the field of its base for which these are the bounds here.</summary>
    public string Of { get; init; } = "";

    /// <summary>For a list that the game reads in this order.</summary>
    public bool Rises { get; init; }

    /// <summary>The same, from the highest on.</summary>
    public bool Falls { get; init; }

    internal bool IsInOrder(IList numbers)
    {
        for (var i = 1; i < numbers.Count; i++)
            if (Comparer.Default.Compare(numbers[i - 1], numbers[i]) is var order && (Rises && order > 0 || Falls && order < 0))
                return false;
        return true;
    }

    internal object Nearest(object number) =>
        Holds(number) ? number : Convert.ChangeType(Math.Clamp(Convert.ToDouble(number), least, most), number.GetType());

    internal bool Holds(object number) => Convert.ToDouble(number) is var x && x >= least && x <= most;

    internal string Tell(string field, object number) => $"{field}: {number} isn't from {least} to {most}";
}
