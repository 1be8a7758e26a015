using System.Linq;
using Brisvale.Game;

namespace Brisvale.Builder.Households;

/// <summary>The window that asks which of two towns stays.</summary>
sealed partial class Story
{
    /// <summary>What somebody has chosen between already.</summary>
    readonly HashSet<(string Who, HomeServer Server, Deeds One, Deeds Other)> asked = [];

    /// <summary>The towns, by their first deeds, that their players have given up for another one, and which a device of theirs still has.</summary>
    readonly HashSet<int> spared = [];

    /// <summary>The states in which the game was in a town.</summary>
    readonly HashSet<Deeds> begun = [];

    /// <summary>Some town was played for longer than its history reaches back.</summary>
    bool hadMonths;

    /// <summary>Whoever is asked may close the game instead of an answer.</summary>
    bool mayLeave;

    /// <summary>Somebody was, since this was last set to false, but not by a sign-out.</summary>
    bool isAsked;

    /// <summary>Who has signed out since then has said whether their town stays.</summary>
    bool? isLeft;

    /// <summary>The towns that somebody has left to whoever plays next, by their first deeds: those get them unasked, whatever a server knows of the login.</summary>
    readonly HashSet<int> passedOn = [];

    /// <summary>A message was shown since then.</summary>
    bool isTold;

    /// <summary>Answers whatever is open; false when nothing is.</summary>
    bool AnswerWindow()
    {
        if (UIMainController.Instance.FindWindow(UIConstants.POPUP_LOST_CONNECTION) is UILostConnectionPopup note && note.IsWindowCompletelyOpen())
        {
            game.Press(note.Host.Find<Button>()!.Transform);
            return isTold = true;
        }

        if (UIMainController.Instance.FindWindow(UIConstants.POPUP_SAVES_RESOLVER) is not UISavesResolver window || !window.IsWindowCompletelyOpen()) return false;
        // The game may just have given something.
        var record = Storage.GetLocalSaves();
        books.See(Deeds.Of(record), Figures.Of(record));
        var here = books.Find(window.currentLevelText.Text, window.currentCoinsText.Text);
        var other = books.Find(window.serverLevelText.Text, window.serverCoinsText.Text);
        var isSignOut = window.titleText.Text == Language.Get("SavesResolver.TitleSignOut", Constants.LOCALIZATION_SHEET_COMMON);
        var who = leaving ?? SignedIn ?? player.Name;
        isAsked |= !isSignOut;
        Say($"\"{window.titleText.Text}\" {who} is asked: here {books.Describe(here)}, there {books.Describe(other)}");
        if (!isSignOut) CheckQuestion(who, here, other);
        else if (machine.Folder is { IsVisited: true, Before: var before } && books.IsOwed(before)) throw new Wrong($"{who} is asked at the sign-out, though another town waits here");
        if (mayLeave && chance.Next(8) == 0) LeaveOpen(who, here, other);
        if (isSignOut)
        {
            // What belongs to the computer's owner stays as a rule.
            isLeft = books.Owns(machine.Owner.Name, here) ? chance.Next(3) > 0 : chance.Next(7) == 0;
            Choose(who, isLeft.Value);
            if (window.SelectCallBack is not null) return true;
            if (isLeft == false)
            {
                if (!here.AreNone) books.TakeAlong(here);
                if (!here.AreNone && spared.Contains(here.First)) books.GiveUp(here, Deeds.None);
                // Who begins there has none, on any server. After an old folder was put back, an account without a name may have had more.
                WriteOff(machine.Folder.Logins.Clear);
                machine.Folder.IsBrought = false;
            }

            if (leaving is null || isLeft.Value) machine.Folder.EndVisit();
            // Whatever ends the game now, it was said.
            if (isLeft.Value) machine.Folder.LastIn = null;
            if (isLeft.Value) passedOn.Add(here.First);
            // On another server, a question about that town may be open.
            if (isLeft.Value && machine.Folder.LeftOpen is { } left) machine.Folder.LeftOpen = left with { IsIn = null };
            return true;
        }

        var isOwn = (Here: books.Owns(who, here), Other: other.AreNone || books.Owns(who, other));
        var isFurtherHere = other.AreNone || !here.AreNone && books.FiguresOf(here).Level >= books.FiguresOf(other).Level;
        var keeps = isOwn.Here && (!isOwn.Other || isFurtherHere);
        if (chance.Next(7) == 0) keeps = !keeps;
        var isGone = Choose(who, keeps);
        // A message has opened over it just then.
        if (window.SelectCallBack is not null) return true;
        var (stays, goes) = keeps ? (here, other) : (other, here);
        // Who takes the host's town for theirs by mistake can still have their own, if a device of theirs has it. Between two towns of
        // one player, whoever sits there answers.
        var atHome = stays.AreNone || books.Owns(who, stays) ? null : Array.Find(machines, x => x.Owner.Name == who && x.Folder.Before.AreNone && x.Here.IsSameTown(goes))?.Here;
        if (isGone || books.OwnersOf(here).Overlaps(books.OwnersOf(other)) || books.Owns(who, goes)) books.GiveUp(goes, stays);
        if (atHome is not null && !here.IsSameTown(other))
        {
            books.Owed.Add(atHome);
            spared.Add(atHome.First);
        }

        if (!stays.AreNone && !here.IsSameTown(other)) books.Share(stays, who);
        // It goes on in the account of the other one, and so for all who have that.
        if (!stays.AreNone && machine.Folder.IsBrought)
            foreach (var each in books.OwnersOf(goes)) books.Share(stays, each);
        // Then a record that was brought doesn't wait there afterwards either.
        if (!keeps && isGone && machine.Folder.IsBrought) machine.Folder.Here = other;
        // Over a bad line, other devices may not hear of it.
        if (!isSound) return true;
        asked.Add((who, server, here, other));
        asked.Add((who, server, other, here));
        return true;
    }

    /// <returns>The window says that the other one will be gone, whoever has played there.</returns>
    bool Choose(string who, bool keeps)
    {
        Say($"{who} takes the one {(keeps ? "here" : "there")}");
        game.Press(UIConstants.POPUP_SAVES_RESOLVER, keeps ? "panel/keep" : "panel/take");
        game.Play(0.5f);
        var question = UIMainController.Instance.GetWindow<UISavesResolver>(UIConstants.POPUP_SAVES_RESOLVER)!.questionText.textKey;
        game.Press(UIConstants.POPUP_SAVES_RESOLVER, "ask/panel/select");
        return question == "SavesResolver.Question";
    }

    /// <summary>Somebody else may be the next to start the game. So a sign-in whose question is open has ended, and one that was settled before hasn't.</summary>
    void LeaveOpen(string who, Deeds here, Deeds other)
    {
        Say($"{who} closes the game instead of an answer");
        bool? isIn = SignedIn != who ? null : !books.Owns(who, here) ? false : here.IsSameTown(other) && !machine.Folder.IsChanging ? true : null;
        machine.Folder.LeftOpen = (who, server.Address, isIn);
        throw new LeftQuestion();
    }

    void CheckLeftQuestion()
    {
        if (machine.Folder.LeftOpen is not { } left || left.Server != server.Address) return;
        machine.Folder.LeftOpen = null;
        Settle();
        if (left.IsIn == false && SignedIn == left.Who) throw new Wrong($"{left.Who} is still signed in, though they haven't said whose town this is");
        if (left.IsIn == true && SignedIn != left.Who && !server.HasForgotten) throw new Wrong($"{left.Who} isn't signed in any more, though the question was about their own town");
        if (SignedIn is null) machine.Folder.IsChanging = false;
    }

    void CheckQuestion(string who, Deeds here, Deeds other)
    {
        // The story's first scene is a deed, too, and not in the books.
        if (begun.Contains(here) || begun.Contains(other)) return;
        // Who has none yet is asked whether they share the one of somebody else, or begin one. So is who was forgotten by the server, or has
        // another name or password there.
        var mayBeStranger = isKnown || server.HasForgotten || ways.FindAll(x => x.Person == who).Count > 1 || books.OwnersOf(here).Concat(machine.SignedIn).Any(x => x != who);
        if (other.AreNone && !here.AreNone && !hasOwn && mayBeStranger) return;
        // A record that was brought by hand knows no account, and an old copy may not know its own yet; and a history holds a hundred runs.
        if (hadMonths && (brought.Overlaps(here.Numbers) || machine.Folder.IsCopy)) return;
        if (here.Contain(other) || other.Contain(here)) throw new Wrong($"{who} is asked, though one town contains the other");
        if (here.IsSameTown(other) && (books.FiguresOf(here).AreAheadOf(books.FiguresOf(other)) || books.FiguresOf(other).AreAheadOf(books.FiguresOf(here))))
            throw new Wrong($"{who} is asked, though one town is ahead");
        if (asked.Contains((who, server, here, other)) && !brought.Overlaps([.. here.Numbers, .. other.Numbers])) throw new Wrong($"{who} is asked again about two towns that nobody has played since");
    }

    sealed class LeftQuestion : Exception;
}
