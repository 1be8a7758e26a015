/*
 * Reports names in cutscenes that lead to nothing, and checks that rewards, building states and
 * shop looks agree with the settings. CheckStory first fills journal and buildings, which Missing,
 * HasLook and CheckBuildings read, and then goes through scenes, quests, days and buildings in
 * turn. The base class has read Story before CheckStory runs, and its Check returns what Fault has
 * collected.
 */
using System.Linq;
using Brisvale.Game;
using BuildingSettingsSpace;
using Shop;

namespace Brisvale.Builder;

/// <summary>Whatever a cutscene names exists: texts, portraits, sounds, buildings with their looks, pages, letters and gifts.</summary>
sealed class CutsceneNamesRule : StoryRule
{
    readonly JournalController journal = new();
    /// <summary>
    /// Stays empty when there are no building settings. HasLook then fails for whatever it is
    /// asked, so the building nodes in scenes are reported instead of passing unseen.
    /// </summary>
    List<BuildingSettingsSpace.BuildingData> buildings = [];

    protected override void CheckStory()
    {
        journal.ReadXml();
        buildings = AssetBundlesLoader.GetBuildingSettings(null, "BuildingsSettings")?.building ?? [];
        // Distinct works within one scene: a line that is missing three times there is reported
        // once, but again for another scene that names it.
        foreach (var (at, scene) in AllScenes())
            foreach (var missing in Nodes(scene).Select(Missing).OfType<string>().Distinct())
                Fault(at, "there is no " + missing);
        foreach (var quest in Story.AllQuests.Values) CheckRewards(quest);
        foreach (var day in Story.Chapters.Values.SelectMany(x => x.Days.Values)) CheckPromise(day);
        CheckBuildings();
    }

    /// <summary>
    /// Null means that nothing is missing. Arms are tried from the top, and one whose condition
    /// fails passes the node on, so the order matters: a progress node with an unknown building is
    /// reported by its stage, because HasLook fails before the general arm for buildings is
    /// reached.
    /// </summary>
    string? Missing(ActionNode node) => node switch
    {
        ShowTextNode x when !Language.Has(x.Text, Constants.LOCALIZATION_SHEET_DIALOGUES) => $"line \"{x.Text}\"",
        ShowBubbleTextNode x when !Language.Has(x.TextKey, "Phrases") => $"phrase \"{x.TextKey}\"",
        ChangeDialogueSpriteNode x when UICharacterDialogueWindow.GetPortrait(x.spriteName) == null => $"portrait \"{x.spriteName}\"",
        AudioClipNode x when Assets.Load<AudioContainer>(x.containerName)?.GetClip(x.clipName) == null => $"sound \"{x.clipName}\"",
        BuildingProgressNode x when !HasLook(x.BuildingName, x.ProgressSkin, StepType.progress) => $"stage \"{x.ProgressSkin}\" of \"{x.BuildingName}\"",
        BuildingBuildNode x when !HasLook(x.BuildingName, x.ProgressSkin, StepType.progress) => $"stage \"{x.ProgressSkin}\" of \"{x.BuildingName}\"",
        BuildingCustomizeNode x when !HasLook(x.BuildingName, null, StepType.final) => $"look of \"{x.BuildingName}\" to choose",
        BuildingBaseNode x when !buildings.Exists(building => building.name == x.BuildingName) => $"building \"{x.BuildingName}\"",
        UnlockJournalFriendNode x when !journal.GetAllJournalFriends().Any(page => page.Id == x.friendId) => $"friend \"{x.friendId}\" in the journal",
        UnlockStoryPhotoNode x when !journal.GetAllStoryPhotos().Any(page => page.Id == x.photoId) => $"photo \"{x.photoId}\" in the journal",
        UnlockAnimalAreaJournalNode x when journal.GetAnimalArea(x.areaId) is null => $"animal area \"{x.areaId}\" in the journal",
        AddMailNode x when ResourceManager.GetAllMails()?.GetMail(x.mailName) is null => $"letter \"{x.mailName}\"",
        ShowMailNode x when ResourceManager.GetAllMails()?.GetMail(x.mailName) is null => $"letter \"{x.mailName}\"",
        ShowFueNode x when !UIGameFUEWindow.HasFUE(x.stageName) => $"tutorial \"{x.stageName}\"",
        GiftActionNode x when x.Pack == null => $"gift pack \"{x.giftsName}\"",
        _ => null,
    };

    /// <summary>Without a name any of that type will do.</summary>
    bool HasLook(string building, string? name, StepType type) =>
        buildings.Exists(x => x.name == building && x.steps.Exists(step => step.stepType == type && (name is null || step.name == name)));

    void CheckRewards(Quest quest)
    {
        foreach (var node in Scenes(quest).SelectMany(Nodes).Where(x => x is DailyRewardNode or ChapterRewardNode))
        {
            // The pack's name is built from the day and its chapter, so without a day there is
            // nothing to look up. The loop goes on, and a second reward node of this quest is
            // reported too.
            if (quest.ParentDay is not { } day)
            {
                Fault(quest, "only a quest of a day can pay for a day or a chapter");
                continue;
            }

            // For day 2 of a chapter "Grass", a daily reward needs the pack "GrassDay2Reward" and
            // a chapter reward needs "GrassReward".
            var pack = day.ParentChapter.Id + (node is DailyRewardNode ? $"Day{day.Id}Reward" : "Reward");
            if (ResourceManager.GetAllGiftsPack().GetPack(pack) == null) Fault(quest, $"there is no gift pack \"{pack}\"");
        }
    }

    /// <summary>The journal's bar leads to a gift, or to the chapter's prize.</summary>
    void CheckPromise(Day day)
    {
        // Counted over all quests of the day together, because two quests with one reward each
        // would break the promise as well.
        var rewards = day.Quests.Values.SelectMany(Scenes).SelectMany(Nodes).Where(x => x is DailyRewardNode or ChapterRewardNode).ToList();
        // The list pattern holds for exactly one reward. Its kind then has to fit the day: a
        // chapter reward on the last day, a daily one on the others.
        if (rewards is not [var only] || only is ChapterRewardNode != day.IsLast)
            Fault(day.Quests.Values.Last(), $"its day needs one \"reward {(day.IsLast ? "chapter" : "day")}\" and no other, as the journal promises");
    }

    void CheckBuildings()
    {
        // Collects pairs of building and state, since two buildings may use the same name for a
        // state. Other nodes give a pair of empty names, and stages that are switched off don't
        // count, as Nodes leaves them out.
        var shown = AllScenes().SelectMany(x => Nodes(x.Scene)).Select(node => node switch
        {
            BuildingProgressNode x => (x.BuildingName, x.ProgressSkin),
            BuildingBuildNode x => (x.BuildingName, x.ProgressSkin),
            _ => ("", ""),
        }).ToHashSet();
        // The reverse of Missing: there a scene's state must be in the settings, here a state in
        // the settings must turn up in a scene. Built and Gone are exempt.
        foreach (var building in buildings)
            foreach (var step in building.steps.Where(step => step.stepType == StepType.progress && step.name is not (BuildingPlan.Built or BuildingPlan.Gone) && !shown.Contains((building.name, step.name))))
                Fault(new Source("town/buildings.tsv", 0), $"no scene shows the state \"{step.name}\" of \"{building.name}\"");
        // None is as wrong as two.
        foreach (var building in buildings.Where(x => x.steps.Count(step => step.stepType == StepType.@default) != 1))
            Fault(new Source(Settings + "BuildingsSettings.xml", 0), $"\"{building.name}\" needs exactly one look from before it is built");
        var items = AssetBundlesLoader.GetShopSettings(null, "ShopSettings")?.packs.SelectMany(x => x.shopItems) ?? [];
        // A sold look must be a final step with that very name; a progress step of the same name
        // doesn't count.
        foreach (var item in items.OfType<BuildingShopItem>().Where(x => !HasLook(x.buildingName, x.skinName, StepType.final)))
            Fault(new Source(Settings + "ShopSettings.xml", 0),
                $"\"{item.key}\" sells the look \"{item.skinName}\" of \"{item.buildingName}\", and there is none such");
    }
}
