namespace Brisvale.Builder;

/// <summary>
/// One thing that the content has to keep. Each rule is a class beside this one, with a constructor without parameters; the
/// check finds it by itself. An app runs meanwhile, and what is logged as an error counts as one too.
/// </summary>
abstract class Rule
{
    /// <summary>Names what is wrong, with the file's path below content/ and the line, or 0.</summary>
    public abstract IEnumerable<ContentError> Check();
}
