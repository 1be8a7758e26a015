/*
 * Tries the helpers for singletons, component searches, tile filters, delayed calls, samples,
 * number and colour texts, and grids. Each test gets a new WindowStage, whose Play moves the time
 * on. The tests on singletons, components and grids work on real scene objects, so it matters
 * there whether an object is active or destroyed.
 */
using Xunit;

namespace Brisvale.Game.Tests;

public sealed class HelperTests : IDisposable
{
    readonly WindowStage stage = new();

    public void Dispose() => stage.Dispose();

    [Fact]
    public void A_simple_singleton_is_made_once_and_again_when_it_is_gone()
    {
        var first = Lonely.Instance;
        Assert.Same(first, Lonely.Instance);
        EngineObject.DestroyNow(first.Host);
        // ReferenceEquals compares the bare references, so the engine's own rule for destroyed
        // objects cannot blur the result.
        Assert.True(Lonely.Instance != null && !ReferenceEquals(first, Lonely.Instance));
    }

    [Fact]
    public void Components_are_found_by_an_interface_and_a_class()
    {
        var root = new SceneObject("root");
        var own = root.Add<TMPLocalize>();
        var below = new SceneObject("below", root.Transform).Add<LocalizedImage>();
        // The hidden object has a fitting component too, but the search in the children leaves it
        // out because it is inactive.
        new SceneObject("hidden", root.Transform).Add<LocalizedImage>().Host.SetActive(false);

        Assert.Same(own, root.GetInterface<ILocalize>());
        Assert.Null(root.GetInterface<IPoolable>());
        Assert.Equal([own, below], root.GetInterfacesInChildren<ILocalize>());
        // The type narrows the search to one class among those with the interface, so the root's
        // own component drops out.
        Assert.Equal([below], root.GetInterfacesInChildren<ILocalize>(typeof(LocalizedImage)));
        // The type argument must be an interface, and a class is refused with an exception.
        Assert.Throws<ArgumentException>(() => root.GetInterfaces<TMPLocalize>());
    }

    [Fact]
    public void A_copied_filter_meets_what_its_model_met_before_that_changed()
    {
        var (red, other) = (new Filter(TileFilter.COLOR_RED_TILE), new Filter());
        var copy = red.Clone();
        // The model changes only after the copy was made. If the two shared their data, the copy
        // would stop matching as well.
        red.Assign(new Filter(TileFilter.COLOR_RED_TILE, maskBits: TileFilter.COLOR_BLUE_TILE));
        Assert.Equal((true, false), (TileFilter.Match(copy, other), TileFilter.Match(red, other)));
    }

    [Fact]
    public void A_call_with_an_argument_waits_for_a_whole_routine()
    {
        var heard = 0;
        InvokeHelper.Invoke(x => heard = x, 7, TwoWaits());
        // After 0.7 seconds only the first of the two waits is over. After 1.2 both are, and the
        // argument arrives.
        stage.Play(0.7f);
        Assert.Equal(0, heard);
        stage.Play(0.5f);
        Assert.Equal(7, heard);

        static Steps TwoWaits()
        {
            yield return Wait.Seconds(0.5f);
            yield return Wait.Seconds(0.5f);
        }
    }

    [Fact]
    public void A_sample_of_numbers_rises_and_can_hold_any_of_them()
    {
        var seen = new HashSet<int>();
        // If the draws are even, one number is missed with a chance of 0.7 each time, which over
        // 50 draws comes to about 2 in 100 million.
        for (var i = 0; i < 50; i++)
        {
            var drawn = RandFuncs.SampleRemove(10, 3);
            // Strictly rising also means that no number is drawn twice.
            Assert.True(drawn[0] < drawn[1] && drawn[1] < drawn[2]);
            seen.UnionWith(drawn);
        }

        Assert.True(seen.SetEquals(RandFuncs.Indices(10)));
    }

    [Fact]
    public void Numbers_and_colours_go_into_figures_and_back()
    {
        // The highest figure comes first, and a zero in the middle is kept.
        Assert.Equal([3, 0, 5], UtilityTools.NumToSingleInt(305));
        Assert.Equal("FF614F80", UtilityTools.ColorToHex(UtilityTools.HexToColor("FF614F80")));
        Assert.Equal("CCCCCC80", UtilityTools.ColorToHex(UtilityTools.GetColor(UtilityTools.ColorType.Gray)));
        var before = AppUtils.GetCurrentUnixTimestampMillis();
        stage.Play(0.5f);
        // The timestamp moves with the stage's time, here by 500 milliseconds, with 2 either way
        // for rounding.
        Assert.InRange(AppUtils.GetCurrentUnixTimestampMillis() - before, 498, 502);
    }

    [Fact]
    public void A_grid_that_is_filled_anew_holds_only_the_new_items()
    {
        var (grid, item) = (new SceneObject("grid").Transform, new SceneObject("item"));
        item.SetActive(false);
        UtilityTools.GridUtil(grid, item, ["a", "b", "c"], (copy, name) => copy.Name = name);
        // The second call has to clear the three old copies at once, since no time passes before
        // they are counted. The model is inactive but its copy must be active.
        UtilityTools.GridUtil(grid, item, ["d"], (copy, name) => copy.Name = name);
        Assert.Equal((1, "d", true), (grid.ChildCount, grid.Child(0)!.Name, grid.Child(0)!.Host.Active));
    }

    sealed class Lonely : SimpleTallowSingleton<Lonely>;
}
