/*
 * Begins a scene by closing the journal and starting a quest, and checks what a waiting reward
 * popup and the Escape key do before the dialogue window opens. Each test gets its own game,
 * brought to the town by the constructor, and enters the gap through BeginFromJournal.
 */
using Xunit;

namespace Brisvale.Game.Tests;

/// <summary>Between the press that begins a scene and its first picture, while its figures are read.</summary>
public sealed class SceneBeginTests : IDisposable
{
    const string Talk = UIConstants.WINDOW_CHARACTER_DIALOGUE, Reward = UIShowGetAwardPopup.WindowName;

    readonly HeadlessGame game = new() { Graphics = new Card(new Vector2(1280, 720)), FrameTime = 1 / 30f };

    public SceneBeginTests() => game.EnterTown();

    public void Dispose() => game.Dispose();

    [Fact]
    public void What_waited_for_the_journal_comes_after_the_scene_that_was_begun_there()
    {
        BeginFromJournal();
        game.Until(() => !game.IsClosed(Talk), "no scene begins");
        Assert.True(game.IsClosed(Reward));

        UICharacterDialogueWindow.Current.HideCutScene();
        game.Await<UIShowGetAwardPopup>(Reward, seconds: 3);
    }

    [Fact]
    public void It_also_comes_when_the_scene_is_dropped()
    {
        BeginFromJournal();
        game.Play(0.55f);
        // Makes sure that Stop falls into the gap, after the scene was begun and before it opens.
        Assert.True(ActionManager.IsAboutToBegin);
        ActionManager.Instance!.Stop();
        game.Await<UIShowGetAwardPopup>(Reward, seconds: 3);
    }

    [Fact]
    public void Escape_asks_nothing_that_the_scene_would_cover()
    {
        BeginFromJournal();
        game.Escape();
        game.Until(() => !game.IsClosed(Talk), "no scene begins");
        Assert.True(game.IsClosed(UIConstants.POPUP_QUIT_GAME));
    }

    /// <summary>With a reward that waits until the journal is closed.</summary>
    void BeginFromJournal()
    {
        UIGameWindow.Current!.OpenQuests();
        var journal = game.Await<UIQuestJournalWindow>(UIConstants.WINDOW_JOURNAL);
        // Shown while the journal is open, so that it has to wait. The quest starts right after
        // the closing, with no frame played here in between.
        new Award(new CoinsReward(5)).Show();
        journal.CloseWindow();
        QuestSystem.Instance!.GetQuestByName("anchor")!.Start();
    }
}
