/*
 * Fills two kinds of pool ahead and counts in one field how many objects their factories make.
 * Taking from the stock must leave the count as it is, and the first request beyond the stock
 * raises it.
 */
using Xunit;

namespace Brisvale.Game.Tests;

/// <summary>Pools that are filled ahead make nothing until their stock is out.</summary>
public sealed class PoolStockTests
{
    int made;

    [Fact]
    public void Of_plain_objects()
    {
        var pool = new Pool<object>(() => ++made);
        pool.Precache(2);
        // The stock gives back the last one first, so 2 comes before 1, and 3 is made on demand.
        Assert.Equal([2, 1, 3], (object[])[pool.GetObject(), pool.GetObject(), pool.GetObject()]);
    }

    [Fact]
    public void Of_templates()
    {
        using var app = App.Headless();
        var pool = new KilnPool<Leaf>(_ => new SceneObject($"{++made}").Add<Leaf>(), new SceneObject("free").Transform, activePool: true);
        pool.Precache("leaf", 1);
        // What lies in stock is inactive, so Find does not see it. GetObject makes it active.
        Assert.Equal((1, true), (made, App.Find<Leaf>() == null));
        Assert.True(pool.GetObject("leaf").Host.ActiveInScene);
        Assert.Equal(1, made);
        pool.GetObject("leaf");
        Assert.Equal(2, made);
    }

    sealed class Leaf : Behaviour, IKilnPoolable, IPoolable
    {
        public Action DespawnAction { get; set; }

        public void OnPoolEnter() { }

        public void OnPoolExit() { }
    }
}
