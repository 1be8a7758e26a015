namespace Brisvale.Game;

/// <summary>A character holds a gesture for its time, whatever the count says.</summary>
public sealed class AnimWithDirectionNode : AnimationNode
{
    public override ActionBase GetAction(ActionStage parentStage) => Detachable(new ActionAnimWithDirection(this));
}

public sealed class ActionAnimWithDirection(AnimWithDirectionNode node) : ActionAnimation(node)
{
    protected override int PlayCount => 0;

    protected override List<Performer> FindPerformers(string name) => Performer.Find(name).FindAll(x => x.Owner is BaseCharacter);
}
