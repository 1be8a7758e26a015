/*
 * Follows letters from MailManager's queue through the popup to the rewards. The tests play on a
 * StoryStage and open letters with the mail button, as OpenLetter does. Opening takes a key out of
 * the queue, so the restarts check both that an unread gift isn't lost and that a taken one
 * doesn't return.
 */
using Xunit;

namespace Brisvale.Game.Tests;

public sealed class MailTests
{
    const string Popup = UIConstants.POPUP_MAIL;

    [Theory]
    [InlineData("button")]
    [InlineData("escape")]
    [InlineData("kill")]
    public void The_gifts_of_a_letter_come_once_however_it_is_put_away(string how)
    {
        using var stage = new StoryStage("gate");
        var hammers = stage.Game.GetBoosterCount(BoosterType.Hammer);
        MailManager.Instance!.AddMail("Welcome");
        var letter = OpenLetter(stage);
        // The key leaves the queue on opening, before the gifts are taken.
        Assert.Empty(MailManager.Instance.mails);

        if (how == "kill")
        {
            // Saves while the letter is open and its gifts are still due. After the restart it
            // must be there to open again.
            stage.Story.SaveProgress();
            stage.KillAndStart();
            letter = OpenLetter(stage);
        }

        if (how == "button")
        {
            stage.App.Press(letter.Transform.Child("button")!);
            // The second press must not pay again, or 100 coins would show.
            stage.App.Press(letter.Transform.Child("button")!);
        }
        else
        {
            stage.App.Escape();
        }

        stage.App.Until(() => stage.App.IsClosed(Popup), "the letter stays", seconds: 3);
        stage.App.Play(1);
        Assert.Equal("50", UIGameWindow.Current!.currencyController.GetCurrencyItem(SoftCurrencyType.Coins).text.Text);
        stage.KillAndStart();
        Assert.Equal((50, hammers + 1), (stage.Game.GetCoins(), stage.Game.GetBoosterCount(BoosterType.Hammer)));
        Assert.Empty(MailManager.Instance!.mails);
    }

    [Fact]
    public void Letters_wait_in_their_order_and_a_key_without_a_letter_just_goes()
    {
        using var stage = new StoryStage("gate");
        foreach (var key in (string[])["Lost", "Rules", "Wicks", "Rules"]) MailManager.Instance!.AddMail(key);
        stage.Game.SetUserInput("name", "<b>Al");
        stage.KillAndStart();

        stage.App.Press(UIConstants.WINDOW_GAME_UI, "elements/top/mail");
        // "Lost" is first in line but has no letter: the press just uses up its key.
        Assert.True(stage.App.IsClosed(Popup));
        var letter = OpenLetter(stage);

        // The typed "<b>" must survive as plain text and not act as markup.
        Assert.StartsWith("Dear <b>Al,", Markup.Plain(letter.letterText.Text));
        Assert.Equal(["Wicks", "Rules"], MailManager.Instance!.mails);
    }

    [Theory]
    [InlineData("light")]
    // Done by a player whose game didn't have that letter yet.
    [InlineData("fornow")]
    public void The_photo_of_the_last_night_comes_once_to_everybody_who_has_seen_that_night(string questId)
    {
        using var stage = new StoryStage(questId, stars: 2);
        if (questId == "light")
        {
            Assert.Empty(MailManager.Instance!.mails);
            stage.OpenJournal();
            stage.PressRow(questId);
            stage.AwaitScene();
            stage.FinishScene();
        }

        stage.KillAndStart();
        // Both cases end with one letter: one earned by the scene, the other granted on starting.
        Assert.Equal(["Night"], MailManager.Instance!.mails);
        stage.App.Press(OpenLetter(stage).Transform.Child("button")!);
        stage.Story.SaveProgress();
        stage.KillAndStart();
        Assert.Empty(MailManager.Instance!.mails);
    }

    static UIMailObject OpenLetter(StoryStage stage)
    {
        // Gives the game screen time to settle before the press.
        stage.App.Play(0.5f);
        stage.App.Press(UIConstants.WINDOW_GAME_UI, "elements/top/mail");
        return stage.App.Await<UIMailPopup>(Popup).Host.Find<UIMailObject>()!;
    }
}
