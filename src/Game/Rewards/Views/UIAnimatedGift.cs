using Gifts;

namespace Brisvale.Game;

/// <summary>A wrapped gift: it opens, its picture rises, and flies to the HUD. It grants nothing.</summary>
public class UIAnimatedGift : Behaviour
{
    public const float START_TWEEN_DURATION = 1;
    public const float FLY_TO_POINT_DURATION = 0.666f;
    public const float FLY_TO_POINT_DELAY = 0.1f;
    public const string OPEN_GIFT_ANIMATION = "GiftOpen";
    public const string OPENED_GIFT_ANIMATION = "GiftIdleOpened";
    public const string CLOSE_GIFT_ANIMATION = "GiftClose";

    const float SeenSeconds = 1.5f;

    // Set by the template.
    public MachinePlayer? animController;
    public Transform spawnPosition;
    public Transform showPosition;
    public Button? giftButton;

    /// <summary>Runs when the picture sets off for the HUD.</summary>
    public Action<UIAnimatedGift>? callback;

    public GiftNode? Origin { get; set; }

    /// <summary>The picture, from its appearing to its flight.</summary>
    public UIBaseGift? gift { get; private set; }

    public void OnGiftClick() => Run(PlayAnimation());

    public Steps PlayAnimation()
    {
        yield return Run(OpenGift());
        yield return Run(SendGiftStart());
        Run(SendGiftEnd());
        callback?.Invoke(this);
    }

    public virtual Steps OpenGift()
    {
        if (animController == null) yield break;
        animController.Play(OPEN_GIFT_ANIMATION);
        yield return Wait.Seconds(animController.Current.Length);
    }

    public virtual void CloseGift() => Pose(CLOSE_GIFT_ANIMATION);

    public virtual Steps SendGiftStart()
    {
        Spawn();
        if (gift == null) yield break;
        gift.Transform.LocalScale = new Vector3(0.5f, 0.5f, 1);
        Tween.Move(gift.Transform, showPosition.Position, START_TWEEN_DURATION);
        yield return Tween.Scale(gift.Transform, Vector3.One, START_TWEEN_DURATION);
        // Long enough to be read; a click hurries it.
        for (var left = SeenSeconds; left > 0 && !Pointer.Down; left -= Clock.Delta) yield return Wait.Frame;
    }

    /// <summary>The flight goes on when the window closes.</summary>
    public virtual Steps SendGiftEnd()
    {
        if (gift == null) yield break;
        UIFlyToolPopup.Toss(gift.Host, TargetOf(gift.Origin));
        gift = null;
        yield return Wait.Seconds(FLY_TO_POINT_DELAY + FLY_TO_POINT_DURATION);
    }

    public virtual void Spawn()
    {
        if (gift == null && Origin != null) gift = UIBaseGift.Make(Origin, spawnPosition);
    }

    public virtual void Clear()
    {
        if (gift != null) Destroy(gift.Host);
        gift = null;
    }

    /// <summary>Currency is given at once; all else waits in the letterbox.</summary>
    protected virtual SceneObject? TargetOf(GiftNode node) => node is ICurrencyGift ? HudTargets.Of(node) : HudTargets.Letters;

    protected void Pose(string state)
    {
        if (animController == null) return;
        animController.Play(state);
        animController.Apply();
    }
}
