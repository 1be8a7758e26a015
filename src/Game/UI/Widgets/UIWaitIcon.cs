namespace Brisvale.Game;

/// <summary>A ring that empties one way round and fills the other way, as long as it is seen.</summary>
public sealed class UIWaitIcon : Behaviour
{
    public Picture image;

    /// <summary>Seconds to fill or to empty.</summary>
    public float duratation = 0.8f;

    Sequence? sequence;

    protected override void OnCreate()
    {
        sequence = new Sequence().Then(Turn(1, 0)).Then(Flip).Then(Turn(0, 1)).Then(Flip);
        sequence.Loop(-1);
    }

    protected override void OnEnable() => sequence!.Play();

    protected override void OnDisable() => sequence!.Pause();

    protected override void OnDestroy() => sequence!.Kill();

    Motion Turn(float from, float to) => Tween.Value(from, to, duratation, x => image.Fill = x, this);

    void Flip() => image.Clockwise = !image.Clockwise;
}
