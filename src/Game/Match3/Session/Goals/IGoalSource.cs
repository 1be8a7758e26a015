namespace Match3Engine;

/// <summary>A piece or a rule of a level that brings something to the goals. The content check asks them all.</summary>
public interface IGoalSource
{
    /// <summary>More than any level asks for.</summary>
    const int Endless = 1_000_000;

    /// <summary>How many things of that goal it brings from now to its end.</summary>
    int Gives(int goal);
}
