using Brisvale.Game;
using Xunit;

namespace Match3Engine;

public sealed class EffectTests
{
    [Fact]
    public void An_effect_that_is_not_pooled_goes_when_it_has_played()
    {
        using var app = App.Headless();
        Templates.Add("""
            <Object name="Puff">
              <Particles duration="0.5" life="0.2 0.5" bursts="0 3" loop="false" />
              <ParticleEffectBase />
            </Object>
            """);
        var puff = Templates.Make("Puff");

        for (int i = 0; i < 55; i++) app.Step(1f / 60);
        Assert.True(puff != null);
        for (int i = 0; i < 10; i++) app.Step(1f / 60);
        Assert.True(puff == null);
    }

    [Fact]
    public void A_sequence_emits_by_its_timeline_and_begins_anew_when_enabled()
    {
        using var app = App.Headless();
        Templates.Add("""
            <Object name="Snow">
              <Particles life="100" />
              <ParticleSequence particleSystem="#self">
                <sequence>
                  <item delay="0.5"><emitParams><item position="1 2" life="100" /></emitParams></item>
                  <item delay="1"><emitParams><item life="100" /><item life="100" /></emitParams></item>
                </sequence>
              </ParticleSequence>
            </Object>
            """);
        var snow = Templates.Make("Snow");
        var particles = snow.Get<Particles>()!;
        Assert.Equal([0, 1, 1, 3, 4], Count(0.4f, 0.2f, 0.8f, 0.2f, 0.5f));
        snow.Get<ParticleSequence>()!.Enabled = false;
        Assert.Equal([4], Count(2));
        snow.Get<ParticleSequence>()!.Enabled = true;
        Assert.Equal([4, 5], Count(0.4f, 0.2f));

        int[] Count(params float[] steps) => Array.ConvertAll(steps, seconds =>
        {
            Play(app, seconds);
            return particles.Count;
        });
    }

    [Fact]
    public void An_emitter_bursts_at_once_and_then_at_its_pace()
    {
        using var app = App.Headless();
        Templates.Add("""
            <Object name="Fountain"><Particles life="100" /><ParticleSystemEmmiter system="#self" emisionCount="2" duration="0.45" emitPause="0.1" /></Object>
            """);
        var fountain = Templates.Make("Fountain");
        app.Step(1f / 60);
        Assert.Equal(2, fountain.Get<Particles>()!.Count);
        Play(app, 1);
        Assert.Equal(10, fountain.Get<Particles>()!.Count);
    }

    [Theory]
    [InlineData(3, 1)]
    [InlineData(7.2f, 1.44f)]
    public void The_background_grows_with_the_camera(float size, float scale)
    {
        using var app = App.Headless();
        var background = new SceneObject("background").Add<BackgroundScaler>();
        background.targetCamera = new SceneObject("camera").Add<Camera>();
        background.targetCamera.Size = size;
        app.Step(1f / 60);
        Assert.Equal(scale, background.Transform.LocalScale.X, 5);
    }

    static void Play(App app, float seconds)
    {
        for (var i = 0; i < MathF.Round(seconds * 60); i++) app.Step(1f / 60);
    }
}
