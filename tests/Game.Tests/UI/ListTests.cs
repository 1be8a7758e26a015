/*
 * Checks lists that show one row per thing, with and without a pool, and the pool by itself. The
 * rows and lists are made from templates, and small classes at the end fill in what the generic
 * ones leave open: a row notes the thing it was given, and a list uses the thing as its key.
 */
using Xunit;

namespace Brisvale.Game.Tests;

public sealed class ListTests : IDisposable
{
    readonly App app = App.Headless(seed: 7);

    /// <summary>
    /// The app is made by the field initializer, which runs before this body, so the templates go
    /// into a running app. elementsRoot is the list itself, so its child count is the number of
    /// rows.
    /// </summary>
    public ListTests() => Templates.Add("""
        <Templates>
          <Ui name="Row"><FruitRow /></Ui>
          <Ui name="Plain"><FruitList elementTemplate="Row" elementsRoot="#self" /></Ui>
          <Ui name="Pooled"><PooledFruitList elementTemplate="Row" elementsRoot="#self" /></Ui>
        </Templates>
        """);

    public void Dispose() => app.Dispose();

    [Fact]
    public void A_list_shows_one_item_for_each_thing()
    {
        var list = Templates.Make("Plain").Get<FruitList>()!;
        list.Init(["apple", "plum"]);
        Assert.Equal("apple", list.FirstOrDefault().Value!.shown);
        // The thing is its own key, so a second "plum" is refused and not shown twice.
        Assert.Throws<ArgumentException>(() => list.Add("plum"));
        list.Remove("apple");
        Assert.Equal((1, false, true), (list.Count(), list.Contains("apple"), list.Contains("plum")));
        // Takes in a row that was made elsewhere under a given key, without making one from the
        // template.
        list.AddToElemens("fig", Templates.Make("Row").Get<FruitRow>()!);
        Assert.True(list.Contains("fig"));
        list.Clear();
        // The cleared rows are gone from the hierarchy only after a step; the list itself counts
        // as empty before.
        app.Step(1 / 60f);
        Assert.Equal((true, 0), (list.IsEmpty(), list.Transform.ChildCount));
        Assert.Null(list.FirstOrDefault().Key);
    }

    [Fact]
    public void A_list_has_its_canvas_fitted_anew()
    {
        var list = Templates.Make("Plain").Get<FruitList>()!;
        // With no canvas yet, the call must simply do nothing harmful. The second call, with a
        // canvas, has to bring back the size that was spoilt in between.
        list.RebuildCanvas();
        list.canvas = list.Host.Add<Canvas>();
        var size = list.elementsRoot.Size;
        list.elementsRoot.Size = Vector2.One;
        list.RebuildCanvas();
        Assert.Equal((true, size), (list.canvas.Enabled, list.elementsRoot.Size));
    }

    [Fact]
    public void A_list_with_a_pool_uses_its_items_again_in_the_new_order()
    {
        var list = Templates.Make("Pooled").Get<PooledFruitList>()!;
        list.Init(["apple", "plum", "pear"]);
        list.Clear();
        Assert.True(list.IsEmpty());
        list.Init(["fig", "date"]);
        app.Step(1 / 60f);
        var shown = new List<FruitRow>();
        list.Host.FindAll(shown);
        Assert.Equal(["fig", "date"], shown.ConvertAll(x => x.shown));
        // Three rows were made and two are in use. The third stays as an inactive child, which is
        // why FindAll gives two and the child count three.
        Assert.Equal(3, list.Transform.ChildCount);
    }

    [Fact]
    public void A_pool_hands_out_what_it_has_and_makes_more_only_when_asked()
    {
        var place = UiRect.Make("place");
        var pool = new UIPool<FruitRow>(Templates.Get("Row")!.Get<FruitRow>()!, place, 2, place.Host);
        FruitRow first = pool.Get(createWhenNoneLeft: false)!, second = pool.Get(createWhenNoneLeft: false)!;
        // Both rows of the pool are handed out, so a third request gives null, unless it allows a
        // new one to be made.
        Assert.True(pool.Get(createWhenNoneLeft: false) == null);
        Assert.True(pool.Get(createWhenNoneLeft: true) != null);
        pool.Destroy(first);
        Assert.False(first.Host.Active);
        // The row given back is the only free one at this point, so it must be the same object
        // again.
        Assert.Same(first, pool.Get(createWhenNoneLeft: false));
        pool.DestroyAll();
        Assert.Empty(pool.GetActived());
        Assert.False(second.Host.Active);
    }

    [Fact]
    public void A_pool_takes_back_only_what_is_shown_in_the_place_that_is_cleared()
    {
        UiRect left = UiRect.Make("left"), right = UiRect.Make("right");
        var pool = new UIPool<FruitRow>(Templates.Get("Row")!.Get<FruitRow>()!, left, 3, new SceneObject("free"));
        pool.Get(createWhenNoneLeft: false);
        // Shown in another place than the pool's own, so clearing the left one must leave it in
        // use.
        var kept = pool.Get(right, createWhenNoneLeft: false);
        pool.Get(createWhenNoneLeft: false);
        pool.DestroyAllFrom(left);
        Assert.Same(kept, Assert.Single(pool.GetActived()));
        // The rows taken back don't stay there inactive; they are moved out of the place.
        Assert.Equal(0, left.ChildCount);
    }
}

public sealed class FruitRow : UIObject<string>
{
    public string shown = "";

    /// <summary>
    /// Runs when the list hands the row its thing, also when a pooled row is used again, so shown
    /// tells which thing it stands for now.
    /// </summary>
    protected override void OnOriginSet() => shown = Origin;
}

public sealed class FruitList : UIContainer<FruitRow, string>
{
    public override string GetKey(string origin) => origin;
}

public sealed class PooledFruitList : UIContainerWithPool<FruitRow, string>
{
    public override string GetKey(string origin) => origin;
}
