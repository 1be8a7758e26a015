namespace Brisvale.Game;

/// <summary>The amount is in seconds.</summary>
public sealed class UnlimitedLivesReward(int amount) : BaseReward(amount)
{
    /// <summary>Less than a minute would be over before the next level, and more than a week would make lives worthless.</summary>
    public const int Least = 60, Most = 7 * DateTimeUtils.SECONDS_IN_DAY;

    /// <summary>Whole hours, or minutes below one hour.</summary>
    public static string GetLeftTime(int seconds)
    {
        if (seconds < 0) return "";
        return seconds >= 3600 ? RewardTexts.Get("TimerFormat.OnlyHours", seconds / 3600) : RewardTexts.Get("TimerFormat.OnlyMinutes", seconds / 60);
    }

    public override void ReceiveReward() => Game.UseInfinityLives(GetAmount());

    public override string GetUIBlueprintName() => "unlimitedlives";

    public override string GetUIBlueprintNameLightEffect() => "effectunlimitedlives";

    public override string GetUIText() => GetLeftTime(GetAmount());
}
