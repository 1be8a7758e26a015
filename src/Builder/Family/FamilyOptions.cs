namespace Brisvale.Builder.Households;

/// <summary>What stands behind "family" on the command line.</summary>
sealed record FamilyOptions
{
    public int Games { get; init; } = 100;

    /// <summary>Of the first story; each further one has the next.</summary>
    public int Seed { get; init; } = 1;

    /// <summary>The project's folder of that name.</summary>
    public required string Content { get; init; }

    public bool Trace { get; init; }

    /// <summary>None when the words make no sense.</summary>
    public static FamilyOptions? Parse(string[] args, string content) => args switch
    {
        [] => new FamilyOptions { Content = content },
        ["--games", var text, .. var rest] when Number(text) is { } games && Parse(rest, content) is { } others => others with { Games = games },
        ["--seed", var text, .. var rest] when Number(text) is { } seed && Parse(rest, content) is { } others => others with { Seed = seed },
        ["--trace", .. var rest] when Parse(rest, content) is { } others => others with { Trace = true },
        _ => null,
    };

    static int? Number(string text) => int.TryParse(text, out var number) && number > 0 ? number : null;
}
