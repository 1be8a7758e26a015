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

    /// <summary>What is only there for quests, such as a star, is worth another look at those that it can pay.</summary>
    static void RenewPayableQuests(SoftCurrencyType type) => Progress.SeenNews.RemoveAll(x => QuestSystem.Instance?.GetQuestByName(x) is { Status: Quest.State.Available } quest
        && quest.PriceCurrency.ContainsKey((int)type) && quest.MissingCurrency() is null);
}
