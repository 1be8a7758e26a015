/*
 * Checks that Spares hands out a destroyed copy again, renewed to look like its template, but only
 * after Spares.Rest others went after it and only if nothing was added to it. The tests make a
 * copy, spoil or destroy it, let others go through LetOthersGo, and then see whether Make returns
 * the same object.
 */
using Xunit;

namespace Brisvale.Engine.Tests;

public sealed class SparesTests : IDisposable
{
    readonly App app = App.Headless();
    readonly Spares spares;

    public SparesTests()
    {
        Templates.Add("""
            <Object name="fruit" layer="board">
              <Stalk art="#art" />
              <Object name="art" position="0 1"><SpriteView order="20" /></Object>
            </Object>
            """);
        spares = new Spares(Templates.Get("fruit")!);
    }

    public void Dispose() => app.Dispose();

    [Fact]
    public void A_copy_from_old_parts_is_like_a_new_one()
    {
        var cell = new SceneObject("cell") { Transform = { Position = new Vector3(5, 5, 0) } };
        var old = spares.Make();
        var art = old.Find<SpriteView>()!;
        old.Transform.SetParent(cell.Transform, keepWorld: false);
        (old.Name, old.Layer, old.Transform.LocalScale) = ("bruised", "", new Vector3(3));
        (art.Order, art.Color, art.Ceiling, art.Enabled, art.Transform.LocalPosition) = (7, Rgba.Black, 2, false, Vector3.Zero);
        art.Host.SetActive(false);
        // The copy was moved under the cell, so it goes along with its parent and not by a call of
        // its own.
        EngineObject.Destroy(cell);
        LetOthersGo(Spares.Rest);

        var copy = spares.Make(new Vector3(1, 2, 0));
        app.Step(0.1f);

        Assert.Same(old, copy);
        Assert.Same(art, copy.Get<Stalk>()!.art);
        // The copy has lived through a single step since Make, hence one tick.
        Assert.Equal(("fruit", "board", true, false, 1), (copy.Name, copy.Layer, copy.ActiveInScene, copy.Doomed, copy.Get<Stalk>()!.Ticks));
        Assert.Equal((20, Rgba.White, float.PositiveInfinity), (art.Order, art.Color, art.Ceiling));
        // The template's offset (0, 1) is back in place of the zero set above: (1, 2, 0) + (0, 1,
        // 0).
        Assert.Equal(new Vector3(1, 3, 0), art.Transform.Position);
        Assert.True(art != null && art.Enabled && art.Host.ActiveInScene);
        Assert.Same(copy, App.FindObject("fruit"));
    }

    [Fact]
    public void What_cannot_be_renewed_stays_absent_and_leads_to_nothing_that_lives()
    {
        var old = spares.Make();
        var stalk = old.Get<Stalk>()!;
        EngineObject.Destroy(old);
        LetOthersGo(Spares.Rest);

        Assert.Same(old, spares.Make());

        // A destroyed engine object equals null though the reference still holds it. The host
        // lives again, but its old Stalk doesn't, and must not lead to the host's new life.
        Assert.True(stalk == null);
        Assert.True(stalk!.Host == null && stalk.Transform == null);
    }

    [Theory]
    [InlineData(Spares.Rest - 1, "nothing")]
    [InlineData(Spares.Rest, "a child")]
    [InlineData(Spares.Rest, "a component")]
    public void One_that_went_lately_or_had_something_added_is_not_used(int others, string added)
    {
        var old = spares.Make();
        if (added == "a child") _ = new SceneObject("ice", old.Transform);
        if (added == "a component") old.Find<SpriteView>()!.Host.Add<Stalk>();
        EngineObject.Destroy(old);
        LetOthersGo(others);

        Assert.NotSame(old, spares.Make());
        Assert.True(old == null);
    }

    /// <summary>
    /// Steps first, so that what the caller destroyed is gone before the others and stands ahead of
    /// them in line.
    /// </summary>
    void LetOthersGo(int count)
    {
        app.Step(0.1f);
        for (var i = 0; i < count; i++) EngineObject.Destroy(spares.Make());
        app.Step(0.1f);
    }
}

public sealed class Stalk : Behaviour
{
    public SpriteView? art;

    public int Ticks { get; private set; }

    protected internal override void OnTick() => Ticks++;
}
