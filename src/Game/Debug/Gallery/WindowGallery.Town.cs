/*
 * Takes the gallery through two saved states of the town, one in the middle of the story and one
 * with all areas open. Each visit enters its snapshot first and then runs groups of Show calls in
 * the same game, so what a step changes in quests, lives or hud stays for the steps after it.
 * Windows that don't find their data themselves are given it in the opening step, before the game
 * plays on and the picture is taken.
 */
using System.Linq;
using static Brisvale.Game.UIQuestJournalWindow;

namespace Brisvale.Game;

// The town in the middle of the story and at its end, with the journal and the letters.
public sealed partial class WindowGallery
{
    void VisitTown()
    {
        EnterTown("mid-game");
        // EnterTown returns only when no other window is open, so the hud stands alone here.
        Take("GameUI");
        ShowLives("");
        ShowJournalPages();
        ShowStory();
        ShowLessonsOverWindows();
        ShowBuildings();
        ShowRewards();
        ShowContest();
        ShowStore();
        ShowServiceWindows();
    }

    void VisitFinishedTown()
    {
        EnterTown("all-areas-open");
        Show("MaxMatch3LevelPopup");
        ShowNight();
        // The prefix keeps these pictures apart from the earlier visit's: "Journal-finished-shop"
        // here, "Journal-shop" there.
        ShowJournal(Tabs.Quest, "finished");
        ShowJournal(Tabs.Shop, "finished-shop");
        ShowJournal(Tabs.Training, "finished-training");
        ShowJournal(Tabs.AnimalArea, "finished-areas");
        ShowSeasons();
        // Keep this last in the visit: it switches on buttons and endless lives, and nothing here
        // takes them back.
        ShowFullHud();
    }

    /// <summary>In the dark, with the lamp lit, and at its last caption.</summary>
    void ShowNight()
    {
        // The clicks are two seconds apart, and five seconds remain after the last one. With 4
        // clicks they come at 2, 4, 6 and 8 seconds and the picture after 13; with 7 the last
        // comes at 14 and the picture after 19.
        foreach (var (state, clicks) in new[] { ("dark", 0), ("lit", 4), ("letters", 7) })
            Show<UINightPopup>("NightPopup", x =>
            {
                x.OpenWindow();
                // The routines all start at once and wait side by side, so each needs its own
                // delay counted from the opening.
                for (var i = 0; i < clicks; i++) Hud.Run(ClickLater(x, 2 * i + 2));
            }, state, seconds: 2 * clicks + 5);

        static Steps ClickLater(UINightPopup night, float seconds)
        {
            yield return Wait.Seconds(seconds);
            night.OnClick();
        }
    }

    void ShowJournal(Tabs tab, string state, Action<UIQuestJournalWindow>? then = null) => Show<UIQuestJournalWindow>("Journal", journal =>
    {
        // The tab has to be set before the journal opens, while the extra step needs the journal
        // already open.
        journal.SetLastTab((int)tab);
        Hud.ForceOpenJournal();
        then?.Invoke(journal);
    }, state);

    void ShowJournalPages()
    {
        ShowJournal(Tabs.Quest, "quests");
        ShowJournal(Tabs.AnimalArea, "areas");
        ShowJournal(Tabs.Shop, "shop");
        ShowJournal(Tabs.Training, "training");
        ShowJournal(Tabs.Quest, "photos", x => x.album.OpenPhotos());
        ShowJournal(Tabs.Quest, "friends", x => x.album.OpenFriends());
    }

    void ShowStory()
    {
        var chapter = QuestSystem.Instance!.Chapters.GetAt(1).Key;
        Show("TaskPopup");
        Show<UINotEnoughKeysWindow>("NotEnoughKeys", _ => UINotEnoughKeysWindow.Open(SoftCurrencyType.Stars));
        Show<UINotEnoughKeysWindow>("NotEnoughKeys", _ => UINotEnoughKeysWindow.Open(SoftCurrencyType.Stars, game.Game.AnimalAreaController.GetData("zebras")), "area");
        Show<UIDayCompletedRewardPopup>("DayCompletedRewardPopup", x =>
        {
            (x.chapter, x.day) = (chapter, 1);
            x.OpenPopup();
        });
        Show<UIChapterCompletedRewardPopup>("ChapterCompletedRewardPopup", x =>
        {
            x.chapter = chapter;
            x.OpenPopup();
        });
        foreach (var mail in ResourceManager.GetAllMails()!.mails)
        {
            // The window must know its letter before OpenWindow; the letter's key then tells the
            // pictures apart.
            Get<UIMailPopup>("MailPopup").origin = mail;
            Show<UIMailPopup>("MailPopup", x => x.OpenWindow(), mail.key);
        }

        var gift = new MailSystem("""
            <mails><mail name="gift" titleTextKey="Wicks.LetterText" buttonTextKey="Take">
              <reward type="coins"><coins>40</coins></reward>
              <reward type="booster"><amount>3</amount><type>Hammer</type></reward>
            </mail></mails>
            """).GetMailById("gift")!;
        // The gift carries two kinds of reward, 40 coins and 3 hammers, to fill a window made for
        // several.
        Show<UIMultiRewardPopup>("MultiRewardPopup", x =>
        {
            x.OpenMailPopup(gift, null);
            // No letter of the game is written for this window, in two parts.
            var parts = Language.Get("Wicks.Text", "Mails").Split("<br><br>");
            (x.textElements[0].Text, x.textElements[1].Text) = (parts[0], parts[1]);
        });
    }

    /// <summary>One that isn't the story's own, with its whole time still to go.</summary>
    static Quest TimedQuest()
    {
        var model = QuestSystem.Instance!.GetQuestByName("parlour")!;
        // A separate quest takes only what is set here from the model, so starting its timer
        // leaves the story's own quest alone.
        var quest = new Quest { Id = model.Id, SpeedupCharacter = model.SpeedupCharacter, TimedBuilding = "parlour" };
        // The timer is given its end, not its length: the present time plus the model's whole
        // duration.
        quest.RestartTimer(DateTimeUtils.GetCurrentTime() + model.DurationTotal);
        return quest;
    }

    /// <summary>
    /// Puts all quests of the paddock's area into one state before the window opens on it. The
    /// change isn't undone, so each call has to set the state it wants, as the "settled" picture
    /// does after the first one.
    /// </summary>
    static void ShowHome(UIAnimalAreaWindow window, Quest.State quests)
    {
        window.AnimalArea = Building.Named("paddock")!.Object!.Host.Get<AnimalArea>();
        foreach (var quest in QuestSystem.Instance!.GetAnimalAreaPack(window.AnimalArea!.key)!.Quests.Values) quest.Restore(quests);
        window.OpenWindow();
        Hud.HideBehind(window);
    }

    void ShowBuildings()
    {
        Show("AreaUnlockPopup", "AskForMoveBusinessPopup");
        Show<UIAreaRewardPopup>("AreaRewardPopup", x =>
        {
            x.SetData("zebras", 300, SoftCurrencyType.Coins);
            x.OpenPopup();
        });
        Show<UIFragmentFixPopup>("FragmentFixPopup", _ => Hud.Run(UIFragmentFixPopup.Play(10)), seconds: 3);
        Show<UIAnimalAreaWindow>("AnimalArea", x => ShowHome(x, Quest.State.Available));
        Show<UIAnimalAreaWindow>("AnimalArea", x => ShowHome(x, Quest.State.Complete), "settled");
        Show<UICustomizeBuildingWindow>("CustomizeBuilding", x =>
        {
            // First throws if no building has at least three skins, and that is reported as a
            // fault of this window.
            var building = game.Game.Locations.GetBuildings().Values.First(x => x.IsCustomizable() && x.SkinOptions.Count > 2);
            Hud.OpenCustomizeBuildingWindow(building, null, freeCustomization: false);
            x.SelectBuildingSkin(1);
        });
        Show<UICustomizeBuildingShopWindow>("CustomizeBuildingShop", _ => Hud.OpenCustomizeShopBuildingWindow(Building.Named("gate")!, _ => { }));
        // The valley has no business that could be placed.
        Show<UIBaseWindow>("BuildPanel", x => x.ShowWindowImmediately());
        Hud.ShowHUD();
        Show<UISpeedUpPopup>("SpeedUpPopup", x => x.OpenPopup(null, TimedQuest()));
    }

    /// <summary>More than a player meets at one time: the buttons must have room side by side.</summary>
    void ShowFullHud()
    {
        Clear();
        foreach (var button in (ReadOnlySpan<SceneObject>)[Hud.turnplateBtn, Hud.shopButton, Hud.sharingButton, Hud._gpButton, Hud.backGroundDownloadBtn,
                     Hud.additionalMatch3Play, Hud.WinningStreakBtn, Hud.FireworkBtn, Hud.buttonStrongBox])
            button.SetActive(true);
        // One second less than a day leaves 23:59:59 to go.
        game.Game.UseInfinityLives(DateTimeUtils.SECONDS_IN_DAY - 1);
        // Take looks for flaws before it steps a frame of its own, so the new buttons need this
        // one to come into place first.
        game.Step();
        Take("GameUI", "all-buttons");
    }
}
