namespace Brisvale.Game;

/// <summary>Sets something about the look of a text.</summary>
public abstract class TextStyleBase : DataAsset
{
    public abstract void ApplyStyle(Label text);
}

public sealed class TextStyleColor : TextStyleBase
{
    public Rgba color = Rgba.White;

    public override void ApplyStyle(Label text) => text.Color = color;
}

public sealed class TextStyleSetGradient : TextStyleBase
{
    public Gradient _GradientStyle;

    public override void ApplyStyle(Label text) => text.Gradient = _GradientStyle;
}

/// <summary>A text shows a gradient whenever it has one, so only switching off does something.</summary>
public sealed class TextStyleEnableGradient : TextStyleBase
{
    public bool _value;

    public override void ApplyStyle(Label text)
    {
        if (!_value) text.Gradient = null;
    }
}

public sealed class TextStyleFontSize : TextStyleBase
{
    public int fontSize;

    public override void ApplyStyle(Label text) => text.Size = fontSize;
}

public sealed class TextStyleFontStyle : TextStyleBase
{
    public FontStyle style;

    public override void ApplyStyle(Label text) => text.Style = style;
}
