namespace Brisvale.Game;

public enum EM_ShowGetAwardSkeletonType
{
    box = 0,
    gift = 1,
}

public enum EM_ShowGetAwardTitleType
{
    thankyou = 0,
    reward = 1,
    congratulation = 2,
    jackpot = 3,
}

/// <summary>Rewards, and how the popup presents them.</summary>
public sealed class Award(params IEnumerable<BaseReward> rewards)
{
    // What they come in. The three boxes grow in splendour.
    public const string BoxA = "A-box";
    public const string BoxB = "B-box";
    public const string BoxC = "C-box";
    public const string Giftbox = "A-Giftbox";

    public List<BaseReward> Rewards { get; } = [.. rewards];

    public EM_ShowGetAwardTitleType Title { get; init; } = EM_ShowGetAwardTitleType.reward;

    /// <summary>One of the boxes above; without one the items come at once.</summary>
    public string? Skin { get; init; }

    public AudioClipType Sound { get; init; } = AudioClipType.Reward;

    public string Hint { get; init; } = "";

    /// <summary>The box stands there already, and throws out one item after the other.</summary>
    public bool SnapOpen { get; init; }

    /// <summary>Opens over other windows instead of waiting for them. Behind another award it waits, in the town also for what the player has opened meanwhile.</summary>
    public bool AtOnce { get; init; }

    /// <summary>Runs once: when the items have landed, or the popup was closed in another way. Nothing is granted here.</summary>
    public Action? OnClosed { get; init; }

    /// <summary>Else it isn't shown over a level.</summary>
    public bool IsOfLevel { get; } = SceneLoader.IsInLevel;

    /// <summary>The windows that were open when it was to be shown.</summary>
    internal List<UIBaseWindow> Under { get; set; } = [];

    /// <summary>What the counters leave out until then.</summary>
    public GainOnItsWay? Gain { get; set; }

    public EM_ShowGetAwardSkeletonType SkeletonType => Skin == Giftbox ? EM_ShowGetAwardSkeletonType.gift : EM_ShowGetAwardSkeletonType.box;

    /// <summary>
    /// Grants the rewards, saves and then shows them. Whoever remembers that this award was taken notes it just before,
    /// so that both go into one save.
    /// </summary>
    public void Give()
    {
        Grant();
        Show();
    }

    /// <summary>Grants and saves, for an award that is shown later.</summary>
    public void Grant() => Gain ??= GainOnItsWay.Grant(() => Rewards.ForEach(static x => x.ReceiveReward()));

    /// <summary>Only shows: for rewards that have been granted.</summary>
    public void Show()
    {
        if (GameController.Instance is not { IsResetPending: true } && UIMainController.Instance.GetWindow<UIShowGetAwardPopup>(UIShowGetAwardPopup.WindowName) is { } popup) popup.Show(this);
        else Finish();
    }

    internal void Finish()
    {
        Gain?.Dispose();
        OnClosed?.Invoke();
    }
}
