// No stage of the game is written in this form; a pack may bring some.
namespace Brisvale.Game;

/// <summary>What the "type" of an action or a condition may say in a <see cref="StageXml"/>.</summary>
static class NodeKeywords
{
    /// <summary>
    /// Maps a keyword to a factory, not to a finished node, because NodeXml.Read writes the
    /// element's values into the node it gets; a shared node would carry the values of one action
    /// into the next. Keywords match exactly, capitals included, although the child elements are
    /// matched to fields in any case: "pause" is found and "Pause" is not, while "openJournal" and
    /// "openPopup" need their capital. An unknown keyword makes Read throw, and StageXml then drops
    /// the whole stage, not just that action. A key entered twice raises no error here; the later
    /// entry replaces the earlier one.
    /// </summary>
    public static readonly Dictionary<string, Func<ActionNode>> Actions = new()
    {
        ["animation"] = () => new AnimationNode(),
        ["navigationanimation"] = () => new AnimWithDirectionNode(),
        ["boolanimation"] = () => new BoolAnimationNode(),
        ["idleanimations"] = () => new IdleAnimationsNode(),
        ["idleenable"] = () => new IdleEnableNode(),
        ["addactionstage"] = () => new AddActionStageNode(),
        ["pause"] = () => new PauseNode(),
        ["audioclip"] = () => new AudioClipNode(),

        ["addcharacter"] = () => new AddCharacterNode(),
        ["addcharacterwithbox"] = () => new AddCharacterWithBoxNode(),
        ["removecharacter"] = () => new RemoveCharacterNode(),
        ["setdirection"] = () => new SetDirectionNode(),
        ["goto"] = () => new GoToNode(),
        ["gotocharacters"] = () => new GoToCharactersNode(),
        ["gotopoint"] = () => new GoToPointNode(),
        ["gotorandompoint"] = () => new GoToRandomPointNode(),
        ["gotonamedpoint"] = () => new GoToNamedPointNode(),
        ["gotorandomnamedpoint"] = () => new GoToRandomNamedPointNode(),
        ["gotoandremove"] = () => new GoToAndDeleteNode(),
        ["pausewhilecharactersmove"] = () => new PauseWhileCharactersMoveNode(),

        ["showtext"] = () => new ShowTextNode(),
        ["hidetext"] = () => new HideTextNode(),
        ["showbubbletext"] = () => new ShowBubbleTextNode(),
        ["randomshowbubbletext"] = () => new ShowRandomBubbleTextNode(),
        ["showbubbleicons"] = () => new ShowBubbleIconsNode(),
        ["dialogueanimation"] = () => new DialogueAnimationNode(),
        ["changedialoguesprite"] = () => new ChangeDialogueSpriteNode(),

        ["buildingbuild"] = () => new BuildingBuildNode(),
        ["buildingprogress"] = () => new BuildingProgressNode(),
        ["buildingcraftstage"] = () => new BuildingCraftStageNode(),
        ["buildingcustomize"] = () => new BuildingCustomizeNode(),
        ["buildingfinish"] = () => new BuildingFinishNode(),
        ["buildingshopskin"] = () => new BuildingShopSkinNode(),
        ["businessbuild"] = () => new BusinessBuildNode(),

        ["camera"] = () => new CameraNode(),
        ["camerazoom"] = () => new CameraZoomNode(),
        ["showcutscene"] = () => new ShowCutSceneNode(),
        ["hidecutscene"] = () => new HideCutSceneNode(),
        ["blackoutscreen"] = () => new BlackoutScreenNode(),
        ["hideblackoutscreen"] = () => new HideBlackoutScreenNode(),
        ["showfue"] = () => new ShowFueNode(),
        ["hidefue"] = () => new HideFueNode(),

        ["addquest"] = () => new AddQuestNode(),
        ["addquestnotification"] = () => new AddQuestNotificationNode(),
        ["addmail"] = () => new AddMailNode(),
        ["showmail"] = () => new ShowMailNode(),
        ["setuserstring"] = () => new SetUserStringNode(),
        ["openJournal"] = () => new OpenJournalNode(),
        ["openPopup"] = () => new OpenPopupNode(),

        ["gift"] = () => new GiftActionNode(),
        ["dailyreward"] = () => new DailyRewardNode(),
        ["chapterreward"] = () => new ChapterRewardNode(),
        ["setshopitemstatus"] = () => new SetShopItemStatusNode(),
        ["unlocktrainingitem"] = () => new UnlockTrainingItemNode(),
        ["unlockstoryphoto"] = () => new UnlockStoryPhotoNode(),
        ["unlockjournalfriend"] = () => new UnlockJournalFriendNode(),
        ["unlockanimalareajournal"] = () => new UnlockAnimalAreaJournalNode(),
        ["unlockachievement"] = () => new UnlockAchievementNode(),
    };

    /// <summary>
    /// Works like Actions and follows the same exact matching, but is looked up for "condition"
    /// elements only, so a keyword from the other table is unknown here. An unknown condition costs
    /// the whole stage, so a stage never runs as if that condition had not been asked for. The
    /// keywords are part of the text format and don't follow the class names: "buildingcreated"
    /// makes a BuildingCompliteNode. A class can therefore be renamed freely, but a changed keyword
    /// breaks the texts that use it. "match3level" is also an element name in NodeXml, where it
    /// fills LevelCount; the two uses are independent.
    /// </summary>
    public static readonly Dictionary<string, Func<ConditionNode>> Conditions = new()
    {
        ["timeofday"] = () => new TimeOfDayNode(),
        ["absencetime"] = () => new AbsenceTimeNode(),
        ["winningstreak"] = () => new WinningStreakNode(),
        ["losingstreak"] = () => new LosingStreakNode(),
        ["buildingcreated"] = () => new BuildingCompliteNode(),
        ["buildingcurrentskin"] = () => new BuildingCurrentSkinNode(),
        ["currentchapter"] = () => new CurrentChapterNode(),
        ["match3level"] = () => new Match3LevelConditionNode(),
        ["questcomplete"] = () => new CompleteQuestConditionNode(),
        ["nextquestavailable"] = () => new NextQuestNode(),
        ["animatorbool"] = () => new AnimatorBoolNode(),
    };
}
