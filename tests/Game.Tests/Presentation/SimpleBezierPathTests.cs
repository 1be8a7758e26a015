/*
 * Checks SimpleBezierPath.GetPath for four, three and single-point cases, with points spaced
 * evenly in the curve's parameter.
 */
using Match3Engine;
using Xunit;

namespace Brisvale.Game.Tests;

public sealed class SimpleBezierPathTests
{
    [Fact]
    public void Points_lie_evenly_on_the_curve_and_keep_their_depth()
    {
        Vector3[] points = [new(0, 0, 7), default, default];
        SimpleBezierPath.GetPath(new(0, 0, 1), new(0, 1, 1), new(1, 1, 1), new(1, 0, 1), ref points);
        // The curve sets only X and Y: Z stays as the array had it, 7 and 0, not the 1 of the
        // control points.
        Assert.Equal([new(0, 0, 7), new(0.5f, 0.75f, 0), new(1, 0, 0)], points);

        points = new Vector3[5];
        SimpleBezierPath.GetPath(Vector3.Zero, new(1, 2, 0), new(2, 0, 0), ref points);
        Assert.Equal([default, new(0.5f, 0.75f, 0), new(1, 1, 0), new(1.5f, 0.75f, 0), new(2, 0, 0)], points);

        // A single point is the start of the curve.
        points = new Vector3[1];
        SimpleBezierPath.GetPath(new(3, 4, 0), default, default, ref points);
        Assert.Equal(new(3, 4, 0), points[0]);
    }
}
