namespace Match3Engine;

/// <summary>How points look, by what brought them.</summary>
public sealed class AllScore : Behaviour
{
    // Set by the template.
    public ScoreLive cyan;
    public ScoreLive red;
    public ScoreLive blue;
    public ScoreLive yellow;
    public ScoreLive purple;
    public ScoreLive green;

    /// <param name="num">The id of a chip.</param>
    public ScoreLive Get(int num) => num switch
    {
        0 => cyan,
        1 => red,
        3 => yellow,
        4 => purple,
        5 => green,
        _ => blue,
    };
}
