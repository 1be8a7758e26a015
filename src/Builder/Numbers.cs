namespace Brisvale.Builder;

/// <summary>Numbers that a writer or an artist puts into a table. Whoever reads one says which make sense.</summary>
static class Numbers
{
    /// <param name="text">As it stands there.</param>
    /// <param name="name">Of its column or attribute.</param>
    /// <param name="least">The game can cope with this.</param>
    /// <param name="most">And with this.</param>
    /// <exception cref="FormatException">It is no number, or none of these.</exception>
    public static float Read(string text, string name, float least, float most) =>
        !float.TryParse(text, out var number) ? throw new FormatException($"\"{name}\" needs a number")
        : number >= least && number <= most ? number
        : throw new FormatException($"\"{name}\": {text} isn't from {least} to {most}");
}
