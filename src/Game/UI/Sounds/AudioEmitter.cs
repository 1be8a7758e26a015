namespace Brisvale.Game;

/// <summary>Plays a sound of the interface; any event can call it.</summary>
public class AudioEmitter : Behaviour
{
    public AudioClipType clipType = AudioClipType.DefaultButton;

    // For a custom sound.
    public string customClipContainerName = "";
    public string customClipName = "";

    public void PlayUISound()
    {
        if (!AudioManager.HasInstance) return;
        if (clipType == AudioClipType.Custom) AudioManager.Instance!.PlaySceneSound(customClipContainerName, customClipName);
        else AudioManager.Instance!.PlayDefaultUISound(clipType);
    }
}
