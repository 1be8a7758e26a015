namespace Brisvale.Engine;

/// <summary>One letter or picture of a text, as its tags have it.</summary>
struct Letter
{
    public int Code;

    /// <summary>Where it begins in the text.</summary>
    public int Index;

    public FontStyle Style;

    /// <summary>Times the size of the whole text.</summary>
    public float Scale;

    /// <summary>None takes the colour of the whole text.</summary>
    public Rgba? Color;

    public Font Font;
    public Glyph Glyph;
    public Sprite? Picture;

    /// <summary>From its left side to the next letter, at size 1.</summary>
    public float Advance;

    /// <summary>Place of its left side in its line, at size 1.</summary>
    public float X;

    public readonly bool IsSpace => Code is ' ' or '\t';

    public readonly bool EndsLine => Code == '\n';
}
