/*
 * Checks which sounds start, and how loud the music is, by running AudioAssistant in an App whose
 * audio is the recording Speakers below. A test calls the static methods, moves time on with Play,
 * and then reads speakers.Played or the volume of the SoundSource on the assistant's object.
 * Looping sounds are left out of the record, so the counts concern single shots.
 */
using System.Linq;
using Match3Engine;
using Xunit;

namespace Brisvale.Game.Tests;

public sealed class AudioAssistantTests : IDisposable
{
    readonly Speakers speakers = new();
    readonly App app;
    readonly AudioAssistant sounds;

    public AudioAssistantTests()
    {
        app = new App(new Platform { Audio = speakers });
        sounds = new SceneObject("sounds").Add<AudioAssistant>();
        // The index is static and outlives a test, while xUnit builds this class anew for each
        // one.
        AudioAssistant.index = 0;
    }

    public void Dispose() => app.Dispose();

    [Fact]
    public void What_breaks_together_sounds_once()
    {
        // Twenty calls within one frame give one sound. ShotForced gets past that block, and four
        // frames later the name is free again for Shot.
        for (var i = 0; i < 20; i++) AudioAssistant.Shot("BlockCrush");
        Assert.Single(speakers.Played);
        AudioAssistant.ShotForced("BlockCrush", 0);
        Play(0.06f);
        Assert.Equal(2, speakers.Played.Count);
        AudioAssistant.Shot("BlockCrush");
        Assert.Equal(3, speakers.Played.Count);
        AudioAssistant.Shot("no such sound");
        Assert.Equal(3, speakers.Played.Count);
    }

    [Fact]
    public void A_delayed_sound_blocks_its_name_from_the_call_on()
    {
        AudioAssistant.Shot("MatchFly", 0.4f);
        // The second call is refused although nothing has sounded yet: the wait counts as playing.
        AudioAssistant.Shot("MatchFly", 0.4f);
        Play(0.35f);
        Assert.Empty(speakers.Played);
        Play(0.1f);
        Assert.Single(speakers.Played);
    }

    [Fact]
    public void The_crushes_of_one_move_go_through_five_clips_in_turn()
    {
        for (var i = 0; i < 7; i++)
        {
            AudioAssistant.Shot("ChipCrush");
            Play(0.1f);
        }

        Assert.Equal(5, speakers.Played.Distinct().Count());
        // The sixth and seventh shots repeat the first and second clips.
        Assert.Equal(speakers.Played[..2], speakers.Played[5..]);
    }

    [Fact]
    public void A_second_jingle_during_a_fade_leaves_the_music_as_loud_as_it_was()
    {
        var music = sounds.Host.Get<SoundSource>()!;
        sounds.PlayMusic("Match3SceneMusic");
        AudioAssistant.FadeMusic(0.5f, 0.5f, 1, 0);
        Play(0.3f);
        Assert.InRange(music.Volume, 0.3f, 0.5f);
        // The music is at about 0.4 here. The second fade must still return it to 1, not to the
        // level it found.
        AudioAssistant.FadeMusic(0.5f, 0.5f, 1, 0);
        Play(0.5f);
        Assert.Equal(0, music.Volume);
        Play(2);
        Assert.Equal(1, music.Volume);
    }

    [Fact]
    public void The_music_stays_silent_until_the_last_jingle_has_ended()
    {
        var music = sounds.Host.Get<SoundSource>()!;
        AudioAssistant.FadeMusic(1, 0.5f, 1, 0);
        Play(1.4f);
        // Only the first argument differs from the earlier call, 5 against 1. Four seconds later
        // the earlier call must not have brought the music back.
        AudioAssistant.FadeMusic(5, 0.5f, 1, 0);
        Play(4);
        Assert.Equal(0, music.Volume);
    }

    [Fact]
    public void The_switches_are_those_of_the_player_and_last()
    {
        var manager = new SceneObject("audio").Add<AudioManager>();
        manager.gameMusic = manager.uiAudioSource = manager.sceneAudioSource = manager.Host.Add<SoundSource>();
        Play(0.1f);
        AudioAssistant.SwitchMusic(false);
        AudioAssistant.SwitchSound(false);
        // The stored values tell what is muted, so switching off writes 1.
        Assert.Equal((1, 1), (Prefs.Int("Keystash.MuteMusic"), Prefs.Int("Keystash.MuteSound")));

        var next = new SceneObject("next level").Add<AudioAssistant>();
        next.PlayMusic("Match3SceneMusic");
        Assert.False(next.Host.Get<SoundSource>()!.Playing);
        // The music asked for while muted is remembered and starts with the switch.
        AudioAssistant.SwitchMusic(true);
        Assert.True(next.Host.Get<SoundSource>()!.Playing);
    }

    void Play(float seconds)
    {
        for (var i = 0; i < MathF.Round(seconds * 60); i++) app.Step(1f / 60);
    }

    sealed class Speakers : IAudio
    {
        readonly List<string> files = [];

        public List<string> Played { get; } = [];

        public int Add(string file)
        {
            files.Add(file);
            // Numbers begin at 1, which is why Start subtracts 1 to find the file.
            return files.Count;
        }

        public int Start(int sound, float volume, bool loop)
        {
            if (!loop) Played.Add(files[sound - 1]);
            return Played.Count;
        }

        public void Change(int voice, float volume, bool paused) { }

        public void Stop(int voice) { }
    }
}
