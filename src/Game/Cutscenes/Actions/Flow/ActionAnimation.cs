namespace Brisvale.Game;

/// <summary>A gesture of a character, or of all things of that name.</summary>
public class AnimationNode : ActionNode
{
    /// <summary>When empty, whoever runs the stage.</summary>
    public string CharacterName = "";

    public int DirectionToLook = -1;
    public string Animation = "";

    /// <summary>0 holds a bool for <see cref="Time"/> seconds; anything else fires a trigger, once.</summary>
    public int PlayCount = 1;

    public bool PlayInReverse;
    public float Time;

    public override ActionBase GetAction(ActionStage parentStage) => Detachable(new ActionAnimation(this));
}

public class ActionAnimation(AnimationNode node) : ActionBase
{
    /// <summary>Seconds beyond its time after which a gesture whose machine tells of no end is given up.</summary>
    const float Patience = 12;

    List<Performer> performers = [];
    float waited;

    protected virtual int PlayCount => node.PlayCount;

    public override void Start()
    {
        base.Start();
        (performers, waited) = (FindPerformers(NameOrOwner(node.CharacterName)), 0);
        if (performers.Count == 0) Finish();
        foreach (var performer in performers)
        {
            performer.Movement.OrNull()?.SetDirection(node.DirectionToLook);
            performer.Animation.OrNull()?.PlayAnimation(node.Animation, node.Time, PlayCount, node.PlayInReverse);
        }
    }

    public override void Update()
    {
        if (performers.TrueForAll(static x => x.Animation == null || x.Animation.isSetAnimationEnd)) Finish();
        else if ((waited += Clock.Delta) > node.Time + Patience) GiveUp($"\"{node.Animation}\" of {performers[0].Owner.Name} doesn't end");
    }

    protected virtual List<Performer> FindPerformers(string name) => Performer.Find(name);
}
