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
}
