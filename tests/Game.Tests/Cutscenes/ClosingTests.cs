/*
 * Ends the game at a chosen moment of a scene and checks what the next start finds. Newcomer makes
 * a player past the first scene, DoAllBefore or Pay brings the story to a quest, Watch lets its
 * scene run up to a line or window, and NextTown restarts the game and lists what the town has
 * kept. Several tests run the story twice: an uninterrupted run gives the list to compare with,
 * then its player is disposed and a new one goes through the interrupted run.
 */
using Xunit;
using static Brisvale.Game.Tests.Audience;

namespace Brisvale.Game.Tests;

/// <summary>The game ends in the middle of a scene. What had been seen of it counts, or it plays again: nothing is lost, and nothing comes twice.</summary>
public sealed class ClosingTests : IDisposable
{
    /// <summary>
    /// Replaced in the middle of some tests, after the former player is disposed; Game reads this
    /// field at every call and so follows the change.
    /// </summary>
    Audience player = Newcomer();

    HeadlessGame Game => player.Game;

    public enum Deed
    {
        Nothing,
        Answer,
        Skip,
    }

    /// <param name="quest">Its last scene plays.</param>
    /// <param name="at">The beginning of a line, or a window; nothing while the scene still loads.</param>
    /// <param name="deed">What the player does there, right before the end.</param>
    /// <param name="isKept">The scene doesn't play again.</param>
    [Theory]
    [InlineData("gate", "Ages.", Deed.Answer, false)]
    [InlineData("gate", "Ages.", Deed.Skip, true)]
    [InlineData("gate", "Well, it won", Deed.Nothing, true)]
    [InlineData("pool", "", Deed.Nothing, false)]
    [InlineData("pool", "I do not wish", Deed.Skip, false)]
    [InlineData("pool", UIConstants.WINDOW_CUSTOMIZE_BUILDING, Deed.Nothing, false)]
    [InlineData("pool", UIConstants.WINDOW_CUSTOMIZE_BUILDING, Deed.Answer, true)]
    [InlineData("pool", "All of me", Deed.Nothing, true)]
    [InlineData("pool", UIConstants.POPUP_DAY_COMPLETE, Deed.Nothing, true)]
    [InlineData("pool", UIConstants.POPUP_DAY_COMPLETE, Deed.Answer, true)]
    [InlineData("parlour", "What flavours", Deed.Nothing, true)]
    [InlineData("door", UIConstants.POPUP_CHAPTER_COMPLETE, Deed.Nothing, true)]
    public void A_closed_game_keeps_a_scene_that_has_no_more_to_say_or_in_which_a_look_was_chosen(string quest, string at, Deed deed, bool isKept)
    {
        // The reference: the scene is played to its end without a skip, and the town is read after
        // a restart, just as in the second run.
        DoAllBefore(quest);
        player.Do(Named(quest), skip: false);
        var whole = NextTown();
        player.Dispose();

        player = Newcomer();
        DoAllBefore(quest);
        Named(quest).Start();
        // Some quests are complete as soon as they start. For the others, what the start plays is
        // skipped and the quest is completed by hand, so that in both cases it is the last scene
        // that runs now.
        if (Named(quest).Status != Quest.State.Complete)
        {
            player.SitThrough(skip: true);
            Named(quest).Complete();
        }

        Watch(at);
        if (deed != Deed.Nothing) player.Respond(deed == Deed.Skip);
        // Makes sure that the game is closed in the middle of the scene; had it ended already, the
        // rest would prove nothing.
        Assert.True(ActionManager.IsPlaying);
        var next = NextTown();

        Assert.Equal(isKept, Named(quest).Status == Quest.State.Complete);
        if (!isKept)
        {
            // A scene that will play again must not have left everything behind already. Played
            // once more, it has to bring the town to exactly the reference: a missing gift or a
            // doubled one would both show in the list.
            Assert.NotEqual(whole, next);
            player.Do(Named(quest), skip: false);
            next = NextTown();
        }

        Assert.Equal(whole, next);
    }

    /// <summary>The first scene leads to the first level, and the camera may still move there.</summary>
    [Fact]
    public void A_scene_that_has_led_to_a_level_is_over_when_the_level_begins()
    {
        // The long pause shares the stage with the window, so the scene still has something to
        // wait for when the level is started.
        ActionManager.Instance!.PlayQuestObject(new QuestObject { stage = [new ActionStageNode { action = [new OpenMatch3WindowNode(), new PauseNode { Duration = 60 }] }] },
            new Quest(), clear: true);
        Game.Await<UIBaseWindow>(UIConstants.WINDOW_TASK_FOR_LEVEL);
        Game.Press(UIConstants.WINDOW_TASK_FOR_LEVEL, "panel/play");
        Game.Until(() => SceneLoader.IsInLevel && SceneLoader.IsAtRest, "the level doesn't begin");
        Assert.False(ActionManager.IsPlaying);
    }

    /// <param name="quest">The player pays for it in the journal.</param>
    /// <param name="at">As above; the game ends there twice.</param>
    /// <param name="isKilled">Else it is closed.</param>
    [Theory]
    [InlineData("gate", "", true)]
    [InlineData("gate", "Ages.", true)]
    [InlineData("gate", "Ages.", false)]
    [InlineData("pool", UIConstants.WINDOW_CUSTOMIZE_BUILDING, true)]
    [InlineData("pool", UIConstants.WINDOW_CUSTOMIZE_BUILDING, false)]
    [InlineData("parlour", "", true)]
    public void A_scene_that_was_paid_for_and_cut_off_plays_anew_at_the_next_start(string quest, string at, bool isKilled)
    {
        Pay(quest);
        player.SitThrough(skip: false);
        var whole = NextTown();
        player.Dispose();

        player = Newcomer();
        Pay(quest);
        // Twice, because the scene that begins at a restart must itself survive being cut off, and
        // not just the one that the payment began.
        for (var times = 0; times < 2; times++)
        {
            Watch(at);
            if (isKilled) Game.Kill();
            else Game.Close();
            Game.EnterTown();
            Assert.True(ActionManager.IsPlaying);
        }

        player.SitThrough(skip: false);
        // This restarts the game once more, so the check after it also shows that a scene seen to
        // its end doesn't begin again.
        Assert.Equal(whole, NextTown());
        Assert.False(ActionManager.IsPlaying);
    }

    /// <summary>Else it would begin at each start and never end.</summary>
    [Theory]
    [InlineData(nameof(ActionBase.Prepare))]
    [InlineData(nameof(ActionBase.Claim))]
    [InlineData(nameof(ActionBase.Start))]
    [InlineData(nameof(ActionBase.Update))]
    [InlineData(nameof(ActionBase.ForceFinish), true)]
    public void A_scene_with_a_step_that_fails_goes_on_and_leaves_what_it_should(string moment, bool skip = false)
    {
        Pay("gate");
        player.SitThrough(skip);
        var whole = NextTown();
        player.Dispose();

        player = Newcomer();
        DoAllBefore("gate");
        // The broken step is put into the loaded scene itself, which works because the loader
        // hands out this same object when the scene plays. It has to happen before Pay, which
        // starts the scene; the earlier quests are done first, and Pay then finds them complete
        // and passes over them.
        var scene = (QuestObject)AssetBundlesLoader.GetActionAsset(ActionManager.QuestFolder, Named("gate").ActionsOnFinish)!;
        scene.stage[0].action.Insert(1, new BrokenNode { Moment = moment });
        Pay("gate");
        player.SitThrough(skip);
        // Shows that the step did fail at the moment in question; without this the test would also
        // pass if the step were never reached.
        Assert.Contains(Game.Errors, x => x.Contains(moment));
        Assert.Equal(whole, NextTown());
        Assert.False(ActionManager.IsPlaying);
    }

    [Fact]
    public void A_quest_that_can_no_longer_be_paid_is_left_to_the_journal()
    {
        DoAllBefore("gate");
        // With no stars left the promised quest can't be paid at the next start, so it must
        // neither play nor be completed.
        Game.Game.SetCurrency(0, SoftCurrencyType.Stars);
        QuestSystem.Instance!.Promise(Named("gate"));
        NextTown();
        Game.Play(1);
        Assert.Equal((false, Quest.State.Available, ""), (ActionManager.IsPlaying, Named("gate").Status, Game.Progress.BegunQuest));
    }

    [Fact]
    public void A_game_that_ends_over_a_reward_looks_for_nothing_that_has_gone_before()
    {
        DoAllBefore("pool");
        UtilityTools.AddLives(1);
        Named("pool").Start();
        Watch(UIConstants.POPUP_DAY_COMPLETE);
        // Set up after the popup has come, so that it collects just what the kill itself logs,
        // apart from plain messages.
        using var log = new LogWatch(static x => x.Kind != LogKind.Log);
        Game.Kill();
        Assert.Empty(log.Lines);
    }

    [Fact]
    public void The_letter_behind_the_last_reward_waits_in_the_mailbox()
    {
        DoAllBefore("light");
        Named("light").Start();
        Watch(UIConstants.POPUP_CHAPTER_COMPLETE);
        Assert.Contains("letter Rules", NextTown());
        Assert.Equal(Quest.State.Complete, Named("light").Status);
    }

    [Fact]
    public void A_big_thing_that_was_bought_stands_and_is_paid_though_nobody_heard_what_is_said_of_it()
    {
        Game.Game.SetCurrency(150, SoftCurrencyType.Coins);
        var shop = Shop.ShopController.Instance!;
        shop.shopItems.Find(static x => x.key == "statue")!.Buy(new Price { currencyType = SoftCurrencyType.Coins, value = 100 });
        Watch(UIConstants.WINDOW_CUSTOMIZE_BUILDING_SHOP);
        player.Respond(skip: false);
        NextTown();
        // 150 coins less the price of 100: the purchase is charged once, and the restart doesn't
        // give the money back.
        Assert.Equal((50, true), (Game.Game.GetCoins(), Building.Named("statue")!.IsBuilt()));
    }

    [Fact]
    public void What_waits_behind_a_scene_isnt_lost_with_its_end()
    {
        var coins = Game.Game.GetCoins();
        void PlayGift() => Play([new GiftActionNode { giftsName = "Coins100" }, new PauseNode { Duration = 60 }]);
        PlayGift();
        Game.Step(9);
        NextTown();
        Assert.Equal(coins + 100, Game.Game.GetCoins());

        // The same gift, but now the name dialog is queued behind it. The scene then doesn't count
        // as over when the game closes: its coins are not kept, so the sum stays at 100 more
        // instead of 200, and the dialog is still to come.
        PlayGift();
        Game.Step(9);
        InvokeHelper.Invoke(Manager.StartInputDialogStageLevel8(userInput: false));
        Assert.True(Manager.StageQueue.Count > 1);
        NextTown();
        Assert.Equal((coins + 100, false), (Game.Game.GetCoins(), Game.Progress.EverShowInputDialog));
    }

    static Audience Newcomer()
    {
        var player = new Audience();
        player.SitThrough(skip: true);
        player.OpenAllAreas();
        return player;
    }

    static Quest Named(string id) => QuestSystem.Instance!.GetQuestByName(id)!;

    /// <summary>
    /// Goes through the quests in the order of AllQuests and stops at the named one; an unknown id
    /// would play them all. Completed quests and those without a last scene are passed over, so a
    /// second call does no harm.
    /// </summary>
    void DoAllBefore(string quest)
    {
        foreach (var other in QuestSystem.Instance!.AllQuests.Values)
        {
            if (other.Id == quest) return;
            if (other.ActionsOnFinish != "" && other.Status != Quest.State.Complete) player.Do(other, skip: true);
        }
    }

    /// <summary>With more stars than it takes, by its button.</summary>
    void Pay(string quest)
    {
        DoAllBefore(quest);
        Game.Game.SetCurrency(9, SoftCurrencyType.Stars);
        var journal = UIMainController.Instance.GetWindow<UIQuestJournalWindow>(UIConstants.WINDOW_JOURNAL)!;
        journal.OpenWindow();
        // The click below must wait until the journal is fully open and takes input.
        Game.Until(() => journal.IsWindowCompletelyOpen() && !journal.IsInputBlocked, "the journal doesn't open");
        journal.questJournal.questsContainer.GetQuestElement(quest)!.OnButtonCompleteClick();
        Game.Until(() => ActionManager.IsPlaying, "no scene begins");
    }

    void Watch(string at) => Game.Until(() =>
    {
        // An empty text matches at once, which leaves the scene at its very beginning. Otherwise a
        // window on top or a waiting line has to match; the line is compared without markup and by
        // its beginning. The check comes before the response, so what was waited for is left
        // unanswered for the caller.
        if (at == "" || UIMainController.Instance.GetTopActiveWindowNameId() == at || Dialogue.WaitsForAccept && Markup.Plain(Dialogue.dialogueTextElement.Text).StartsWith(at)) return true;
        player.Respond(skip: false);
        return false;
    }, $"\"{at}\" doesn't come; if the story says it in other words now, they belong into this test");

    /// <summary>That of the next start.</summary>
    List<string> NextTown()
    {
        Game.Close();
        Game.EnterTown();
        return player.Town();
    }

    public void Dispose() => player.Dispose();

    sealed class BrokenNode : ActionNode
    {
        public string Moment = "";

        public override ActionBase GetAction(ActionStage parentStage) => new BrokenAction(Moment);
    }

    /// <summary>
    /// Throws at the one moment that was named and passes through the others, so each case tests a
    /// single failure.
    /// </summary>
    sealed class BrokenAction(string moment) : ActionBase
    {
        public override void Prepare(PictureStock pictures) => Reach(nameof(Prepare));

        public override void Claim(SceneGround ground) => Reach(nameof(Claim));

        public override void Start()
        {
            base.Start();
            Reach(nameof(Start));
        }

        public override void Update()
        {
            Reach(nameof(Update));
            // Ends the step at its first update. When Update is the moment that fails, this isn't
            // reached, and the scene has to get past the step without its help.
            Finish();
        }

        public override void ForceFinish()
        {
            // Fails before the base method runs, so the step isn't finished by its own doing.
            Reach(nameof(ForceFinish));
            base.ForceFinish();
        }

        void Reach(string now)
        {
            if (now == moment) throw new InvalidOperationException($"{moment} fails");
        }
    }
}
