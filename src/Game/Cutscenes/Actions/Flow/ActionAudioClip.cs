namespace Brisvale.Game;

/// <summary>A sound, for which nobody waits. A skipped scene is silent.</summary>
public sealed class AudioClipNode : ActionNode
{
    public string containerName = "";
    public string clipName = "";

    public override ActionBase GetAction(ActionStage parentStage) => new ActionAudioClip(this);
}

public sealed class ActionAudioClip(AudioClipNode node) : ActionBase
{
    public override void Start()
    {
        base.Start();
        if (AudioManager.HasInstance) AudioManager.Instance!.PlaySceneSound(node.containerName, node.clipName);
        Finish();
    }
}
