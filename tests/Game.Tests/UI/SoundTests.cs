using Xunit;

namespace Brisvale.Game.Tests;

public sealed class SoundTests : IDisposable
{
    readonly WindowStage stage = new();

    public void Dispose() => stage.Dispose();

    [Fact]
    public void The_towns_music_follows_the_scene_and_the_switch()
    {
        Templates.Add("""<Scene name="MapScene"><Object name="town" /></Scene>""");
        Templates.Add("""<Scene name="Match3Scene"><Object name="level" /></Scene>""");
        var audio = Make();
        Scenes.Keep(audio.Host);
        var loader = SceneLoader.CreateInstance(dontDestroyOnLoad: true);
        loader.ContinueStartGame();
        stage.Play(0.5f);
        Assert.True(audio.gameMusic.Playing);
        loader.LoadMatch3();
        stage.Play(2);
        Assert.False(audio.gameMusic.Playing);
        audio.SwitchMusic(false, fromMatch3: true);
        loader.LoadGarden();
        stage.Play(2);
        Assert.False(audio.gameMusic.Playing);
        audio.SwitchMusic(true, fromMatch3: false);
        Assert.True(audio.gameMusic.Playing);
    }

    [Fact]
    public void The_settings_window_shows_and_changes_the_switches_and_they_are_remembered()
    {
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

        EngineObject.DestroyNow(audio.Host);
        audio = Make();
        stage.Play(0.1f);
        Assert.Equal((false, true), (audio.IsMusicOn(), audio.IsSoundOn()));
        Assert.False(audio.gameMusic.Playing);
    }

    static AudioManager Make() => Templates.Make("AudioManager").Get<AudioManager>()!;
}
