/*
 * Checks the helpers in Utils for smoothing curves, drawing random elements and shuffling. The
 * tests that draw at random first start a headless App.
 */
using System.Linq;
using Match3Engine;
using Xunit;

namespace Brisvale.Game.Tests;

public sealed class CurveAndChanceTests
{
    [Fact]
    public void A_curve_leans_towards_its_middle_point_without_reaching_it()
    {
        Vector3[] points = [new(0, 0, 0), new(1, 2, 0), new(2, 0, 0)];
        // The middle is 0.25 * 0 + 0.5 * 2 + 0.25 * 0 = 1 high, half of its control point.
        // Smoothness 2 gives 3 * 2 = 6 points.
        Assert.Equal([points[0], new(1, 1, 0), points[2]], Utils.MakeSmoothCurve(points, 0));
        Assert.Equal(6, Utils.MakeSmoothCurve(points, 2).Length);
        Assert.Equal([points[1]], Utils.MakeSmoothCurve([points[1]], 1));
    }

    [Fact]
    public void Draws_take_only_what_fits_and_nothing_twice()
    {
        using var app = App.Headless(7);
        List<int> numbers = [1, 2, 3, 4, 5, 6];
        // Five are asked for but only three are even, so the result is shorter.
        Assert.Equal([2, 4, 6], Utils.GetRandomElements(numbers, x => x % 2 == 0, 5).Order());
        Assert.Equal([5, 6], Enumerable.Range(0, 30).Select(_ => Utils.GetRandomElement(numbers, x => x > 4)).Distinct().Order());
        Assert.Null(Utils.GetRandomElement<string>(["pear"], x => x == "plum"));
    }

    [Fact]
    public void A_shuffle_moves_every_element_and_loses_none()
    {
        using var app = App.Headless(7);
        var numbers = Enumerable.Range(0, 50).ToArray();
        Utils.ShuffleList(numbers);
        // Each value starts equal to its index, so a match means an element that never moved.
        Assert.DoesNotContain(numbers.Index(), x => x.Index == x.Item);
        Assert.Equal(Enumerable.Range(0, 50), numbers.Order());
    }
}
