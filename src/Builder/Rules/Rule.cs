namespace Brisvale.Builder;

/// <summary>
/// One thing that the content has to keep. Each rule is a class beside this one, with a constructor without parameters; the
/// check finds it by itself. An app runs meanwhile, and what is logged as an error counts as one too.
/// </summary>
abstract class Rule
{
    /// <summary>Names what is wrong, with the file's path below content/ and the line; 0 where the rule can't tell it.</summary>
    public abstract IEnumerable<ContentError> Check();

    /// <summary>The first line of a file in which that stands between quotes: good for ids. 0 without one.</summary>
    protected static int LineOf(string file, string id) =>
        Assets.Load<TextAsset>(file)?.Text is { } text && text.IndexOf($"\"{id}\"", StringComparison.Ordinal) is >= 0 and var at ? GameCode.LineAt(text, at) : 0;
}
