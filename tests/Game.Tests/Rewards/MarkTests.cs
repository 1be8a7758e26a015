/*
 * Plays the town without a screen and checks which HUD buttons wear a red badge before and after
 * something happens. A test brings up the town with Arrive, clears it with CloseAll, causes an
 * event and lets game.Play run so that the HUD can react before Marked is read. Marked reads the
 * live scene and gives paths below Hud.hudElements, the same ones that game.Press takes after
 * "elements/", so one string serves both to press and to check. LookAt puts out a mark for news; a
 * mark for a gift goes out when the gift is taken.
 */
using System.Linq;
using Xunit;

namespace Brisvale.Game.Tests;

/// <summary>The red marks on the town's buttons are promises: there is something new here, or something for nothing.</summary>
public sealed class MarkTests : RewardsStage
{
    const string Journal = "books/journal";
    const string Bag = "books/bag";
    const string Safe = "sides/right/strongbox";
    const string Bank = "purse/coins";

    /// <summary>
    /// The events run after Arrive, so singletons such as QuestSystem.Instance are read inside the
    /// lambdas and not when the table is built.
    /// </summary>
    public static readonly TheoryData<string, Action<HeadlessGame>> News = new()
    {
        { Journal, static _ => QuestSystem.Instance!.GetQuestByName("gate")!.Complete() },
        { Journal, static game => game.Game.AddStars(1, ignoreSave: false) },
        { Bag, static game => game.Progress.AddDebris(101) },
        { Bag, static game => game.Progress.PropCount++ },
        { Safe, static game => game.Progress.StrongBoxCoinCount = 3000 },
    };

    /// <summary>
    /// The button, the level to arrive at, and what is left to do once the button is pressed. An
    /// empty action means that the press itself takes the gift; the wheel must still be stopped,
    /// and the inbox needs the "go" of its first row.
    /// </summary>
    public static readonly TheoryData<string, int, Action<HeadlessGame>> Gifts = new()
    {
        { "sides/right/free/ready", 5, static _ => { } },
        { "next/boxReady", 5, static _ => { } },
        { "sides/right/wheel", 12, static game => game.Press(UIConstants.WINDOW_TURNPLATE, "panel/stop") },
        { "top/inbox", 5, static game => game.Press(game.Await<UILivesInboxPopup>(UIConstants.POPUP_REQUESTS).RequestsContainer.Rows[0].Transform.Child("go")!) },
    };

    /// <summary>
    /// The rows hold delegates, which xUnit can't serialize, so they are enumerated when the test
    /// runs and not at discovery.
    /// </summary>
    [Theory]
    [MemberData(nameof(News), DisableDiscoveryEnumeration = true)]
    public void What_is_new_marks_its_button_until_it_is_looked_at(string button, Action<HeadlessGame> happen)
    {
        Arrive(level: 24);
        CloseAll();
        // Arriving at level 24 may leave marks of its own. Looking first puts them out, so a mark
        // seen later comes from the event.
        LookAt(button);
        Assert.DoesNotContain(button, Marked());

        happen(game);
        SkipCutscenes();
        game.Play(1.2f);
        Assert.Contains(button, Marked());
        LookAt(button);
        Assert.DoesNotContain(button, Marked());

        // The look has to outlive the process: were it kept in memory alone, the mark would be
        // back after the restart.
        KillAndRestart();
        game.Play(2);
        Assert.DoesNotContain(button, Marked());
        AssertNoErrors();
    }

    [Theory]
    [MemberData(nameof(Gifts), DisableDiscoveryEnumeration = true)]
    public void What_is_free_marks_its_button_until_it_is_taken(string button, int level, Action<HeadlessGame> take)
    {
        Arrive(level);
        CloseAll();
        // The box and the request are set up for every row, so other buttons may be marked as
        // well. That is why the asserts ask for the row's own button and not for the whole list.
        game.Progress.FreeBoxGetTime = 1;
        RequestsManager.Instance!.AddRequest(new RequestInfo(null, RequestInfo.RequestType.Gift, 1, "DailyBonus7"));
        game.Play(1.2f);
        Assert.Contains(button, Marked());

        game.Press(UIConstants.WINDOW_GAME_UI, "elements/" + button);
        take(game);
        // As long as the wheel turns.
        game.Play(13);
        // Not every gift ends in an award popup, so it is taken only where one is showing.
        if (Windows.IsWindowVisible(AwardPopup)) TakeAward();
        CloseAll();
        game.Play(1.2f);
        Assert.DoesNotContain(button, Marked());
    }

    [Fact]
    public void A_strongbox_that_is_full_again_is_news_again()
    {
        Arrive(level: 24);
        CloseAll();
        // The second round is the point: after one filling, look and emptying, the next filling
        // must count as news, so the earlier look may not be remembered.
        foreach (var _ in (int[])[1, 2])
        {
            Strongbox.Add(3000);
            game.Play(1.2f);
            Assert.Contains(Safe, Marked());
            LookAt(Safe);
            Assert.DoesNotContain(Safe, Marked());
            Strongbox.Empty();
            game.Play(1.2f);
            Assert.DoesNotContain(Safe, Marked());
        }
    }

    [Fact]
    public void A_quest_that_opens_nothing_new_leaves_the_journal_unmarked()
    {
        Arrive(level: 24);
        CloseAll();
        LookAt(Journal);

        // Such as one of an animal area, or the last but one before the next opens.
        QuestSystem.Instance!.AnimalAreaPacks.Values.First().Quests.Values.First().Complete();
        SkipCutscenes();
        game.Play(2);

        Assert.DoesNotContain(Journal, Marked());
    }

    [Fact]
    public void Another_page_of_the_journal_is_no_look_at_the_quests()
    {
        Arrive(level: 24);
        CloseAll();
        QuestSystem.Instance!.GetQuestByName("gate")!.MakeAvailable(execute: true);
        game.Play(1.2f);

        // This opens the same window as the journal button does, but on another page. The mark
        // must therefore depend on the page seen, not on the window having been open.
        Hud.OnAnimalAreasButtonClick();
        game.Await<UIQuestJournalWindow>(UIConstants.WINDOW_JOURNAL);
        CloseAll();

        Assert.Contains(Journal, Marked());
    }

    [Fact]
    public void The_gift_of_the_day_marks_the_way_to_it_until_it_is_taken()
    {
        Arrive();
        CloseAll();
        game.Play(1.2f);
        Assert.DoesNotContain(Bank, Marked());
        // A second arrival in the same test: at the default level the coins are unmarked, at level
        // 2 they are marked.
        Arrive(level: 2);
        CloseAll();
        game.Play(1.2f);
        Assert.Contains(Bank, Marked());

        game.Press(UIConstants.WINDOW_GAME_UI, "elements/" + Bank);
        var deals = game.Await<UIBankShopPopup>(UIBankShopPopup.WindowName).Transform.Child("panel/deals")!;
        Assert.True(IsMarked(deals));
        game.Press(deals);
        game.Press(game.Await<UIGemShopPopup>(UIGemShopPopup.WindowName).Host.Find<UIGemShopCoinItem>()!.giftClose.Transform);
        TakeAward();
        game.Escape();
        game.Play(1.2f);
        Assert.False(IsMarked(deals));
        CloseAll();
        Assert.DoesNotContain(Bank, Marked());

        // The town stays open while the date changes, so the mark must return without a restart.
        game.Utc = game.Utc.AddDays(1);
        game.Play(1.2f);
        Assert.Contains(Bank, Marked());
    }

    [Fact]
    public void A_training_that_opens_marks_the_way_to_it_until_it_is_looked_at()
    {
        Arrive(level: 24);
        CloseAll();
        LookAt(Journal);
        Training.TrainingController.Instance!.isAvailable = true;
        // The status is assigned directly, so whatever else Complete() would set off is left out.
        QuestSystem.Instance!.GetQuestByName("window")!.Status = Quest.State.Complete;
        game.Play(1.2f);
        Assert.Contains(Journal, Marked());

        // It opens at the quests.
        game.Press(UIConstants.WINDOW_GAME_UI, "elements/" + Journal);
        var tab = game.Await<UIQuestJournalWindow>(UIConstants.WINDOW_JOURNAL)._journalTrainingTab.Transform;
        game.Play(0.5f);
        Assert.True(IsMarked(tab));
        game.Press(tab);
        game.Play(0.5f);
        Assert.False(IsMarked(tab));
        CloseAll();
        game.Play(1.2f);
        Assert.DoesNotContain(Journal, Marked());
    }

    [Fact]
    public void The_gift_of_a_new_day_that_was_closed_hangs_over_the_notice_board_until_it_is_taken()
    {
        Arrive(level: 20);
        CloseAll();
        Assert.Null(Pin());
        game.Utc = game.Utc.AddDays(1);
        game.Await<UIDailyBonusPopup>(UIConstants.POPUP_DAILY_BONUS);
        CloseAll();
        game.Play(1.2f);
        // Nothing is pinned to a board that isn't there.
        Assert.Null(Pin());

        Building.Named(DailyBonusBoardBuilding.BUILDING_NAME)!.StepProgress("built");
        // The built board and the gift not yet taken are written down, so that the game comes back
        // with both.
        StorageController.Instance!.SaveAll(fromMatch3: false);
        KillAndRestart();
        // For some six seconds, whatever opens by itself after the restart is closed, so that
        // nothing covers the pin.
        for (var waits = 0f; waits < 6; waits += 1.2f)
        {
            CloseAll();
            game.Play(1.2f);
        }

        // Wherever the player looks.
        foreach (var way in (Vector2[])[new(-99, 0), new(99, 99), new(99, -99)])
        {
            CameraController.Instance!.MoveCameraToPosition(way);
            game.Play(2);
            // An area equals its overlap with the surrounding rectangle only if it lies wholly
            // inside. So the bubble must stay within its container even when the camera has gone
            // far to one side.
            var place = UIBubbles.AreaOf((UiRect)Pin()!.Parent!);
            Assert.Equal(place, place.Common(((UiRect)Pin()!.Parent!.Parent!).Rect));
        }

        game.Press(Pin()!);
        game.Await<UIDailyBonusPopup>(UIConstants.POPUP_DAILY_BONUS);
        game.Play(1);
        game.Press(UIConstants.POPUP_DAILY_BONUS, "panel/button");
        game.Play(3);
        CloseAll();
        game.Play(1.2f);
        Assert.Null(Pin());
        AssertNoErrors();

        // Null stands alike for a pin that is missing, hidden or without its badge. It is looked
        // up anew at each call, so a restart leaves no stale reference.
        static Transform? Pin() => Hud.iconsContainer!.Transform.Child("dayGift/pin") is { Host.ActiveInScene: true } pin && IsMarked(pin) ? pin : null;
    }

    static bool IsMarked(Transform button)
    {
        var pictures = new List<Picture>();
        button.Host.FindAll(pictures);
        // A hidden badge doesn't count. A picture without a sprite compares null with true, which
        // is false, so it is passed over.
        return pictures.Exists(static x => x.Host.ActiveInScene && x.Sprite?.Name.EndsWith("badge-red") == true);
    }

    /// <summary>The buttons that wear a mark which the player can see.</summary>
    static List<string> Marked()
    {
        var buttons = new List<Button>();
        Hud.hudElements.FindAll(buttons);
        return [.. buttons.Where(static x => IsMarked(x.Transform)).Select(static x => PathOf(x.Transform))];
    }

    /// <summary>
    /// Climbs to the child of hudElements and joins the names on the way back: "ready" in "free" in
    /// "right" in "sides" gives "sides/right/free/ready". The part must lie below hudElements, or
    /// the climb runs out of parents and throws.
    /// </summary>
    static string PathOf(Transform part) => part.Parent!.Host == Hud.hudElements ? part.Host.Name : $"{PathOf(part.Parent)}/{part.Host.Name}";

    void LookAt(string button)
    {
        game.Press(UIConstants.WINDOW_GAME_UI, "elements/" + button);
        game.Play(0.6f);
        // Without this check, a press that opened nothing would pass for a look.
        Assert.False(Windows.IsScreenFree());
        CloseAll();
        game.Play(0.6f);
    }
}
