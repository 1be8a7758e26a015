namespace Brisvale.Builder.Walking;

/// <summary>What stands behind "walk" on the command line.</summary>
sealed record WalkOptions
{
    public int Seed { get; init; } = 1;

    /// <summary>It ends after so many; without a number, after the last one.</summary>
    public int Chapters { get; init; } = int.MaxValue;

    public bool Restarts { get; init; }

    public bool Twice { get; init; }

    public bool Trace { get; init; }

    /// <summary>None when the words make no sense.</summary>
    public static WalkOptions? Parse(string[] args) => args switch
    {
        [] => new WalkOptions(),
        ["--seed", var text, .. var rest] when int.TryParse(text, out var seed) && seed > 0 && Parse(rest) is { } others => others with { Seed = seed },
        ["--chapters", var text, .. var rest] when int.TryParse(text, out var count) && count > 0 && Parse(rest) is { } others =>
            others with { Chapters = count },
        ["--restarts", .. var rest] when Parse(rest) is { } others => others with { Restarts = true },
        ["--twice", .. var rest] when Parse(rest) is { } others => others with { Twice = true },
        ["--trace", .. var rest] when Parse(rest) is { } others => others with { Trace = true },
        _ => null,
    };
}
