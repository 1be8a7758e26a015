using Brisvale.Game;

namespace Brisvale.Builder.Households;

/// <summary>The window that asks which of two towns somebody goes on with.</summary>
sealed partial class Story
{
    /// <summary>Since this was last set to false, somebody could choose a copy of the computer's town.</summary>
    bool isAsked;

    /// <summary>Some town was played for longer than its history reaches back; and something was copied, lost or put back of which the game can't know.</summary>
    bool hadMonths, hadAccidents;

    /// <summary>Somebody goes on with what had been given up for another town: then both have followed from each other.</summary>
    bool hasFetched;

    /// <summary>Answers whatever is open; false when nothing is.</summary>
    bool AnswerWindow()
    {
        var root = UIMainController.Instance;
        var top = root.FindWindow(root.GetTopActiveWindowNameId());
        if (top is UILostConnectionPopup note && note.IsWindowCompletelyOpen())
        {
            // The button would try again.
            game.Escape();
            return isTold = true;
        }

        if (top is not UISavesResolver window || !window.IsWindowCompletelyOpen()) return false;
        // The game may just have given something.
        var record = Storage.GetLocalSaves();
        books.See(Deeds.Of(record), Figures.Of(record));
        var (mine, other) = (Figures.Read(window.currentLevelText, window.currentCoinsText), Figures.Read(window.serverLevelText, window.serverCoinsText));
        var (here, there) = (books.Find(mine), books.Find(other));
        var isFirst = window.titleText.Text == Language.Get("SavesResolver.TitleFirstSignIn", Constants.LOCALIZATION_SHEET_COMMON);
        var who = isFirst ? coming ?? "nobody" : Folder.OwnerOf(record);
        Say($"\"{window.titleText.Text}\" {Books.Name(who)}: here {books.Describe(here)}, there {books.Describe(there)}");
        if (!books.IsOf(isFirst ? "" : who, here) || !books.IsOf(who, there)) throw new Wrong($"{who} may choose somebody else's town");
        if (isFirst)
        {
            isAsked = true;
            if (coming is null || computer.Folder.Towns.ContainsKey(who)) throw new Wrong($"{who} doesn't sign in for the first time on the {computer.Name}");
            if (!there.AreNone && !mine.MayBeAheadOf(other)) throw new Wrong($"{who} is asked for a copy, though theirs is ahead");
        }
        else
        {
            // A history holds a hundred runs, and longer only those that are known to lie elsewhere.
            if (!(hadMonths && hadAccidents || hasFetched) && (books.KnowsOf(here, there, computer) || books.KnowsOf(there, here, computer))) throw new Wrong($"{Books.Name(who)} player is asked, though one goes on from the other");
            // Of two that were begun apart, nobody else knows which one is meant to stay.
            if ((mine.AreAheadOf(other) || other.AreAheadOf(mine)) && record.progressData.town == server.IdOf(there)) throw new Wrong($"{Books.Name(who)} player is asked, though one is ahead");
        }

        if (!isEnding && chance.Next(5) == 0)
        {
            Say($"{player.Name} closes the game instead of an answer");
            if (isFirst) expected = [computer.Folder.Open];
            throw new LeftQuestion(isFirst);
        }

        var keeps = chance.Next(2) == 0;
        Say($"{player.Name} takes the one {(keeps ? "here" : "there")}");
        game.Press(UIConstants.POPUP_SAVES_RESOLVER, keeps ? "panel/keep" : "panel/take");
        game.Play(0.5f);
        game.Press(UIConstants.POPUP_SAVES_RESOLVER, "ask/panel/select");
        // A message has opened over it just then.
        if (window.SelectCallBack is not null) return true;
        if (!isFirst)
        {
            books.Replace(keeps ? there : here, keeps ? here : there, computer);
        }
        else if (keeps)
        {
            books.Copy(here, who);
            books.Replace(there, here, computer);
        }

        return true;
    }

    /// <param name="isFirst">Then who has signed in isn't.</param>
    sealed class LeftQuestion(bool isFirst) : Exception
    {
        public bool IsFirst => isFirst;
    }
}
