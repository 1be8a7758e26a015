/*
 * Decides what the player does in the journal and presses the way there. NextErrand picks by rank:
 * quests, purchases, training, levels of the animal areas, and the pages of photos and friends
 * once the story is over. UseJournal asks for the errand anew at each call and carries it a step
 * further, so tabs, shelves and cards may take several calls. The methods that press return
 * whether something was pressed, and the set of things tried keeps single deeds from being
 * repeated.
 */
using System.Linq;
using Brisvale.Game;
using Match3Engine;
using Shop;
using Training;

namespace Brisvale.Builder.Walking;

/// <summary>Quests, the shop, training and the animal areas.</summary>
sealed partial class Walker
{
    /// <summary>Seconds until a shelf has turned, or a list has moved.</summary>
    const float PageTurn = 0.8f;

    /// <summary>None when the player wants nothing of the journal.</summary>
    Errand? NextErrand()
    {
        var areas = Game.Journal.GetAllJournalAnimalAreas().Where(area => area.Unlocked).Select(area => area.Id).ToList();
        // The day's quests come first, then those of the seasons, then those of the unlocked
        // areas; the first that can be done wins.
        var quests = Story.Today.Concat(areas.SelectMany(area => QuestSystem.Instance!.GetAnimalAreaPack(area)!.GetAvailableQuests()));
        if (quests.FirstOrDefault(CanDo) is { } quest) return new Errand.DoQuest(quest);
        // Looking at the cheapest is enough: if it costs 300 and the player has 200 coins, nothing
        // else for sale is affordable by its first price either. With nothing for sale, MinBy
        // gives null and the pattern fails.
        if (ShopController.Instance is { isAvailable: true } shop && shop.shopItems.Where(IsForSale).MinBy(item => item.prices[0].value) is { } cheapest
            && cheapest.prices[0].value <= Game.GetCoins()) return new Errand.Buy(cheapest);
        if (TrainingController.Instance is { isAvailable: true } training && training.trainingItems.Find(CanTrain) is { } lesson)
            return new Errand.Train(lesson);
        if (CanPlay && areas.Find(area => HasLevelsLeft(Match3Type.Area, area)) is { } key) return new Errand.PlayArea(key);
        // Until the story is over, null makes UseJournal shut the journal; afterwards each page is
        // opened once before that.
        if (!Story.IsOver) return null;
        return new[] { "photos", "friends" }.FirstOrDefault(page => !tried.Contains(page)) is { } unread ? new Errand.Leaf(unread) : null;
    }

    /// <summary>
    /// One not yet started needs its price in hand; one that was started needs its timer to have
    /// run out.
    /// </summary>
    static bool CanDo(Quest quest) => quest.Status == Quest.State.Available ? quest.MissingCurrency() is null : !quest.TimerActive;

    static bool IsForSale(ShopItem item) => item.status != Status.bought && item.conditions.TrueForAll(condition => condition.Holds());

    /// <summary>
    /// While no level can be played, only an item without steps left still qualifies, as it has
    /// nothing more to play.
    /// </summary>
    bool CanTrain(TrainingItem item) =>
        !item.Finished() && item.conditions.TrueForAll(condition => condition.Holds()) && (CanPlay || !item.upgrade.upgrade.HasStepsLeft);

    bool UseJournal(UIQuestJournalWindow journal)
    {
        if (journal.album.IsOpen) return Leave();
        if (NextErrand() is not { } errand) return hand.Press(journal, "panel/shut");
        // Switching the tab is a step of its own; the errand itself follows at a later call, when
        // the tab is on.
        if (journal.Transform.Child($"panel/tabs/{errand.Tab}")!.Host.Get<Toggle>() is { Value: false } tab) return hand.Press(tab);
        return errand switch
        {
            Errand.DoQuest { Quest: { AnimalAreaPack: { } area } quest } => Choose(journal, area.Id) && PressQuest(journal.animalJournal, quest.Id),
            Errand.DoQuest(var quest) => PressQuest(journal.questJournal, quest.Id),
            Errand.PlayArea(var key) => Choose(journal, key) && hand.Press(journal.animalJournal.areaPart.Transform, "play"),
            Errand.Buy(var item) => Buy(journal.shopTypeContainer, item),
            Errand.Train(var item) => Train(journal, item),
            Errand.Leaf(var page) => hand.Press(journal, $"panel/quests/{page}") && tried.Add(page),
            _ => throw new Stuck($"no way to do {errand}"),
        };
    }

    /// <summary>True once that area's page is shown.</summary>
    bool Choose(UIQuestJournalWindow journal, string area)
    {
        if (journal.animalAreaContainer.currentKey != area) hand.Press(journal.animalAreaContainer.GetAllItems()[area]);
        // Read again after the press: if the page hasn't changed by now, the errand waits for a
        // later call.
        return journal.animalAreaContainer.currentKey == area;
    }

    bool PressQuest(UIQuestJournal page, string id)
    {
        List<UIQuestElement> rows = [];
        page.questsContainer.elementsRoot.Host.FindAll(rows);
        if (rows.Find(row => row.Quest?.Id == id) is not { } row) return false;
        // The second button is tried only when the first, with the price, can't be pressed.
        return hand.Press(row.goCompleteButton.Find<UICurrencyItem>()) || hand.Press(row.goFinishZeroQuest.Transform);
    }

    bool Buy(UIShopTypeContainer shelves, ShopItem item)
    {
        var shelf = shelves.shopItemsPanel;
        // The card isn't on show, so the player first picks the kind of goods whose list contains
        // the item.
        if (!shelf.container.GetAllItems().TryGetValue(item.key, out var card) || !card.Host.ActiveInScene)
            return hand.Press(shelves.GetAllItems()[ShopController.Instance!.shopItemsDictionary.First(x => x.Value.Contains(item)).Key.ToString()]);
        if (hand.Press(card.prices[0])) return true;
        int page = shelf.pages.FindIndex(page => page.Host.Find<UIShopItem>() != null && IsBelow(card.Transform, page));
        // Turns one page per call: from page 0 to a card on page 2 takes two calls, and the
        // purchase comes after that.
        var turned = page != shelf.current && hand.Press((page > shelf.current ? shelf.next : shelf.back).Transform);
        game.Play(PageTurn);
        return turned;
    }

    static bool IsBelow(Transform? part, Transform parent) => part != null && (part == parent || IsBelow(part.Parent, parent));

    /// <summary>One step in a life is paid for; the others are played.</summary>
    bool Train(UIQuestJournalWindow journal, TrainingItem item)
    {
        if (!journal.trainingContainer.GetAllItems().TryGetValue(item.key, out var card)) return false;
        // A missing price compares as false, so nothing is paid then.
        var pays = item.upgrade.upgrade.currentProgress == 1 && item.GetCurrentPrice()?.value <= Game.GetCoins() && !tried.Contains("a step bought");
        if (pays && hand.Press(card.price)) return tried.Add("a step bought");
        if (hand.Press(card.play) || hand.Press(card.readyButtonPanel.Transform)) return true;
        // The cards of the chosen kind come first.
        var sorted = hand.Press(journal.trainingTypeContainer.GetAllItems()[item.animalType.ToString()]);
        // Gives the list time to move before the next press is aimed at a card.
        game.Play(PageTurn);
        return sorted;
    }
}
