/*
 * Checks that quests, journal pages, shop items, trainings and letters have the pictures, texts,
 * cutscenes and other things they name. Each of the five checks sets the field file to the asset
 * it walks through, and the Need helpers report against it, so it has to be set before the first
 * of them is called. Faults that belong to one quest or one line are raised directly with a more
 * exact place.
 */
using System.Linq;
using Brisvale.Game;

namespace Brisvale.Builder;

/// <summary>Whatever the journal and the letters show has its picture and its texts, and whatever they start has its cutscene.</summary>
sealed class JournalRule : StoryRule
{
    // The file that is being checked.
    string file = "";

    protected override void CheckStory()
    {
        CheckQuests();
        CheckPages();
        CheckShop();
        CheckTraining();
        CheckLetters();
    }

    void CheckQuests()
    {
        file = QuestsName;
        foreach (var quest in Story.AllQuests.Values)
        {
            // A quest may go without an icon. The pattern with var always matches and just keeps
            // the path for the message.
            if (quest.IconId != "" && $"UI/QuestIcons/{quest.IconId}" is var icon && !Assets.Has<Sprite>(icon)) Fault(quest, $"there is no picture \"{icon}\"");
            NeedTexts("Quests", quest.Id + ".Title");
        }

        // Days and animal areas are both quest packs and take their texts under the same "Day."
        // prefix, so they are checked as one list. Distinct keeps a text id that two packs share
        // from being reported twice.
        var pages = Story.Chapters.Values.SelectMany(x => x.Days.Values).Concat<BaseQuestPack>(Story.AnimalAreaPacks.Values);
        NeedTexts("Quests", [.. pages.Select(x => "Day." + x.GetTextId()).Distinct()]);
    }

    void CheckPages()
    {
        file = Settings + "journal.xml";
        var journal = new JournalController();
        journal.ReadXml();
        foreach (var photo in journal.GetAllStoryPhotos())
        {
            NeedPicture("StoryPhotos/" + photo.SpriteName);
            NeedTexts(JournalController.Sheet, photo.TextKey);
        }

        foreach (var friend in journal.GetAllJournalFriends())
        {
            NeedPicture("JournalFriends/" + friend.UnlockedSprite);
            NeedPicture("JournalFriends/" + friend.LockedSprite);
            NeedTexts(JournalController.Sheet, $"JournalFriends.{friend.Id}.Name", $"JournalFriends.{friend.Id}.Desc");
        }

        foreach (var area in journal.GetAllJournalAnimalAreas())
        {
            // Page and quest pack are tied by nothing but the same id, so renaming one side alone
            // is caught here.
            Need(Story.AnimalAreaPacks.ContainsKey(area.Id), $"pack of quests for the animal area \"{area.Id}\"");
            NeedPicture("UI/AreasPhoto/photo_" + area.Id);
            NeedTexts(JournalController.Sheet, $"AnimalArea.{area.Id}.Name", $"AnimalArea.{area.Id}.Desc");
        }
    }

    void CheckShop()
    {
        file = Settings + "ShopSettings.xml";
        foreach (var item in AssetBundlesLoader.GetShopSettings(null, "ShopSettings")?.packs.SelectMany(x => x.shopItems) ?? [])
        {
            NeedTexts("Shop", item.key + ".Name", item.key + ".Description");
            // One price of 0 is enough for a report. TrueForAll also holds for an empty list, so
            // an item without prices passes.
            Need(item.prices.TrueForAll(price => price.value > 0), $"price for \"{item.key}\"");
            Need(item.iconBlueprintPath == "" || Templates.Has(item.iconBlueprintPath), $"template \"{item.iconBlueprintPath}\"");
            // A building's scene lies in another folder and must hold the node that asks about
            // keeping the look. If the scene itself is missing, Nodes gives an empty list, and the
            // same fault covers that too.
            if (item is not Shop.BuildingShopItem) NeedScene(ActionManager.QuestFolder, item.cutsceneObjectName);
            else Need(Nodes(Scene(item.cutsceneObjectName, Constants.PATH_TO_SHOP_CUTSCENE_ACTIONS)).Exists(x => x is BuildingCustomizeShopNode),
                $"cutscene \"{item.cutsceneObjectName}\" that asks whether \"{item.key}\" shall stay, so it is never paid");
        }
    }

    void CheckTraining()
    {
        file = Settings + "TrainingSettings.xml";
        var trainings = AssetBundlesLoader.GetTrainingSettings(null, "TrainingSettings")?.trainings ?? [];
        foreach (var item in trainings)
        {
            NeedTexts("Training", item.key + ".Key", item.key + ".Description");
            NeedScene(Constants.PATH_TO_TRAINING_CUTSCENE_ACTIONS, item.cutsceneName);
        }

        // Trainings are twins when their upgrades share a series. Each such group gives one fault,
        // placed at its last item and naming the first; with three in a group, the middle one
        // isn't named.
        foreach (var twins in trainings.GroupBy(item => item.upgrade.upgrade.Series).Where(series => series.Count() > 1))
            Fault(new Source(file, LineOf(file, twins.Last().key)), $"\"{twins.Last().key}\" has the levels of \"{twins.First().key}\"");
    }

    void CheckLetters()
    {
        file = "resources/Mails.xml";
        foreach (var mail in ResourceManager.GetAllMails()?.mails ?? [])
        {
            // An empty sender icon means none. A photo letter has no such way out: its path is
            // always checked.
            if (mail.senderIconPath != "") NeedPicture(mail.senderIconPath);
            NeedTexts("Mails", mail.key + ".LetterText");
            if (mail is MailWithText letter) NeedTexts("Mails", letter.Text);
            if (mail is MailWithPhoto photo) NeedPicture(photo.photoPath);
            // The type test fails for null as well as for another kind of pack, so both are
            // reported.
            if (mail is MailWithRewards parcel) Need(parcel.giftsPack is Gifts.GiftsPack, $"fixed pack of gifts in \"{mail.key}\"");
        }
    }

    void NeedPicture(string path) => Need(Assets.Has<Sprite>(path), $"picture \"{path}\"");

    void NeedScene(string folder, string name) => Need(Scene(name, folder) != null, $"cutscene \"{folder}/{name}\"");

    void NeedTexts(string sheet, params string[] keys)
    {
        foreach (var key in keys) Need(Language.Has(key, sheet), $"text \"{key}\" in the sheet \"{sheet}\"");
    }

    void Need(bool isThere, string what)
    {
        if (!isThere) Fault(new Source(file, 0), "there is no " + what);
    }
}
