// No building of the game has it; the scene TownDemo shows it.
namespace Brisvale.Game;

/// <summary>Brings its pieces into place one after the other, each in its own stretch of the time.</summary>
public abstract class BuildingSkinTweenChildItem : BuildingSkinChildItem
{
    // Set by the template.
    public float duration = 1;
    public Ease ease = Ease.Linear;

    protected abstract ChildItem[] Items { get; }

    /// <summary>The pieces begin at their start, and not where they are.</summary>
    protected virtual bool Rewinds => true;

    public override void SetSkin(bool value, BuildingTransitionType type)
    {
        tween?.Kill();
        foreach (var item in Items)
        {
            if (!value || Rewinds) item.Put(0);
            if (!value) item.child.Host.SetActive(false);
        }

        if (!value) return;
        Host.SetActive(true);
        tween = Tween.Value(0, duration, duration, Advance, this).Eased(ease).OnDone(Arrive);
    }

    void Advance(float time)
    {
        foreach (var item in Items)
        {
            if (time < item.delayDuration) continue;
            item.child.Host.SetActive(true);
            item.Put(item.duration > 0 ? Math.Min(1, (time - item.delayDuration) / item.duration) : 1);
        }
    }

    // Also those whose turn would have come after the end.
    void Arrive() => Advance(float.PositiveInfinity);

    public abstract class ChildItem
    {
        public Transform child;
        public float duration = 0.2f;
        public float delayDuration;

        /// <param name="share">0 is its start, 1 its end.</param>
        public abstract void Put(float share);
    }
}
