/*
 * Checks the meshes a picture builds when sliced, filled, swept round or kept in proportion, and
 * that a changed graphic is shaped anew. The constructor sets up one picture of 200 by 100 around
 * the middle, with a sprite whose shadow reaches beyond its box. The tests set properties and read
 * Mesh, which shapes on demand, so no step is needed. The nested Bar serves the last test as a
 * graphic that does not announce its changes.
 */
using Xunit;

namespace Brisvale.Engine.Tests;

public sealed class PictureTests : IDisposable
{
    readonly UiStage stage = new();
    readonly Picture picture;

    public PictureTests()
    {
        picture = stage.Box("picture", 0, 0, 200, 100).Host.Add<Picture>();
        // 2 pixels a unit, 20 units of border, and 5 units of shadow around.
        var texture = new Texture(120, 120, new byte[120 * 120 * 4]);
        picture.Sprite = new Sprite(
            texture, new Rect(0, 0, 120, 120), new Vector2(100), new Rect(-10, -10, 120, 120), new Vector2(0.5f), 200, new Border(40, 40, 40, 40));
    }

    public void Dispose() => stage.Dispose();

    [Fact]
    public void Slices_keep_their_borders_and_the_shadow_lies_outside()
    {
        picture.Draw = PictureDraw.Sliced;
        var mesh = picture.Mesh;
        // Nine pieces of four vertices. Without its middle the picture has eight, hence 32 below.
        Assert.Equal(36, mesh.Count);
        Assert.Equal(new Rect(-105, -55, 210, 110), mesh.Area);
        Assert.Equal(new Vector2(-80, -30), mesh[2].Position);
        // Vertex 2 is the inner corner of the lower left piece. From the left it lies 10 pixels of
        // shadow and 40 of border into the texture; V counts from the top, so 120 - 50 = 70.
        Assert.Equal(50 / 120f, mesh[2].Uv.X, 4);
        Assert.Equal(70 / 120f, mesh[2].Uv.Y, 4);
        picture.Middle = false;
        Assert.Equal(32, picture.Mesh.Count);
        // Two borders of 20 do not fit into a width of 20, so they shrink by half, and the shadow
        // with them: 20 + 2 * 2.5 = 25.
        picture.UiRect.Size = new Vector2(20, 100);
        Assert.Equal(25, picture.Mesh.Area.Width, 3);
    }

    [Theory]
    [InlineData(0, 0)]
    [InlineData(0.25f, 55)]
    [InlineData(1, 210)]
    public void A_filled_picture_ends_at_its_share(float fill, float width)
    {
        (picture.Draw, picture.Fill) = (PictureDraw.Filled, fill);
        Assert.Equal(width, picture.Mesh.Area.Width, 3);
    }

    [Theory]
    [InlineData(0.25f, true, 0, 100)]
    [InlineData(0.25f, false, -100, 0)]
    [InlineData(0.5f, true, 0, 100)]
    public void A_radial_one_begins_at_the_top(float fill, bool clockwise, float left, float right)
    {
        (picture.Draw, picture.Way, picture.Fill, picture.Clockwise) = (PictureDraw.Filled, FillWay.Radial, fill, clockwise);
        var area = picture.Mesh.Area;
        Assert.Equal((left, right), (MathF.Round(area.X, 2), MathF.Round(area.XMax, 2)));
    }

    [Fact]
    public void A_picture_can_keep_its_shape_or_take_its_own_size()
    {
        picture.KeepAspect = true;
        // The square sprite is held to the height of 100, and here the shadow grows with it to 10
        // on each side. NativeSize then gives 100 pixels at 2 a unit.
        Assert.Equal(120, picture.Mesh.Area.Width, 3);
        picture.NativeSize();
        Assert.Equal(new Vector2(50), picture.UiRect.Size);
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void What_changed_while_it_was_off_shows_when_it_is_on_again(bool withItsObject)
    {
        picture.Draw = PictureDraw.Sliced;
        // Reading the mesh first leaves an old one behind, which must not come back after the
        // switch.
        Assert.Equal(210, picture.Mesh.Area.Width, 3);
        Switch(false);
        picture.UiRect.Size = new Vector2(400, 100);
        Switch(true);
        Assert.Equal(410, picture.Mesh.Area.Width, 3);

        void Switch(bool on)
        {
            if (withItsObject) picture.Host.SetActive(on);
            else picture.Enabled = on;
        }
    }

    [Fact]
    public void Who_keeps_a_change_to_themselves_is_found()
    {
        var bar = stage.Box("bar", 0, 0, 10, 10).Host.Add<Bar>();
        List<Graphic> stale = [];
        Ui.FindStale(stale);
        Assert.Empty(stale);
        // Length alters what Shape draws without calling MarkChanged, and FindStale is there to
        // report just that.
        bar.Length = 5;
        Ui.FindStale(stale);
        Assert.Equal([bar], stale);
        bar.MarkChanged();
        // The list is passed in again with bar still in it, so FindStale must also clear it.
        Ui.FindStale(stale);
        Assert.Empty(stale);
    }

    sealed class Bar : Graphic
    {
        public float Length { get; set; } = 1;

        protected internal override void Shape(Mesh mesh) => mesh.Quad(new Rect(0, 0, Length, 1), default, default);
    }
}
