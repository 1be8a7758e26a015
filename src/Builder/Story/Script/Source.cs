namespace Brisvale.Builder;

/// <summary>A line of the script; the file counts from content/.</summary>
readonly record struct Source(string File, int Line)
{
    public override string ToString() => $"{File}({Line})";

    /// <summary>None for a text that isn't of the form of <see cref="ToString"/>.</summary>
    public static Source? Parse(string text) =>
        text.Split('(', ')') is [var file, var line, ""] && int.TryParse(line, out var number) ? new Source(file, number) : null;
}
