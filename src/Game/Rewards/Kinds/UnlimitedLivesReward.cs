namespace Brisvale.Game;

/// <summary>The amount is in seconds.</summary>
public sealed class UnlimitedLivesReward(int amount) : BaseReward(amount)
{
    /// <summary>Whole hours, or minutes below one hour.</summary>
    public static string GetLeftTime(int seconds)
    {
        if (seconds < 0) return "";
        var (key, count) = seconds >= 3600 ? ("TimerFormat.OnlyHours", seconds / 3600) : ("TimerFormat.OnlyMinutes", seconds / 60);
        return RewardTexts.Get(key, count);
    }

    public override void ReceiveReward() => Game.UseInfinityLives(GetAmount());

    public override string GetUIBlueprintName() => "unlimitedlives";

    public override string GetUIBlueprintNameLightEffect() => "effectunlimitedlives";

    public override string GetUIText() => GetLeftTime(GetAmount());
}
