namespace Brisvale.Game;

/// <summary>An event's window in which each reward is a gift to tap open. The player stays until that is done.</summary>
public sealed class UIHalloweenPopup : UISpecialEventPopup
{
    // Set by the template.
    /// <summary>One for each reward.</summary>
    public UIHalloweenGift[] gifts = [];

    /// <summary>Dims all but the gift that waits for its tap.</summary>
    public FUECircleMask fueMask;

    /// <summary>The gift that waits for its tap or is being opened; −1 without one.</summary>
    int m_currentGiftIndex = -1;

    GainOnItsWay? gain;

    public override void TryCloseWindowByEscapeButton()
    {
        if (m_currentGiftIndex < 0) base.TryCloseWindowByEscapeButton();
    }

    public override void CloseWindow()
    {
        base.CloseWindow();
        EndOpening();
    }

    /// <summary>Any of the gifts was tapped.</summary>
    public void OnGiftClick()
    {
        if (m_currentGiftIndex < 0 || gain is not null) return;
        gain = GainOnItsWay.Grant(() => m_RewardPart!.ApplyReward(m_currentGiftIndex));
        var gift = gifts[m_currentGiftIndex];
        gift.hint.SetActive(false);
        fueMask.Host.SetActive(false);
        gift.callback = _ => Run(AfterLanding());
        gift.OnGiftClick();
    }

    protected override void UpdateElements()
    {
        var rewards = m_RewardPart.OrNull()?.rewards ?? [];
        for (var i = 0; i < gifts.Length; i++)
        {
            gifts[i].Host.SetActive(i < rewards.Count);
            if (i < rewards.Count) gifts[i].Init(rewards[i]);
        }
        base.UpdateElements();
    }

    protected override void ReceivReward(int index)
    {
        if (index >= gifts.Length)
        {
            base.ReceivReward(index);
            return;
        }
        m_currentGiftIndex = index;
        gifts[index].hint.SetActive(true);
        fueMask.circleRect = (UiRect)gifts[index].Transform;
        fueMask.Host.SetActive(true);
        match3Button.button!.Interactable = false;
    }

    Steps AfterLanding()
    {
        yield return Wait.Seconds(UIAnimatedGift.FLY_TO_POINT_DELAY + UIAnimatedGift.FLY_TO_POINT_DURATION);
        EndOpening();
    }

    void EndOpening()
    {
        gain?.Dispose();
        gain = null;
        fueMask.Host.SetActive(false);
        m_currentGiftIndex = -1;
        match3Button.button!.Interactable = true;
    }
}
