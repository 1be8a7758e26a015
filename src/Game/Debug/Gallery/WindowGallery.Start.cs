/*
 * Pictures a new player's first minutes, the lessons, and the windows in which the game speaks of
 * itself: settings, downloads, connection and saves. VisitStart has to run in its written order,
 * since it plays the real way from the title to the town, and each step waits for the window that
 * the last one brings up. Lessons are kept off except where Teach or ShowFirstLook turns them on
 * for a moment, so that they don't cover other pictures. ShowServiceWindows opens its windows
 * directly and fills them with invented states.
 */
using Match3Engine;

namespace Brisvale.Game;

// A new player's way into the town, and what the game says about itself.
public sealed partial class WindowGallery
{
    void VisitStart()
    {
        game.Start();
        game.Play(SettleSeconds);
        Take("StartScreen");
        Get<UIStartScreenWindow>("StartScreen").OnStartButtonClick();
        // The loading screen is there for a short time, so it is pictured as soon as it appears,
        // without time to settle.
        game.Await<UISceneLoadingScreen>("SceneLoadingScreen");
        Take("SceneLoadingScreen", "title");
        game.Until(() => game.IsInTown, "the town doesn't come");
        var terms = game.Await<UIAcceptTermsPopup>("AcceptTermsPopup");
        Take("AcceptTermsPopup");
        terms.OnCloseButtonClick();

        var talk = UICharacterDialogueWindow.Current;
        // Text is typed out letter by letter; the picture waits until the line is complete and the
        // talk waits for the player.
        game.Until(() => talk.WaitsForAccept && !talk.IsTyping, "nobody speaks", seconds: 60);
        game.Play(SettleSeconds);
        Take("CharacterDialogue");
        Calm();
        Take("GameUI", "new-player");
        ShowFirstGifts();
        ShowJournal(UIQuestJournalWindow.Tabs.Quest, "new-player");
        Show<UIGameFUEWindow>("GameFUE", _ => Teach("first_level"), seconds: 2);
        // Shown lessons are unloaded by hand here, or this one would still lie over what comes
        // next.
        Get<UIGameFUEWindow>("GameFUE").UnloadFUE();
        ShowFirstLook();
    }

    /// <summary>Among them are boosters that are still locked.</summary>
    void ShowFirstGifts()
    {
        // The popup shows the mail in its origin, so that must be set before it opens.
        Get<UIMailPopup>("MailPopup").origin = ResourceManager.GetAllMails()!.GetMail("Welcome");
        Show<UIMailPopup>("MailPopup", x => x.OpenWindow(), "new-player");
        foreach (var gift in (int[])[0, 3, 4]) RequestsManager.AddGift("AdsGifts", gift);
        Show<UILivesInboxPopup>("LivesInboxPopup", x => x.OpenWindow(), "new-player");
        Show<UILivesInboxPopup>("LivesInboxPopup", x =>
        {
            // The gift is added before the window opens, and accepted only after the window has
            // settled. The short time of 0.3 seconds then catches the window just after accepting.
            RequestsManager.AddGift(RequestsManager.CommonPack, 0);
            x.OpenWindow();
            game.Play(SettleSeconds);
            x.Process();
        }, "accepted", seconds: 0.3f);
        ShowAward(new Award(new BoosterReward(BoosterType.Hammer, 1), new BoosterReward(BoosterType.TwoBombs, 1)) { Skin = Award.Giftbox }, "locked");
    }

    /// <summary>The lesson stands above the building of whose looks one is chosen.</summary>
    void ShowFirstLook()
    {
        exhibit = "the first look";
        // The lesson starts by itself when the window for the looks opens, so lessons must be on
        // during the whole wait, and go off again right after it.
        Tutorials.Mode = TutorialMode.On;
        QuestSystem.Instance!.GetQuestByName("pool")!.Start();
        game.Until(() =>
        {
            // Called at each check to get through the talk that the quest begins with; without it
            // the choice would not be reached.
            Bot.Listen();
            return Windows.IsWindowVisible("CustomizeBuilding");
        }, "there is no look to choose", seconds: 90);
        Tutorials.Mode = TutorialMode.Off;
        game.Play(2);
        Take("GameFUE", "first-look");
        // The lesson goes first, then the choice below it is accepted, which lets the quest go on
        // and the town come to rest.
        Get<UIGameFUEWindow>("GameFUE").UnloadFUE();
        Get<UICustomizeBuildingWindow>("CustomizeBuilding").OnAcceptButtonClick();
        Calm();
    }

    /// <summary>Lessons over a window that has a title, and perhaps Tansy beside it.</summary>
    void ShowLessonsOverWindows()
    {
        foreach (var lesson in (ReadOnlySpan<string>)["first_level", "unlock_booster_hammer", "unlock_booster_twobombs", "story_photos", "journal_friends"])
        {
            Show<UIGameFUEWindow>("GameFUE", _ =>
            {
                // The level and booster lessons point at the task window, so that one opens first.
                // The other two bring up what they need without it.
                if (lesson is not ("story_photos" or "journal_friends")) Get<UIMatch3TaskWindow>("TasksForLevel").OpenWindow();
                Teach(lesson);
            }, lesson, seconds: lesson == "first_level" ? 7 : 2);
            Get<UIGameFUEWindow>("GameFUE").UnloadFUE();
        }
    }

    /// <summary>
    /// Lessons are on just while Show starts one. It stays open after they are off again, but no
    /// other can follow it.
    /// </summary>
    static void Teach(string lesson)
    {
        Tutorials.Mode = TutorialMode.On;
        UIGameFUEWindow.Show(lesson);
        Tutorials.Mode = TutorialMode.Off;
    }

    void ShowServiceWindows()
    {
        Show("Settings", "AboutPopup", "DataRemovePopup", "QuitGamePopup", "WaitBackground", "BundlesLoadingScreen");
        Show<UIDescriptPopup>("DescriptPopup", _ => UIDescriptPopup.Describe(RewardTexts.Get("Bag.PartText")));
        Show<UISceneLoadingScreen>("SceneLoadingScreen", x => x.OpenWindow(), seconds: 3);
        Show<UISettingsWindow>("Settings", x =>
        {
            x.OpenWindow();
            x.OnSwitchLanguage();
        }, "languages");
        // Goes through the button of the settings, which asks for the name, although the settings
        // themselves aren't opened.
        Show<UIUserInputWindow>("UserInput", _ => Get<UISettingsWindow>("Settings").OnChangeNameButtonClick());
        Show<UIBlackScreen>("BlackScreen", x => x.OpenWindow(null), seconds: 0.1f);
        Show<UIBackGroundDownloadPopup>("BackGroundDownloadPopup", x => x.OpenPopup(forceDownload: false));
        Show<UILostConnectionPopup>("LostConnection", x => x.OpenPopupCheckConnection(null));
        Show<UILostConnectionPopup>("LostConnection", x => x.OpenPopupDownloadToContinueGame(null), "long");
        Show<UILostConnectionPopup>("LostConnection", x => x.ShowSignedOut("Bartholomew"), "signed-out");
        Show<UILostConnectionPopup>("LostConnection", x => x.ShowTownStays(new System.IO.IOException()), "town-stays");
        Show<UILostConnectionPopup>("LostConnection", x => x.ShowTownInUse(PlayerFiles.PathOf("Bartholomew")), "town-in-use");
        Show<UIServicePopup>("ServicePopup", x =>
            x.OpenPopup(null, Language.Get("LostConnectionPopup.FirstLoad"), Language.Get("OK"), Language.Get("Cancel")));
        Show<UIServiceDownloadPopup>("ServiceDownloadPopup", x =>
        {
            x.OpenPopup(null, Language.Get("DownloadLanguagePackContent"), null, Language.Get("Cancel"));
            // Progress is given as a function that the window can ask again; here it stays at 40
            // percent.
            x.SetProgress(() => 0.4f);
        });
        foreach (var type in Enum.GetValues<UIUpdatePopup.UpdateType>())
        {
            // The kind is set before the window opens, as OpenWindow takes no argument for it.
            Get<UIUpdatePopup>("UpdatePopup").updateType = type;
            Show<UIUpdatePopup>("UpdatePopup", x => x.OpenWindow(), $"{type}");
        }

        var server = SaveUserData.Parse(SaveSnapshots.Find("all-areas-open")!.Text)!;
        Show<UISavesResolver>("SavesResolverWindow", x => CompareSaves(x, new OnMismatchResolverBehaviour(), server));
        // Parsed a second time to get a separate object: the purchase added below must not show up
        // in server, which is used again for "first-sign-in-own".
        var buyer = SaveUserData.Parse(SaveSnapshots.Find("all-areas-open")!.Text)!;
        buyer.iapData.deliveredTransactions.Add("order");
        buyer.progressData.earned.time = DateTimeUtils.GetCurrentTime();
        Show<UISavesResolver>("SavesResolverWindow", x => CompareSaves(x, new OnMismatchResolverBehaviour(), buyer), "purchase");
        Show<UISavesResolver>("SavesResolverWindow", x =>
        {
            CompareSaves(x, new OnMismatchResolverBehaviour(), buyer);
            // Chooses a side after both are shown, so this picture has the window's answer to the
            // choice, unlike "purchase", where nothing is chosen yet.
            x.SelectServerSaves();
        }, "purchase-chosen");
        // Here the account has a fresh save with nothing played, and hasOwn is false. The later
        // pair uses a far advanced save with hasOwn set to true.
        Show<UISavesResolver>("SavesResolverWindow", x => CompareSaves(x, new OnFirstSignInResolverBehaviour(hasOwn: false), new SaveUserData(init: true)), "first-sign-in");
        Show<UISavesResolver>("SavesResolverWindow", x =>
        {
            CompareSaves(x, new OnFirstSignInResolverBehaviour(hasOwn: false), new SaveUserData(init: true));
            x.SelectServerSaves();
        }, "first-sign-in-new");
        Show<UISavesResolver>("SavesResolverWindow", x => CompareSaves(x, new OnFirstSignInResolverBehaviour(hasOwn: true), server), "first-sign-in-own");
        Show<UISavesResolver>("SavesResolverWindow", x =>
        {
            CompareSaves(x, new OnFirstSignInResolverBehaviour(hasOwn: true), server);
            x.SelectCurrentGame();
        }, "first-sign-in-copy");
        // The question that a choice brings up is a popup of its own, so it is hidden separately
        // and at once, without an animation that could reach into the next picture.
        Get<UISavesResolver>("SavesResolverWindow").askForSavesResolvePopup.HideWindowImmediately();
    }

    /// <summary>
    /// Sets the save given as the server's against the player's running one. The window must be
    /// open before Show fills it, and callers make their choice only after this.
    /// </summary>
    void CompareSaves(UISavesResolver window, BaseResolverBehaviour occasion, SaveUserData server)
    {
        window.OpenWindow();
        window.Show(occasion, StorageController.Instance!.data, server);
    }
}
