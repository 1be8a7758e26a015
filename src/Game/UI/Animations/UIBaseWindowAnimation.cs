namespace Brisvale.Game;

/// <summary>How a window comes and goes, with its sounds.</summary>
public abstract class UIBaseWindowAnimation : Behaviour
{
    public AudioClipType openClipType = AudioClipType.DefaultWindowOpen;
    public AudioClipType closeClipType = AudioClipType.DefaultWindowClose;

    public abstract void PlayOpenAnimation();

    public abstract void PlayCloseAnimation();

    /// <summary>Once a frame while it plays.</summary>
    public abstract void UpdateAnimation();

    public abstract bool IsAnimationPlaying();

    /// <summary>Jumps to the end of the closing.</summary>
    public abstract void HideImmediately();

    /// <summary>Jumps to the end of the opening.</summary>
    public abstract void ShowImmediately();

    /// <summary>Ends what plays at its last picture.</summary>
    public abstract void StopAnimation();

    protected void PlayOpenAudio() => Play(openClipType);

    protected void PlayCloseAudio() => Play(closeClipType);

    static void Play(AudioClipType type)
    {
        if (AudioManager.HasInstance) AudioManager.Instance!.PlayDefaultUISound(type);
    }
}
