namespace Brisvale.Game;

/// <summary>Plays a sound of a container, if wanted as soon as it appears.</summary>
public sealed class AudioClipComponent : Behaviour
{
    public bool playOnAwake;
    public string containerName = "";
    public string clipName = "";

    public void Play()
    {
        if (AudioManager.HasInstance) AudioManager.Instance!.PlaySceneSound(containerName, clipName);
    }

    protected override void OnFirstFrame()
    {
        if (playOnAwake) Play();
    }
}
