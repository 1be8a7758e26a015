using Brisvale.Builder.Roaming;
using Brisvale.Game;

namespace Brisvale.Builder.Households;

/// <summary>Who comes and goes, and what is open then.</summary>
sealed partial class Story
{
    /// <summary>Who is just signing in.</summary>
    string? coming;

    /// <summary>A message was shown since this was last set to false.</summary>
    bool isTold;

    /// <summary>What the books lose if the power fails now.</summary>
    Action? loss;

    void SignIn(string name)
    {
        if (FacebookActions.IsFacebookLoggedIn()) return;
        var folder = computer.Folder;
        var (isHere, theirs, computers) = (folder.Towns.ContainsKey(name), server.SaveOf(name), folder.Towns.GetValueOrDefault("", Deeds.None));
        var isCopyDue = !isHere && books.FiguresOf(computers).AreAheadOf(books.FiguresOf(theirs));
        // Who has a town here gets it, whatever the line. Who has none needs the server; where there is none, the name is only what they are called.
        expected = isHere ? [name] : server.IsOver ? [""] : wire.Trouble != Trouble.None ? [folder.Open] : isSlow ? [folder.Open, name] : [name];
        (coming, isAsked) = (name, false);

        FacebookActions.LoginToFbWithInternetCheckingWithoutWindow(FacebookActions.FbLoginRewardedType.None);
        game.Step(3);
        if (UIMainController.Instance.FindWindow(UISignInDialog.WindowName) is UISignInDialog dialog && dialog.IsWindowVisible())
        {
            (dialog.nameField.Text, dialog.passwordField.Text) = (chance.Next(4) == 0 ? name.ToLowerInvariant() : name, name);
            dialog.OnSubmitButtonClick();
            Settle();
            if (dialog.IsWindowVisible()) dialog.CloseWindow();
        }
        else
        {
            Settle();
        }

        coming = null;
        Say($"{name} {(folder.Open == name ? "signs in" : "doesn't get in")}: {books.Describe(folder.Towns[folder.Open])}");
        if (folder.Open != name || isHere && !isSound) return;
        if (isCopyDue && !isAsked) throw new Wrong($"{name} signs in for the first time, and isn't asked whether they want a copy of {books.Describe(computers)}");
        Follow(theirs, folder.Towns[name], "at the sign-in");
        MeetServer();
    }

    /// <summary>The computer's is open after that.</summary>
    void SignOut()
    {
        var folder = computer.Folder;
        if (!FacebookActions.CanLogOut)
        {
            if (folder.Open != "") throw new Wrong($"{folder.Open} can't sign out");
            return;
        }

        if (folder.Open != "" && chance.Next(12) == 0) SignOutInVain();
        expected = [""];
        FacebookActions.FacebookLogout();
        Settle();
        Say($"whoever was here signs out: {books.Describe(folder.Towns[""])}");
    }

    /// <summary>The disk is full just then, or another program holds the town that waits. It lasts for one attempt.</summary>
    void SignOutInVain()
    {
        // There is no other place to read why it doesn't work.
        EnterTown();
        var folder = computer.Folder;
        string[] waiting = ["town.json"];
        if (chance.Next(2) == 0 || !folder.Disk.Has($"{folder.Disk.Persistent}/{waiting[0]}")) badDisk.TakesNothing = true;
        else badDisk.Closed = waiting;
        isTold = false;
        FacebookActions.FacebookLogout();
        Settle();
        Say($"{folder.Open} wants to sign out, and the disk {(badDisk.TakesNothing ? "is full" : "doesn't give the other town")}");
        (badDisk.TakesNothing, badDisk.Closed) = (false, []);
        if (!isTold) throw new Wrong($"{folder.Open} isn't told why they can't sign out");
    }

    /// <summary>The start does it after a press on Play.</summary>
    void MeetServer()
    {
        var isThrough = false;
        // Where there is no server, nobody needs a network.
        if (wire.Online || server.IsOver) Client.TryLogin(() => isThrough = true);
        Settle();
        if (!isThrough || !isSound || server.IsOver) return;
        var folder = computer.Folder;
        var (who, town) = (folder.Open, folder.Towns[folder.Open]);
        if (!server.SaveWith(Client.GetAccount().Token).Contain(town)) throw new Wrong($"the server doesn't get {books.Describe(town)}");
        if (FacebookActions.IsFacebookLoggedIn() && !server.SaveOf(who).Contain(town)) throw new Wrong($"{who}'s name doesn't lead to {books.Describe(town)}");
        foreach (var (owner, waiting) in folder.Towns)
        {
            if (!folder.Logins.Contains((owner, server.Life)) || server.SaveOf(owner) is not { AreNone: false } save) continue;
            if (waiting.Contain(save) && !books.GoesOnFrom(save, waiting)) throw new Wrong($"the server doesn't get {books.Describe(waiting)}, which waits");
        }

        if (FacebookActions.IsFacebookLoggedIn()) folder.Logins.Add((who, server.Life));
    }

    /// <summary>It takes long, and mostly the title is enough.</summary>
    void EnterTown()
    {
        if (game.IsInTown) return;
        // The dialog of the sign-in lies over the button for a moment.
        do game.Play(0.5f);
        while (AnswerWindow());
        game.Press(UIConstants.WINDOW_START_SCREEN, "play");
        for (var left = 2000; !game.IsInTown && left > 0; left--)
            if (!AnswerWindow())
                game.Step();
        if (!game.IsInTown) throw new Wrong("the town doesn't come");
        if (!game.IsClosed(UIConstants.POPUP_ACCEPT_TERMS)) game.Press(UIConstants.POPUP_ACCEPT_TERMS, "panel/buttons/accept");
        Settle();
        Say($"{player.Name} enters the town");
        // There the game itself has given something.
        Play();
    }

    /// <summary>The open town goes, and what was put aside of it. All others stay.</summary>
    void RemoveData()
    {
        var (folder, owner, window) = (computer.Folder, computer.Folder.Open, UIMainController.Instance.GetWindow<UIDataRemovePopup>(UIDataRemovePopup.NameId)!);
        window.OpenWindow();
        window.inputField.Text = "CONFIRM";
        // Without a password, nobody removes what lies under a name.
        var login = owner == "" || FacebookActions.IsFacebookLoggedIn() ? Client.GetAccount().Token : "";
        (expected, loss) = ([owner, ""], Lose);
        window.OnConfirmClick();
        for (var left = isSlow ? 600 : 200; left > 0 && !App.Current.QuitAsked; left--)
            if (!AnswerWindow())
                game.Step();
        if (!App.Current.QuitAsked)
        {
            if (isSound) throw new Wrong($"{Books.Name(owner)} data can't be removed");
            // Its reply may have been lost: then the server has done it.
            server.EndLogins();
            (expected, loss, saves) = ([owner], null, server.Saves);
            window.CloseWindow();
            Settle();
            Say($"{player.Name} can't remove {Books.Name(owner)} data");
            return;
        }

        Lose();
        loss = null;
        Say($"{player.Name} removes {Books.Name(owner)} data");
        if (!server.SaveWith(login).AreNone) throw new Wrong("the server still has them");
        // What gave way there meanwhile was put aside here, and has gone, too.
        FollowServer();
        EndGame();
        // Whose a damaged town is, nobody can tell.
        var files = folder.Disk.FilesIn(folder.Disk.Persistent);
        if (folder.Towns.Count == 0 && files.Length > 0 && !Array.Exists(files, static x => x.Contains("town"))) throw new Wrong($"{files[0]} is left, and nobody else has played here");
        expected = [""];
        Start(wire.Trouble);
        if (Array.Find(folder.ReadAll(), x => x.Owner == owner && !x.Town.AreNone) is (not null, var rest)) throw new Wrong($"{books.Describe(rest)} is still there");

        void Lose()
        {
            server.EndLogins();
            folder.Lose(owner);
            folder.Played.RemoveAll(x => x.Owner == owner);
            folder.Logins.RemoveWhere(x => x.Owner == owner);
            // The computer's settings go with the last town.
            folder.IsQuiet &= folder.Towns.Count > 0;
        }
    }
}
