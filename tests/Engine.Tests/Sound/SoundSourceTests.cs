/*
 * Checks how long a sound source counts as playing, and that a disabled one starts nothing. The
 * constructor writes a tiny one-second clip to a temporary file for each test, an app without a
 * window is stepped by hand, and Dispose deletes the file once the test's app is gone.
 */
using System.IO;
using Xunit;

namespace Brisvale.Engine.Tests;

public sealed class SoundSourceTests : IDisposable
{
    readonly string file = Path.GetTempFileName();
    readonly Sound tune;

    /// <summary>The parts of an Ogg file that tell its length: 8000 samples a second, 8000 samples in all.</summary>
    public SoundSourceTests()
    {
        File.WriteAllBytes(file, [.. "\u0001vorbis"u8, 0, 0, 0, 0, 1, 0x40, 0x1F, 0, 0, .. "OggS"u8, 0, 4, 0x40, 0x1F, 0, 0, 0, 0, 0, 0]);
        tune = new Sound(file);
    }

    public void Dispose() => File.Delete(file);

    [Fact]
    public void A_clip_plays_as_long_as_it_lasts_in_real_time()
    {
        using var app = App.Headless();
        // Game time stands still here, so only real time can move the clip on.
        Clock.Scale = 0;
        var source = new SceneObject("radio").Add<SoundSource>();
        source.Clip = tune;
        source.Play();
        app.Step(0.6f);
        source.Mute = true;
        Assert.True(source.Playing);

        source.Pause();
        app.Step(5);
        Assert.False(source.Playing);
        source.Play();
        // The pause of 5 seconds doesn't count: 0.6 + 0.3 = 0.9 is still within the clip, the next
        // 0.3 makes 1.2 and ends it.
        app.Step(0.3f);
        Assert.True(source.Playing);
        app.Step(0.3f);
        Assert.False(source.Playing);
    }

    [Fact]
    public void A_disabled_source_is_silent()
    {
        using var app = App.Headless();
        var audio = (QuietAudio)app.Platform.Audio;
        var source = new SceneObject("radio").Add<SoundSource>();
        (source.Clip, source.Loop) = (tune, true);
        source.Play();
        source.Enabled = false;
        Assert.False(source.Playing);

        var before = audio.Started;
        source.Play();
        source.PlayOnce(tune);
        Assert.Equal(before, audio.Started);
    }
}
