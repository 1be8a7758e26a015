/*
 * Initialize registers the cover and starts its clips, and OnFocused marks its cell in the field.
 * A match, a blast, a match beside it or a move ends in DestroyEmote. That clears the cache, the
 * field and the root at once, so only the picture is left for Fade to shrink.
 */
using Core.InputModule.Handlers;

namespace Match3Engine;

/// <summary>A pickaxe on a cell: one stroke of the hammer here wins the level. It stops no event, and goes with the first one.</summary>
public sealed class EmoteAbility : Ability
{
    const float FadeTime = 0.4f;

    // Set by the template.
    public Puppet EmoteSkeleton;
    public SceneObject EmoteSkeletonObj;

    internal Slot slot = null!;
    bool destroying;

    public bool IsDestroing => destroying;

    public Chip? GetChip() => slot.GetChip();

    public void Initialize()
    {
        FieldAssistant.main.CacheItem(this);
        EmoteSkeletonObj.SetActive(true);
        EmoteSkeleton.SetSkin("pickaxe");
        EmoteSkeleton.Queue("3-start");
        EmoteSkeleton.Queue("4-cycle", loop: true);
    }

    public override int GetLayer() => Constants.DEFAULT_RENDER_LAYER_ORDER;

    public override void SetLayer(int layer) { }

    public override void OnFocused() => FieldAssistant.main.field.emotes[X, Y] = 1;

    public override bool OnMatch() => Go();

    public override bool OnExplode() => Go();

    public override bool OnMatchNear(int nearId) => Go();

    /// <summary>
    /// Only reports to the visitor; a swap by itself doesn't remove the cover.
    /// </summary>
    public override bool OnSwap(IHandlerVisitor visitor, Side swapSide)
    {
        visitor.OnSwap(this, swapSide);
        return false;
    }

    public override bool OnMove(IHandlerVisitor visitor, Vector3 position) => Go();

    /// <summary>
    /// Covers a host that goes without DestroyEmote; after a fade it is the second removal.
    /// </summary>
    protected override void OnDestroy() => FieldAssistant.main.RemoveCachedItem(this);

    bool Go()
    {
        DestroyEmote();
        return false;
    }

    /// <summary>Takes it off the cell.</summary>
    public void DestroyEmote()
    {
        // Several hits can arrive during the fade; only the first may start it.
        if (destroying) return;
        destroying = true;
        FieldAssistant.main.RemoveCachedItem(this);
        Run(Fade());
        FieldAssistant.main.field.emotes[X, Y] = 0;
        _root!.RemoveAbility(this);
    }

    Steps Fade()
    {
        var scale = Transform.LocalScale;
        // Shrinks evenly: with 0.1 of the 0.4 seconds left, a quarter of the size remains.
        for (var left = FadeTime; left > 0; left -= Clock.Delta)
        {
            Transform.LocalScale = scale * (left / FadeTime);
            yield return Wait.Frame;
        }

        Destroy(Host);
    }
}
