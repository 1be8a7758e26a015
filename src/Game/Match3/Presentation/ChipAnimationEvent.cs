namespace Match3Engine;

/// <summary>Lets an event of one clip lead over to another clip.</summary>
public sealed class ChipAnimationEvent : Behaviour
{
    public void PlayAnimation(string name)
    {
        if (Host.Get<ClipPlayer>() is { } player) player.Fade(name);
    }
}
