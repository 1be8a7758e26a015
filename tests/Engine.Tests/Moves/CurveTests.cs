/*
 * Checks curves read from text, either a list of keys or the name of an ease: the values they give
 * between and beyond their keys, the text that is refused, and that each ease runs from 0 to 1.
 */
using Xunit;

namespace Brisvale.Engine.Tests;

public sealed class CurveTests
{
    [Theory]
    [InlineData("0 0; 0.5 0; 0.51 1; 1 1", 0, 1)]
    [InlineData("0 0; 0.5 1.2; 1 1", 0, 1.2f)]
    [InlineData("outBack", 0, 1.11f)]
    public void A_curve_stays_between_its_keys(string text, float least, float most)
    {
        Assert.True(Curve.TryParse(text, out var curve));
        // Samples run from -0.5 to 1.5, so the bounds must hold before the first key and after the
        // last one too.
        for (var t = -0.5f; t < 1.5f; t += 0.01f) Assert.InRange(curve.At(t), least - 0.0001f, most + 0.0001f);
        foreach (var key in curve.Keys) Assert.Equal(key.Value, curve.At(key.Time), 0.0001f);
    }

    [Theory]
    [InlineData("0 0 0 2; 1 2 2 0", 0.25f, 0.5f)]
    [InlineData("0 0; 1 1", 0.3f, 0.3f)]
    [InlineData("inQuad", 0.5f, 0.25f)]
    public void Slopes_and_eases_give_the_form(string text, float t, float expected)
    {
        Assert.True(Curve.TryParse(text, out var curve));
        Assert.Equal(expected, curve.At(t), 0.001f);
    }

    [Theory]
    [InlineData("")]
    [InlineData("1 0; 0 1")]
    [InlineData("0 zero")]
    [InlineData("0")]
    [InlineData("FlyX")]
    public void Text_that_is_no_curve_is_refused(string text) => Assert.False(Curve.TryParse(text, out _));

    [Fact]
    public void Every_ease_leads_from_0_to_1()
    {
        foreach (var ease in Enum.GetValues<Ease>())
        {
            Assert.Equal(0, ease.At(0), 0.00001f);
            Assert.Equal(1, ease.At(1), 0.00001f);
        }
    }
}
