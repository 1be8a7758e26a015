/*
 * Plays one sound for a building transition: with clipType Custom a scene sound found by container
 * and clip name, otherwise the default UI sound of that type.
 */
namespace Brisvale.Game;

public sealed class BuildingAudioTransition : BuildingTransitionAnimation
{
    public AudioClipType clipType;
    public string customClipContainerName = "";
    public string customClipName = "";

    public override void PlayAnimation()
    {
        // A timer may run out under a level.
        if (AudioManager.Instance is not { } audio || SceneLoader.IsInLevel) return;
        if (clipType == AudioClipType.Custom) audio.PlaySceneSound(customClipContainerName, customClipName);
        else audio.PlayDefaultUISound(clipType);
    }
}
