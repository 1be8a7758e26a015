/*
 * Checks that pooled effects are lent out, returned and reused without one being handed to two
 * users. The pool comes from a SessionAssistant and is filled from two templates: Spark, which
 * returns by itself after its 0.5 seconds, and Glow, which does not. Pop takes a Spark and places
 * it at the given x.
 */
using Match3Engine;
using Match3Engine.ObjectPool;
using Xunit;

namespace Brisvale.Game.Tests;

using PoolManager = Match3Engine.ObjectPool.PoolManager;

public sealed class PoolTests : IDisposable
{
    readonly App app = App.Headless();
    readonly PoolManager pool;
    /// <summary>
    /// Log.Errors runs on across tests, so they compare with the count at their own start.
    /// </summary>
    readonly int errors = Log.Errors;

    public PoolTests()
    {
        Templates.Add("""
            <Templates>
              <Object name="Spark"><Particles duration="0.5" auto="true" /><AutoPushParticleEffect particles="#self" /></Object>
              <Object name="Glow"><ManualPushParticleEffect /></Object>
            </Templates>
            """);
        pool = new SceneObject("session").Add<SessionAssistant>().Pool;
    }

    public void Dispose() => app.Dispose();

    [Fact]
    public void An_effect_returns_by_itself_and_is_used_again()
    {
        var first = Pop(1);
        var second = Pop(2);
        Assert.NotSame(first, second);
        Play(0.4f);
        Assert.True(first.Host.Active);
        Play(0.2f);
        Assert.False(first.Host.Active);
        Assert.False(first.particles!.Emitting);

        // Effects come out in the order they returned, and with both in use the pool makes
        // another.
        Assert.Same(first, Pop(3));
        Assert.Equal(3, first.Transform.Position.X);
        Assert.True(first.Host.Active && first.particles.Emitting);
        Assert.Same(second, Pop(4));
        Assert.NotSame(first, Pop(5));
    }

    [Fact]
    public void An_effect_given_back_early_is_never_in_the_pool_twice()
    {
        var spark = Pop(1);
        Play(0.1f);
        pool.Push("Spark", spark);
        Assert.Same(spark, Pop(2));
        // 0.55 seconds have passed since the first Pop but 0.45 since the second. The end of the
        // first use must not take the spark from the second.
        Play(0.45f);
        Assert.True(spark.Host.Active);
        Assert.NotSame(spark, Pop(3));
        Play(0.1f);
        Assert.False(spark.Host.Active);
    }

    [Fact]
    public void Effects_that_return_after_the_level_do_no_harm()
    {
        Pop(1);
        // The spark is still out when its pool goes, so its return finds none.
        EngineObject.Destroy(pool.Host);
        Play(1f);
        Assert.Equal(errors, Log.Errors);
    }

    [Fact]
    public void What_has_no_pool_is_logged_once_and_what_is_given_there_goes()
    {
        Assert.Null(pool.Pop("Nothing"));
        Assert.Null(pool.Pop("Nothing"));
        Assert.Equal(errors + 1, Log.Errors);
        var glow = pool.Pop<ManualPushParticleEffect>("Glow")!;
        pool.Push("Nothing", glow);
        Play(0.1f);
        Assert.True(glow == null);
    }

    AutoPushParticleEffect Pop(float x) =>
        pool.Pop<AutoPushParticleEffect>("Spark", new ParticleEffect.Memento { position = new(x, 0, 0) })!;

    void Play(float seconds)
    {
        for (var t = 0f; t < seconds; t += 1f / 60) app.Step(1f / 60);
    }
}
