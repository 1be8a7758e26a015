/*
 * Shows one reward as a closed or opened parcel and plays its opening. Init sets the look and the
 * list of gifts; SendGiftStart builds their views, and m_gifts holds these until SendGiftEnd
 * tosses them to the HUD or Clear destroys them.
 */
using Gifts;

namespace Brisvale.Game;

/// <summary>The wrapped gifts of one reward of an event.</summary>
public sealed class UIHalloweenGift : UIAnimatedGift
{
    const float ShowSeconds = 1;

    // Set by the template.
    /// <summary>One for each gift of the pack.</summary>
    public Transform[] placements = [];

    public Label level;

    /// <summary>Asks for a tap.</summary>
    public SceneObject hint;

    public SceneObject tick;

    readonly List<UIBaseGift> m_gifts = [];
    List<GiftNode> list = [];

    public void Init(RewardPart.RewardEventData reward)
    {
        Clear();
        list = reward.pack.giftList;
        level.Text = RewardTexts.Get("Event.AfterLevel", reward.level);
        tick.SetActive(reward.Received);
        Pose(reward.Received ? OPENED_GIFT_ANIMATION : CLOSE_GIFT_ANIMATION);
    }

    public override Steps SendGiftStart()
    {
        // The shorter of the two sets the limit: of five gifts on three placements, three are
        // shown.
        for (var i = 0; i < Math.Min(list.Count, placements.Length); i++)
        {
            if (UIBaseGift.Make(list[i], placements[i]) is not { } view) continue;
            m_gifts.Add(view);
            LockedNote.AddTo(view, onPaper: false);
            view.Transform.Position = spawnPosition.Position;
            Tween.MoveLocal(view.Transform, Vector3.Zero, 0.35f).Eased(Ease.OutBack);
        }
        yield return Wait.Seconds(ShowSeconds);
    }

    public override Steps SendGiftEnd()
    {
        foreach (var view in m_gifts) UIFlyToolPopup.Toss(view.Host, HudTargets.Of(view.Origin));
        // Forgets the views without destroying them: they are in flight now, and a later Clear
        // must not cut that short.
        m_gifts.Clear();
        tick.SetActive(true);
        yield return Wait.Seconds(FLY_TO_POINT_DELAY + FLY_TO_POINT_DURATION);
    }

    public override void Clear()
    {
        foreach (var view in m_gifts) Destroy(view.Host);
        m_gifts.Clear();
        hint.SetActive(false);
    }
}
