using Gifts;

namespace Brisvale.Game;

/// <summary>One day of the circle.</summary>
public sealed class UIDailyGift : UIAnimatedGift
{
    /// <summary>Until the lid is off.</summary>
    const float LidSeconds = 0.5f;

    // Set by the template.
    public Label caption;
    public SceneObject greenBg;
    public SceneObject todayBg;

    /// <summary>The tick.</summary>
    public SceneObject unlock;

    /// <summary>Wrapped, or open with the gift that was taken.</summary>
    public void Show(int day, GiftNode? taken)
    {
        StopAll();
        Clear();
        Origin = taken;
        Spawn();
        Pose(taken != null ? OPENED_GIFT_ANIMATION : CLOSE_GIFT_ANIMATION);
        caption.Text = RewardTexts.Get("DailyBonus.Day", day);
        greenBg.SetActive(taken != null);
        unlock.SetActive(taken != null);
        todayBg.SetActive(false);
    }

    /// <summary>Opens by itself.</summary>
    public void Offer(GiftNode today)
    {
        Origin = today;
        caption.Text = RewardTexts.Get("DailyBonus.Today");
        todayBg.SetActive(true);
        Run(OpenGift());
        Spawn();
        if (gift == null) return;
        gift.Transform.LocalScale = Vector3.Zero;
        Tween.Scale(gift.Transform, Vector3.One, 0.35f).After(LidSeconds).Eased(Ease.OutBack);
    }

    // Unlimited lives begin at once.
    protected override SceneObject? TargetOf(GiftNode node) => node is IInfinityLivesGift ? HudTargets.Lives : base.TargetOf(node);
}
