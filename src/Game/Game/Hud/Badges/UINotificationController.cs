using System.Linq;
using Training;
using static Brisvale.Game.UINotificationNames.Names;

namespace Brisvale.Game;

/// <summary>
/// The counters of the red marks. A mark is lit while there is something to take for nothing, or something that the player hasn't looked at.
/// What waits is asked for again and again, so whoever changes it has nothing to tell; <see cref="UINotificationPage"/> takes the mark away.
/// </summary>
public sealed class UINotificationController : UINotificationBaseController
{
    static readonly UINotificationNames.Names[] Asked = [JournalNode, TrainingNode, Bag, StrongBox, DailyGift, DailyBonus];

    public UINotificationController()
    {
        var main = new Notifier(MainJournal);
        var menu = new Notifier(JournalMenu, main);
        Notifiers.AddRange(main, menu, new(JournalNode, menu), new(TrainingNode, menu), new(BusinessMenu, main), new(AreasMenu, main), new(Bag), new(StrongBox), new(DailyGift), new(DailyBonus));
    }

    public static UINotificationController? Current => GameController.HasInstance ? GameController.Instance!.UINotificationController : null;

    static ProgressData Progress => StorageController.Instance!.Progress;

    public override void AddNotificationObject(UINotification badge)
    {
        base.AddNotificationObject(badge);
        Init();
    }

    /// <summary>Brings the marks up to date.</summary>
    public void Init()
    {
        // While the record is being handed to the game, nothing is where it belongs. A town without its buttons allocates nothing.
        if (HasBadges && GameController.Instance is { GameStarted: true }) Count();
    }

    /// <summary>Something waits there that the player hasn't seen.</summary>
    public static bool HasNews(UINotificationNames.Names name) => WaitingAt(name).Except(Progress.SeenNews).Any();

    /// <summary>The player sees all that waits there.</summary>
    public void Look(UINotificationNames.Names name)
    {
        var news = WaitingAt(name).Except(Progress.SeenNews).ToList();
        if (news.Count == 0) return;
        Progress.SeenNews.AddRange(news);
        Init();
        // A mark that comes back promises news.
        StorageController.Instance!.SaveAll(fromMatch3: false);
    }

    /// <summary>Each thing under a name of its own.</summary>
    static IEnumerable<string> WaitingAt(UINotificationNames.Names name) => name switch
    {
        JournalNode => QuestSystem.Instance!.GetListedQuests().Select(static x => x.Id),
        TrainingNode => TrainingController.Instance?.GetNews() ?? [],
        Bag => Progress.ListDebris.Select(static x => $"part {x}").Concat(Progress.PropCount > 0 ? [$"mended {Progress.PropCount}"] : []),
        StrongBox when Strongbox.IsOpen && Strongbox.IsFull => ["strongbox"],
        DailyGift when DailyDeals.IsGiftReady => ["gift"],
        DailyBonus when DailyBonusBoardBuilding.HasGift => ["daily bonus"],
        _ => [],
    };

    /// <summary>Counts what waits now, without what the player has seen of it.</summary>
    void Count()
    {
        var waiting = new List<string>();
        foreach (var name in Asked)
        {
            var here = WaitingAt(name).ToList();
            SetNotifier(name, here.Count(static x => !Progress.SeenNews.Contains(x)));
            waiting.AddRange(here);
        }

        // What has gone is news when it comes back.
        Progress.SeenNews.RemoveAll(x => !waiting.Contains(x));
    }
}
