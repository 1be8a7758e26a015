namespace Brisvale.Builder.Roaming;

/// <summary>What stands behind "wild" on the command line.</summary>
sealed record WildOptions
{
    public int Games { get; init; } = 10;

    /// <summary>Of each game.</summary>
    public int Steps { get; init; } = 300;

    /// <summary>Of the first game; each further one has the next.</summary>
    public int Seed { get; init; } = 1;

    /// <summary>The project's folder of that name.</summary>
    public required string Content { get; init; }

    public bool Trace { get; init; }

    /// <summary>None when the words make no sense.</summary>
    public static WildOptions? Parse(string[] args, string content) => args switch
    {
        [] => new WildOptions { Content = content },
        ["--games", var text, .. var rest] when Number(text) is { } games && Parse(rest, content) is { } others => others with { Games = games },
        ["--steps", var text, .. var rest] when Number(text) is { } steps && Parse(rest, content) is { } others => others with { Steps = steps },
        ["--seed", var text, .. var rest] when Number(text) is { } seed && Parse(rest, content) is { } others => others with { Seed = seed },
        ["--trace", .. var rest] when Parse(rest, content) is { } others => others with { Trace = true },
        _ => null,
    };

    static int? Number(string text) => int.TryParse(text, out var number) && number > 0 ? number : null;
}
