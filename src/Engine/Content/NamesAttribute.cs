namespace Brisvale.Engine;

/// <summary>
/// On a text that the content sets: it is the name of one of these. On a number, or a list of them: its number; 0 is none. A content check
/// asks whether there is such a one; for a class of components, whether a template of that name has it.
/// </summary>
[AttributeUsage(AttributeTargets.Field)]
public sealed class NamesAttribute(Type kind) : Attribute
{
    public Type Kind => kind;
}
