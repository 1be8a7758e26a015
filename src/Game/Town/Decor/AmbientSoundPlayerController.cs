namespace Brisvale.Game;

/// <summary>The sound of the valley. Two players take turns with its loops, and fade from one to the other.</summary>
public sealed class AmbientSoundPlayerController : Behaviour
{
    // Set by the template.
    public SoundSource player1;
    public SoundSource player2;
    public Sound[] ambientSounds = [];
    public float volume = 0.5f;

    /// <summary>Seconds of one loop's turn, and of the fade into the next.</summary>
    public float turnDuration = 40, transitionDuration = 4;

    SoundSource _primaryPlayer = null!, _waitingPlayer = null!;
    double _nextSwapTime;
    int nextSound;

    /// <summary>Does nothing while the sound is off, and under a level.</summary>
    public void PlayAmbient() => Enabled = AudioManager.Instance is { } audio && audio.IsSoundOn() && !SceneLoader.IsInLevel;

    public void StopAmbient() => Enabled = false;

    protected override void OnEnable() => (_primaryPlayer, _waitingPlayer, _nextSwapTime) = (player1, player2, 0);

    protected override void OnDisable()
    {
        player1.Stop();
        player2.Stop();
    }

    protected override void OnTick()
    {
        if (ambientSounds.Length == 0) return;
        if (Clock.Now >= _nextSwapTime) SwapPlayers();
        var step = volume * Clock.Delta / Math.Max(transitionDuration, 0.001f);
        if (_primaryPlayer.Volume < volume) _primaryPlayer.Volume = Math.Min(volume, _primaryPlayer.Volume + step);
        if (!_waitingPlayer.Playing) return;
        _waitingPlayer.Volume = Math.Max(0, _waitingPlayer.Volume - step);
        if (_waitingPlayer.Volume == 0) _waitingPlayer.Stop();
    }

    void SwapPlayers()
    {
        (_primaryPlayer, _waitingPlayer, _nextSwapTime) = (_waitingPlayer, _primaryPlayer, Clock.Now + turnDuration);
        (_primaryPlayer.Clip, _primaryPlayer.Loop, _primaryPlayer.Volume) = (ambientSounds[nextSound++ % ambientSounds.Length], true, 0);
        _primaryPlayer.Play();
    }
}
