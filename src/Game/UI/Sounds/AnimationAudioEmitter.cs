namespace Brisvale.Game;

/// <summary>Plays the sounds that clips ask for.</summary>
public sealed class AnimationAudioEmitter : Behaviour
{
    static readonly char[] Separators = [' ', ',', '\\', '/'];

    /// <param name="containerAndClip">Such as "Crowd/cheer".</param>
    public void AnimationSound(string containerAndClip)
    {
        if (!AudioManager.HasInstance || containerAndClip.Split(Separators) is not [var container, var clip, ..]) return;
        AudioManager.Instance!.PlaySceneSound(container, clip);
    }
}
