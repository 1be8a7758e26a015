using System.Linq;
using Xunit;

namespace Brisvale.Game.Tests;

public sealed class WidgetDemoTests : IDisposable
{
    readonly App app = App.Headless();

    public WidgetDemoTests()
    {
        Scenes.Load("WidgetDemo");
        Step();
    }

    [Fact]
    public void Only_a_click_in_the_hole_of_a_mask_reaches_its_button()
    {
        var clicks = new List<string>();
        foreach (var name in new[] { "inside", "outside" })
        {
            App.FindObject(name)!.Get<Button>()!.onClick.Add(() => clicks.Add(name));
            Click(name);
        }

        Assert.Equal(["inside"], clicks);
    }

    [Theory]
    [InlineData(UIHorizontalGridLayout.Corner.UpperLeft, 0, new float[] { 0, 110, 220, 330, 440 })]
    [InlineData(UIHorizontalGridLayout.Corner.UpperLeft, 30, new float[] { 0, 110, 250, 360, 500 })]
    [InlineData(UIHorizontalGridLayout.Corner.UpperRight, 0, new float[] { 440, 330, 220, 110, 0 })]
    public void Cells_stand_in_a_row(UIHorizontalGridLayout.Corner corner, float groupsSpace, float[] lefts)
    {
        var row = App.Find<UIHorizontalGridLayout>()!;
        (row.startCorner, row.groupsSpace, row.constraintCount, row.curveScale) = (corner, groupsSpace, 2, 0);
        (row.cellSize, row.spacing, row.Align) = (new(100), new(10, 0), Align.TopLeft);
        Step();

        Assert.Equal(lefts, Enumerable.Range(0, 5).Select(i => MathF.Round(((UiRect)row.Transform.Child(i)!).LowerLeft.X)));
    }

    [Fact]
    public void A_row_that_is_rebuilt_follows_what_was_set_behind_its_back()
    {
        var row = App.Find<UIHorizontalGridLayout>()!;
        Step();
        (row.cellSize, row.curveScale) = (new(70), 0);
        row.Host.Get<UIAdvancedLayoutGroup>()!.RebuildLayout();
        Step();

        Assert.Equal(new Vector2(70), ((UiRect)row.Transform.Child(0)!).Size);
    }

    [Fact]
    public void Beads_lie_evenly_along_their_line()
    {
        var beads = App.Find<UILineRendererLayout>()!.Childrens;

        Assert.Equal([0, 195, 390, 585, 780], beads.Select(x => MathF.Round(x.LocalPosition.X)));
    }

    [Fact]
    public void A_bundle_of_styles_gives_a_text_all_of_them()
    {
        var text = App.Find<LocalizedTextStyleComponent>()!.Host.Get<Label>()!;

        Assert.Equal(56, text.Size);
        Assert.NotNull(text.Gradient);
        Assert.Same(Assets.Load<Material>("outline-purple"), text.FontMaterial);
    }

    [Fact]
    public void A_button_changes_its_light_with_its_state()
    {
        var picture = App.FindObject("lights")!.Get<Picture>()!;
        foreach (var light in new[] { "light", "shining", "light", null })
        {
            Click("lights");
            Assert.Same(light == null ? null : Assets.Load<Material>(light), picture.Material);
        }
    }

    public void Dispose() => app.Dispose();

    void Click(string name)
    {
        var rect = (UiRect)App.FindObject(name)!.Transform;
        app.Input.Press(rect.Host.FindUp<Canvas>()!.ToScreen(rect.Center));
        Step();
        app.Input.Release();
        Step();
    }

    void Step()
    {
        for (var i = 0; i < 3; i++) app.Step(1 / 60f);
    }
}
