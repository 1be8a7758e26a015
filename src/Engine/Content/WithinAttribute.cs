namespace Brisvale.Engine;

/// <summary>
/// On a number, or a list of them, that the content sets and that would hurt players outside of these: the content is named, and the nearest
/// of the two holds.
/// </summary>
[AttributeUsage(AttributeTargets.Field)]
public sealed class WithinAttribute(double least, double most) : Attribute
{
    public double Least => least;

    public double Most => most;
}
