using Xunit;

namespace Brisvale.Engine.Tests;

public sealed class LabelTests : IDisposable
{
    readonly UiStage stage = new();
    readonly Label label;

    public LabelTests()
    {
        label = stage.Box("label", 0, 0, 200, 100).Host.Add<Label>();
        (label.Font, label.Size) = (UiStage.Font(), 20);
    }

    public void Dispose() => stage.Dispose();

    [Theory]
    [InlineData("abcd", 40)]
    [InlineData("AVA", 28)]
    [InlineData("<b>ab</b><color=#FF0000>cd</color>", 40)]
    [InlineData("<size=40>a</size>b", 30)]
    [InlineData("a < b > c", 90)]
    [InlineData("<strong>a", 90)]
    [InlineData("<br>", 0)]
    public void Tags_style_the_text_and_all_else_in_brackets_is_text(string text, float width)
    {
        label.Text = text;
        Assert.Equal(width, label.PreferredWidth, 3);
    }

    [Theory]
    [InlineData("<b>Max</b>")]
    [InlineData("<size=400>big")]
    [InlineData("<<b>b>")]
    [InlineData("</color><color=#00000000>")]
    public void What_a_player_typed_shows_as_typed(string name)
    {
        label.Rich = false;
        label.Text = name;
        var width = label.PreferredWidth;
        label.Rich = true;
        label.Text = Markup.Escape(name);
        Assert.Equal(width, label.PreferredWidth);
        Assert.Equal(name, Markup.Plain(Markup.Escape(name)));
        // None of the names has a space, so each typed character, brackets included, must have its
        // own four vertices.
        Assert.Equal(name.Length * 4, label.Mesh.Count);
    }

    [Theory]
    [InlineData("one two three four five six", 130)]
    [InlineData("take one thing off the board", 140)]
    [InlineData("one two\nthree", 70)]
    public void Two_lines_are_about_as_long_as_each_other(string text, float widest)
    {
        (label.Text, label.Wrap) = (text, true);
        var height = label.PreferredHeight;
        // The tolerance of 5 allows for faces that are narrower than the advance of their letters.
        Assert.Equal(widest, label.Mesh.Area.Width, 5f);
        Assert.Equal(height, label.PreferredHeight);
        label.Align = Align.Left;
        Assert.Equal(widest, label.Mesh.Area.Width, 5f);
    }

    [Fact]
    public void Lines_break_at_spaces_and_the_text_shrinks_until_it_fits()
    {
        (label.Text, label.Wrap) = ("one two three four five six", true);
        Assert.Equal(48, label.PreferredHeight, 3);
        label.UiRect.Size = new Vector2(60, 40);
        (label.SizeMin, label.Text) = (5, "characteristic");
        // ShownSize is found while shaping, so the mesh is read first. Fourteen letters of half
        // the size each must fit into 60, which gives 60 / 7; a SizeMin of 0 turns shrinking off.
        _ = label.Mesh;
        Assert.Equal(60 / 7f, label.ShownSize, 0.3f);
        label.SizeMin = 0;
        _ = label.Mesh;
        Assert.Equal(20, label.ShownSize);
    }

    [Fact]
    public void A_name_stays_on_its_line_and_in_its_box()
    {
        (label.OneLine, label.Align, label.SizeMin, label.Text) = (true, Align.Left, 16, "<b>one\n\rtwo</b>");
        // The line feed and the carriage return each count as a blank: eight places of 10, but
        // only six letters in the mesh.
        Assert.Equal((80, 24), (label.PreferredWidth, label.PreferredHeight));
        Assert.Equal(6, label.Mesh.Count / 4);

        label.Text = "<b>one</b>" + new string('\n', 9) + new string('w', 900);
        // Twenty-five letters of eight units.
        Assert.Equal((3 + 10 + 3, 100), (label.Mesh.Count / 4, label.Mesh.Area.XMax));
        Assert.Equal(912 * 10, label.PreferredWidth);
    }

    [Fact]
    public void A_text_is_centred_by_its_capital_letters()
    {
        label.Text = "A";
        var area = label.Mesh.Area;
        Assert.Equal(0, area.Center.X, 3);
        Assert.Equal(0, area.Center.Y, 3);
        label.Align = Align.BottomRight;
        Assert.Equal(100, label.Mesh.Area.XMax, 3);
        Assert.Equal(-50 + 6, label.Mesh.Area.Y, 3);
    }

    [Fact]
    public void An_outline_lies_under_all_faces_and_its_drop_under_that()
    {
        var material = new Material();
        material.Set("_OutlineWidth", 0.1f);
        material.Set("_OutlineColor", new Rgba(1, 0, 0));
        material.Set("_Drop", 0.05f);
        (label.FontMaterial, label.Text) = (material, "ab");
        var mesh = label.Mesh;
        Assert.Equal(24, mesh.Count);
        // The mesh runs from back to front, eight vertices a layer: drop, outline, faces. The drop
        // lies 0.05 of the size 20, so 1 unit, below the outline.
        Assert.Equal(-1, mesh[0].Position.Y - mesh[8].Position.Y, 3);
        Assert.Equal(128, mesh[8].Amount);
        Assert.Equal((0, 255), (mesh[8].Color.G, mesh[16].Color.G));

        material.Set("_Drop", 0);
        // Nothing tells the label that its material changed; a draw comes first, and then the
        // drop's layer is gone.
        stage.App.DrawList();
        Assert.Equal(16, label.Mesh.Count);
    }

    [Fact]
    public void A_colour_tag_without_a_colour_changes_nothing()
    {
        (label.Color, label.Text) = (new Rgba(0, 1, 0), "a<color=>b</color><color=red>c</color>d");
        var mesh = label.Mesh;
        // Red at index 8 shows that the empty colour tag is hidden and not spelled out, and the
        // last 0 that each closing tag returns to the label's own green.
        Assert.Equal([0, 0, 255, 0], new[] { (int)mesh[0].Color.R, mesh[4].Color.R, mesh[8].Color.R, mesh[12].Color.R });
    }
}
