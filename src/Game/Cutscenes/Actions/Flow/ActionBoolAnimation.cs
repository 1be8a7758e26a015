/*
 * Switches a bool gesture on or off for the performers of a name, or of the stage's owner when the
 * name is empty, and finishes without waiting for the animation.
 */
namespace Brisvale.Game;

/// <summary>Begins or ends a held gesture. In a skipped scene gestures only end.</summary>
public sealed class BoolAnimationNode : AnimationNode
{
    public bool IsPlayAnimation;

    public override ActionBase GetAction(ActionStage parentStage) => Detachable(new ActionBoolAnimation(this));
}

public sealed class ActionBoolAnimation(BoolAnimationNode node) : ActionBase
{
    public override void Start()
    {
        base.Start();
        PlayBoolAnimation();
        Finish();
    }

    public override void ForceFinish()
    {
        base.ForceFinish();
        // A skip must still end a gesture begun earlier, but starting one here could leave it held
        // after the scene.
        if (!node.IsPlayAnimation) PlayBoolAnimation();
    }

    void PlayBoolAnimation()
    {
        foreach (var (owner, animation, movement) in Performer.Find(NameOrOwner(node.CharacterName)))
        {
            // Performers that are disabled or inactive in the scene are passed over, neither
            // turned nor animated.
            if (!owner.Enabled || !owner.Host.ActiveInScene) continue;
            movement?.SetDirection(node.DirectionToLook);
            animation?.PlayBoolAnimation(node.Animation, node.IsPlayAnimation);
        }
    }
}
