/*
 * Answers the window on top of the screen, a step each turn. MeetsWindow calls Answer from both
 * Turn and GoHome, and Answer picks a press or a handler by the window's type. Whether a press
 * worked is not kept: a window that still stands is simply met again next turn. What may happen
 * only once is noted in the shared set of things tried.
 */
using System.Linq;
using Brisvale.Game;
using Match3Engine;

namespace Brisvale.Builder.Walking;

/// <summary>What the player does with each window.</summary>
sealed partial class Walker
{
    /// <summary>The buttons that say yes, in any window that needs no decision; else the one that closes it.</summary>
    static readonly string[] Ways =
    [
        "panel/take", "panel/go", "panel/button", "panel/buttons/accept", "panel/submit", "panel/ok", "anywhere", "panel/close", "veil",
    ];

    void Answer(UIBaseWindow window)
    {
        // A window that is still opening gets no answer, yet MeetsWindow reports it as met, so
        // neither level nor town is played behind it.
        if (!window.IsWindowCompletelyOpen()) return;
        if (!diary.HasSeen(window.nameId)) inspector.SeeProgress();
        diary.See(window.nameId);
        // Arms are tried from the top, and one whose condition fails lets the window fall on: the
        // task panel is left alone until HasSwapped, then reaches the last arm. There Leave comes
        // only if none of the Ways could be pressed and the window doesn't prevent escape.
        _ = window switch
        {
            UICharacterDialogueWindow dialogue => Read(dialogue),
            UIQuestJournalWindow journal => UseJournal(journal),
            UILevelStartWindow start => StartLevel(start),
            UIFailOfferWindow offer => ConsiderMoreMoves(offer),
            UIQuitMatch3Window => hand.Press(window, "panel/leave"),
            UITaskPanelWindow when !intervals.HasSwapped => false,
            UILevelCompleteWindow => hand.Press(window, "anywhere", "panel/play"),
            UIBoosterUnlockedWindow => hand.Press(window, "panel/play"),
            UICustomizeBuildingWindow looks => ChooseLook(looks),
            UICustomizeBuildingShopWindow => hand.Press(window, "panel/accept"),
            UISpeedUpPopup => ConsiderSpeedUp(window),
            UIMailPopup => hand.Press(window.Host.Find<UIMailObject>()!, "button"),
            UITurnplateWindow => hand.Press(window, "panel/stop", "panel/leave"),
            UIMissingForNDaysPopup => hand.Press(window, $"panel/gifts/gift{chance.Next(1, 4)}"),
            UISpecialEventPopup season => VisitSeason(season),
            UILivesInboxPopup => hand.Press(window, RequestsManager.Instance!.BadgeCount > 0 && FirstThisChapter("inbox") ? "panel/all" : "panel/close"),
            UIReceiveCurrencyPopup => hand.Press(window, CanPlay && HasSeasonLevels ? "panel/play" : "panel/close"),
            UIGiftOfferPopup => hand.Press(window, "panel/buy", "panel/close"),
            UIAnimalAreaWindow or UIWinningStreakPopup => hand.Press(window, "panel/close"),
            UIMaxMatch3LevelPopup limit => HearOfTheEnd(limit),
            UITresureFlyPopup or UIGameFUEWindow => false,
            _ => hand.Press(window, Ways) || !window._preventEscape && Leave(),
        };
    }

    bool Leave()
    {
        hand.Escape();
        return true;
    }

    bool Read(UICharacterDialogueWindow dialogue)
    {
        if (!dialogue.WaitsForAccept) return false;
        // The very first lines are read to their ends, so a click each will do.
        if (!intervals.HasSwapped) return !dialogue.IsTyping && hand.Press(dialogue, "slide/panel/accept");
        // At 0.04, about one line in 25 tries the skip button; where that can't be pressed, the
        // line is accepted as usual.
        var pressed = Now(Skips) && hand.Press(dialogue, "corner/skip") || hand.Press(dialogue, "slide/panel/accept", "veil");
        if (pressed && !dialogue.WaitsForAccept) inspector.SeeProgress();
        return pressed;
    }

    /// <summary>Tries looks on; outside the story, one is bought the first time.</summary>
    bool ChooseLook(UICustomizeBuildingWindow window)
    {
        List<UICustomizeBuildingElement> tiles = [];
        window.Host.FindAll(tiles);
        // Next() is never negative, so the -1 puts purchased looks first and the others follow in
        // random order.
        foreach (var tile in tiles.OrderBy(tile => tile.SkinOption.Purchased ? -1 : chance.Next()).ToList()) hand.Press(tile);
        // Every tile has to be affordable: with 500 coins, looks at 300 and 600 are declined. The
        // mark is added last, so a refusal doesn't use up the one purchase.
        var buys = !ActionManager.IsPlaying && tiles.TrueForAll(tile => tile.SkinOption.Price <= Game.GetCoins()) && tried.Add("a look bought");
        return ActionManager.IsPlaying || buys ? hand.Press(window, "panel/accept") : hand.Press(window, "panel/decline");
    }

    bool ConsiderSpeedUp(UIBaseWindow popup)
    {
        var isCheap = Story.Today.Any(quest => quest.TimerActive && quest.GetSkipPrice() <= Game.GetCoins());
        return hand.Press(popup, isCheap && tried.Add("a speed-up") ? "panel/accept" : "panel/close");
    }

    bool VisitSeason(UISpecialEventPopup popup)
    {
        // A waiting gift goes before any level, one a turn.
        if (popup is UIHalloweenPopup gifts && gifts.gifts.FirstOrDefault(gift => gift.hint.ActiveInScene) is { } waiting) return hand.Press(waiting);
        var (type, key) = (popup.match3Button.type, popup.match3Button.key);
        return HasLevelsLeft(type, key) && CanPlay ? hand.Press(popup.match3Button) : hand.Press(popup, "panel/close");
    }

    /// <summary>
    /// At the maximum itself none are left: of 50, level 49 says true and level 50 false.
    /// </summary>
    bool HasLevelsLeft(Match3Type type, string key) => Game.GetMatch3Level(key, type) < Game.GameSettings.GetMaxMatch3Level(type, key);

    /// <summary>
    /// Once the mark is set, GoOn finishes the game in place of pressing Play.
    /// </summary>
    bool HearOfTheEnd(UIMaxMatch3LevelPopup popup)
    {
        // Who presses anything may hear of it before the last quests are done.
        if (IsRestless) inspector.SeeProgress();
        else if (!Story.IsOver) throw new Stuck("there are no more levels, and the story isn't over");
        else tried.Add(NoMoreLevels);
        return hand.Press(popup, "panel/button");
    }
}
