namespace Brisvale.Game;

public sealed partial class GameController
{
    public UINotificationController UINotificationController { get; } = new();

    /// <summary>Gifts come by the clock, too.</summary>
    Steps WatchBadges()
    {
        while (true)
        {
            yield return Wait.Seconds(1);
            UINotificationController.Init();
        }
    }

    /// <summary>A star is worth another look at the quests that it can pay.</summary>
    static void RenewPayableQuests() => Progress.SeenNews.RemoveAll(static x => QuestSystem.Instance?.GetQuestByName(x) is { Status: Quest.State.Available } quest
        && quest.PriceCurrency.ContainsKey((int)SoftCurrencyType.Stars) && quest.MissingCurrency() is null);
}
