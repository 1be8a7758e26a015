/*
 * Checks the audio manager through what its sources do: whether they play, which clip they hold
 * and how many sounds the silent platform has started. Each test makes its own manager from the
 * template with Make, after setting any stored preference it needs. The settings window and the
 * sound components are not handed the manager, so it has to exist before they are used.
 */
using Xunit;

namespace Brisvale.Game.Tests;

public sealed class SoundTests : IDisposable
{
    readonly WindowStage stage = new();

    public void Dispose() => stage.Dispose();

    [Fact]
    public void The_towns_music_follows_the_scene_and_the_switch()
    {
        // Two scenes with one object each stand in under the names the loader asks for, so that it
        // can run without the real ones.
        Templates.Add("""<Scene name="MapScene"><Object name="town" /></Scene>""");
        Templates.Add("""<Scene name="Match3Scene"><Object name="level" /></Scene>""");
        var audio = Make();
        // Without this the manager would go with the first scene that is unloaded.
        Scenes.Keep(audio.Host);
        var loader = SceneLoader.CreateInstance(dontDestroyOnLoad: true);
        loader.ContinueStartGame();
        stage.Play(0.5f);
        Assert.True(audio.gameMusic.Playing);
        loader.LoadMatch3();
        stage.Play(2);
        Assert.False(audio.gameMusic.Playing);
        // The music is switched off in the level, so coming back to the garden must not start it.
        // Switching it on there starts it within the call.
        audio.SwitchMusic(false, fromMatch3: true);
        loader.LoadGarden();
        stage.Play(2);
        Assert.False(audio.gameMusic.Playing);
        audio.SwitchMusic(true, fromMatch3: false);
        Assert.True(audio.gameMusic.Playing);
    }

    [Fact]
    public void Any_sound_of_a_container_can_be_tried_as_the_towns_music()
    {
        var container = new AudioContainer { audio = [new() { clip = new Sound("a.ogg") }, new() { clip = new Sound("b.ogg") }] };
        var (audio, heard) = (Make(), new HashSet<Sound?>());
        // Twenty draws make it very unlikely that one of the two clips is never heard.
        for (var i = 0; i < 20; i++)
        {
            audio.PlayDebugMusic(container.GetRandomClip()!);
            heard.Add(audio.gameMusic.Clip);
        }

        Assert.True(heard.SetEquals([container.audio[0].clip, container.audio[1].clip]));
    }

    [Fact]
    public void The_settings_window_shows_and_changes_the_switches_and_they_are_remembered()
    {
        // The preference is stored before the manager is made. A 1 means muted, so the sound
        // toggle must show false.
        Prefs.Set(Constants.KEYSTASH_MUTE_SOUND, 1);
        var audio = Make();
        var window = stage.Root.GetWindow<UISettingsWindow>(UIConstants.WINDOW_SETTINGS)!;
        window.OpenWindow();
        stage.Play(0.5f);
        Assert.Equal((true, false), (window._musicToggle.Value, window._soundToggle.Value));
        Assert.False(audio.uiAudioSource.Enabled);
        window._musicToggle.Value = false;
        window._soundToggle.Value = true;
        Assert.Equal((false, true), (audio.IsMusicOn(), audio.IsSoundOn()));

        // A second manager knows nothing of the first, so its switches can only come from what was
        // stored.
        EngineObject.DestroyNow(audio.Host);
        audio = Make();
        stage.Play(0.1f);
        Assert.Equal((false, true), (audio.IsMusicOn(), audio.IsSoundOn()));
        Assert.False(audio.gameMusic.Playing);
    }

    [Fact]
    public void Objects_and_clips_play_the_sounds_they_name_and_skip_unknown_ones()
    {
        var audio = Make();
        stage.Play(0.1f);
        audio.sceneAudioSource.Enabled = true;
        var speaker = (QuietAudio)App.Current.Platform.Audio;
        var before = speaker.Started;
        var emitter = new SceneObject("bell").Add<AnimationAudioEmitter>();
        foreach (var name in new[] { "AudioContainer", "AudioContainer/nothing", "AudioContainer/ui_click", "AudioContainer ui_click" })
            emitter.AnimationSound(name);
        // Four names raise the count by just two: the others are passed over without an exception,
        // which would have ended the loop.
        Assert.Equal(before + 2, speaker.Started);

        var clip = emitter.Host.Add<AudioClipComponent>();
        (clip.playOnAwake, clip.containerName, clip.clipName) = (true, "AudioContainer", "ui_button");
        stage.Play(0.1f);
        Assert.Equal(before + 3, speaker.Started);
    }

    static AudioManager Make() => Templates.Make("AudioManager").Get<AudioManager>()!;
}
