/*
 * Starts the game at a chosen quest through StoryPoint.Watch, sits through its scenes and checks
 * the town that they leave. Viewer sets this up: it gives Watch to OnStart and enters the town in
 * its constructor, so a test only waits for the first scene and calls SitThrough. The last test
 * builds its own game, because it has to pass the start screen by hand.
 */
using System.Linq;
using Xunit;

namespace Brisvale.Game.Tests;

/// <summary>Who writes a scene watches it in the town as it is by then.</summary>
public sealed class StoryPointTests
{
    /// <param name="questId">One with a building site, one of a season that isn't now, and one of an animal area.</param>
    /// <param name="built">When they are over.</param>
    /// <param name="ahead">It isn't yet.</param>
    [Theory]
    [InlineData("barn", "barn", "souphouse")]
    [InlineData("heap", "lighthouse", "snowbear")]
    [InlineData("rota", "lighthouse", "piano")]
    public void A_quests_scenes_play_to_their_end_in_the_town_that_the_earlier_ones_left(string questId, string built, string ahead)
    {
        using var viewer = new Viewer(questId);
        viewer.Game.Until(() => ActionManager.IsPlaying, "no scene begins");
        // Asked before the scenes are played, so the gate must come from the earlier quests.
        Assert.True(Building.Named("gate")!.IsBuilt());
        viewer.SitThrough(skip: true);
        var quests = QuestSystem.Instance!.AllQuests.Values;
        // Relies on AllQuests giving the quests in the order of the story. Closing quests are left
        // out, as they needn't be complete.
        Assert.All(quests.TakeWhile(x => x.Id != questId).Where(static x => !x.IsClosing), static x => Assert.Equal(Quest.State.Complete, x.Status));
        Assert.Equal(Quest.State.Complete, QuestSystem.Instance.GetQuestByName(questId)!.Status);
        // The two buildings hold the point in the story from both sides: one fails if too little
        // was done beforehand, the other if too much was.
        Assert.Equal((true, false), (Building.Named(built)!.IsBuilt(), Building.Named(ahead)!.IsBuilt()));
        Assert.Empty(viewer.Game.Errors);
    }

    [Theory]
    [InlineData("board", "Level 5")]
    [InlineData("light", "All sorted")]
    public void After_the_scenes_the_town_offers_the_level_that_comes_then(string questId, string offer)
    {
        using var viewer = new Viewer(questId);
        viewer.Game.Until(() => ActionManager.IsPlaying, "no scene begins");
        viewer.SitThrough(skip: true);
        Assert.Equal(offer, UIGameWindow.Current!.CurrentLevelTextElement.Text);
    }

    [Fact]
    public void Nobody_asks_who_watches_a_scene_to_accept_the_terms()
    {
        using var game = new HeadlessGame { WatchesOpening = true, OnStart = () => StoryPoint.Watch("board") };
        game.Start();
        game.Press(UIConstants.WINDOW_START_SCREEN, "play");
        game.Until(() => game.IsInTown, "the town doesn't come");
        game.Play(1);
        Assert.True(game.IsClosed(UIConstants.POPUP_ACCEPT_TERMS));
    }

    sealed class Viewer : StoryPlayer
    {
        public Viewer(string questId) : base(new HeadlessGame { WatchesOpening = true, OnStart = () => StoryPoint.Watch(questId) }) => Game.EnterTown();
    }
}
