/*
 * Enters its object with the GameController under a name, through which Performer.Find hands its
 * animator and movement to whoever asks for a gesture.
 */
namespace Brisvale.Game;

/// <summary>A thing that cutscenes can animate by name. Several may share one.</summary>
public sealed class AnimationObject : Behaviour
{
    public string ObjectName = "";

    bool m_Inited;

    public CharacterAnimatorController? AnimController => Host.Get<CharacterAnimatorController>();

    public MovementController? MovementController => Host.Get<MovementController>();

    protected override void OnCreate() => Register();

    protected override void OnFirstFrame() => Register();

    protected override void OnDestroy()
    {
        if (GameController.HasInstance) GameController.Instance!.RemoveAnimationObject(this);
    }

    void Register()
    {
        // Runs at creation and again on the first frame, so a GameController that was missing the
        // first time is still found; m_Inited prevents a second entry.
        if (m_Inited || !GameController.HasInstance) return;
        GameController.Instance!.AddAnimationObject(this);
        m_Inited = true;
    }
}
