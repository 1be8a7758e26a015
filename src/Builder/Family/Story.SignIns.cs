using System.IO;
using System.Linq;
using Brisvale.Builder.Roaming;
using Brisvale.Game;

namespace Brisvale.Builder.Households;

/// <summary>Whose town comes and goes with them, and what they leave on the device.</summary>
sealed partial class Story
{
    /// <summary>Before they signed in, the server had a town of theirs.</summary>
    bool hasOwn;

    /// <summary>As the server knows it, the login that the device has is another person's.</summary>
    bool isKnown;

    /// <summary>The names and passwords that people have had.</summary>
    readonly List<(string Person, string Name, string Password)> ways = [];

    /// <summary>Who is just signing out.</summary>
    string? leaving;

    /// <param name="name">Who does so.</param>
    /// <param name="way">One of theirs.</param>
    void SignIn(string name, (string Name, string Password)? way = null)
    {
        FacebookActions.LoginToFbWithInternetCheckingWithoutWindow(FacebookActions.FbLoginRewardedType.None);
        game.Step(3);
        if (UIMainController.Instance.FindWindow(UISignInDialog.WindowName) is not UISignInDialog dialog || !dialog.IsWindowVisible())
        {
            Say($"{name} can't sign in");
            Settle();
            return;
        }

        if (server.IsOver) machine.Folder.LastAlone = name;
        foreach (var (called, password) in way is { } only ? [only] : WaysIn(name))
        {
            (dialog.nameField.Text, dialog.passwordField.Text) = (called, password);
            machine.Ways.Add((called, password));
            Submit(dialog);
            if (!dialog.IsWindowVisible()) break;
        }

        // A town of that name waits for another password, and they have none.
        if (dialog.IsWindowVisible())
        {
            game.Play(1);
            Submit(dialog);
        }

        if (dialog.IsWindowVisible()) dialog.CloseWindow();
        machine.Folder.IsChanging |= SignedIn == name;
        if (SignedIn == name) machine.SignedIn.Add(name);
        Say(SignedIn == name ? $"{name} signs in" : $"{name} doesn't get in");
    }

    void Submit(UISignInDialog dialog)
    {
        dialog.OnSubmitButtonClick();
        do game.Step(3);
        while (wire.IsWaiting);
    }

    /// <summary>On a server, somebody has one name and password. Without one, they remember all that they have ever had, the last first.</summary>
    IEnumerable<(string Name, string Password)> WaysIn(string person)
    {
        if (!server.IsOver || !ways.Exists(x => x.Person == person))
        {
            var way = (person, server.NameFor(person), server.PasswordOf(person));
            ways.Remove(way);
            ways.Add(way);
        }

        var known = ways.FindAll(x => x.Person == person).ConvertAll(static x => (x.Name, x.Password));
        known.Reverse();
        return server.IsOver ? known : [known[0]];
    }

    void SignOut()
    {
        var (who, folder, town) = (SignedIn ?? "whoever was here", machine.Folder, machine.Here);
        // Where others have signed in, too, it stays unasked; and so does a record that was brought over theirs and hasn't met the server.
        var isOnly = machine.SignedIn.SetEquals([who]) && machine.Ways.Count == 1;
        var isKnownHere = server.IsOver ? Client.SocialLogin is { } login && Signature.HasPassword(login.Names[^1]) : server.IsOf(folder.LoginTo(server), who);
        var isTheirs = folder is { IsVisited: true, IsAtHome: false } && (isOnly || folder.HasHost)
            || !folder.IsBrought && folder.LastIn == who && isOnly && isKnownHere;
        (leaving, folder.IsChanging, isAsked, isLeft) = (who, true, false, null);
        FacebookActions.FacebookLogout();
        Settle();
        leaving = null;
        if (isLeft != true && machine.Here.IsSameTown(town))
        {
            if (isLeft == false) throw new Wrong($"{who} takes {books.Describe(town)} along, and it is still here");
            if (isTheirs && !isAsked) throw new Wrong($"{who} signs out, and {books.Describe(town)} stays without a word");
        }

        folder.EndVisit();
        Say($"{who} is signed out by hand: {books.Describe(machine.Here)}");
    }

    /// <summary>The disk is full just then, or another program holds the towns that wait there. It lasts for one attempt.</summary>
    void SignOutInVain()
    {
        // There is no other place to sign out, nor to read why it doesn't work.
        if (!game.IsInTown) EnterTown();
        Settle();
        // The host's is back already, since the other one isn't at home on this server.
        if (!machine.Folder.IsVisited) return;
        Files.FinishWriting();
        var (who, town) = (SignedIn ?? "whoever was here", machine.Here);
        if (chance.Next(2) == 0) badDisk.TakesNothing = true;
        else badDisk.Closed = Array.ConvertAll(machine.Folder.TownFiles, path => Files.NameBehind(Path.GetFileName(path)));
        isTold = false;
        FacebookActions.FacebookLogout();
        Settle();
        Files.FinishWriting();
        Say($"{who} wants to sign out, and the disk {(badDisk.TakesNothing ? "is full" : "doesn't give the other town")}: {books.Describe(machine.Here)}");
        (badDisk.TakesNothing, badDisk.Closed) = (false, []);
        if (machine.Here != town) throw new Wrong("another town has come all the same");
        if (!isTold) throw new Wrong($"{who} isn't told why they can't sign out");
        if (!FacebookActions.CanLogOut) throw new Wrong($"{who} can't try again to sign out");
    }

    /// <summary>The start does it after a press on Play, and the town whenever somebody has signed in.</summary>
    void LogIn()
    {
        var (who, before, folder, isThrough) = (SignedIn, machine.Here, machine.Folder, false);
        var known = new Deeds(server.SaveWith(folder.LoginTo(server)) ?? "");
        isKnown = who is not null && server.IsOfSomebodyElse(folder.LoginTo(server), who);
        hasOwn = who is not null && server.SaveOf(who) is { } save && books.Owns(who, new Deeds(save));
        isAsked = false;
        // A sign-out has done it already.
        isIn |= Client.GetAccount().LinkingState != AccountLinkingState.NotLinked;
        if (isIn) Client.UpdateAccountData(() => isThrough = true);
        else if (chance.Next(20) == 0) isThrough = EnterTown();
        // Where there is no server, nobody needs a network.
        else if (wire.Online || server.IsOver) Client.TryLogin(() => isThrough = true);
        isIn = true;
        Settle();
        if (machine.Here != before) Say($"now there is {books.Describe(machine.Here)}");
        if (SignedIn != who || !isSound || !isThrough)
        {
            if (!hasOwn && !isKnown) FollowServer();
            return;
        }

        folder.LastIn = who;
        var isBrought = folder.IsBrought;
        (folder.IsChanging, folder.IsBrought) = (false, false);
        var isRightUnasked = known.AreNone ? who is not null || machine.Here.IsSameTown(before) : known.IsSameTown(before) || !books.IsOwed(before) || !books.IsOwed(known);
        if (isBrought && !isAsked && !isRightUnasked)
            throw new Wrong($"{books.Describe(before)} was brought to where {books.Describe(known)} was, and nobody is asked");
        if (who is null || machine.Here.AreNone || books.Owns(who, machine.Here)) return;
        if (hasOwn) throw new Wrong($"{who} has signed in, and gets {books.Describe(machine.Here)}");
        if (isKnown && !brought.Contains(machine.Here.First) && !passedOn.Contains(machine.Here.First)) throw new Wrong($"{who} is given {books.Describe(machine.Here)} unasked, though the server knows whose it is");
        // Whoever signs in first on a device gets its town.
        books.Share(machine.Here, who);
    }

    /// <summary>It may have got as far as giving them the town that is here.</summary>
    void FollowServer()
    {
        foreach (var each in people)
            if (!machine.Here.AreNone && server.IsOf(machine.Folder.LoginTo(server), each.Name)) books.Share(machine.Here, each.Name);
    }

    /// <summary>It takes long, and mostly the title is enough.</summary>
    bool EnterTown()
    {
        // The dialog of the sign-in lies over the button for a moment, and a question that was left open until it is answered.
        do game.Play(0.5f);
        while (AnswerWindow());
        game.Press(UIConstants.WINDOW_START_SCREEN, "play");
        for (var left = 2000; !game.IsInTown && left > 0; left--)
            if (!AnswerWindow())
                game.Step();
        if (!game.IsInTown) throw new Wrong("the town doesn't come");
        if (!game.IsClosed(UIConstants.POPUP_ACCEPT_TERMS)) game.Press(UIConstants.POPUP_ACCEPT_TERMS, "panel/buttons/accept");
        Say($"{player.Name} enters the town");
        return true;
    }

    /// <summary>Somebody sits down there next, signs in to nothing, and takes whatever town is there for theirs.</summary>
    void PlayOn()
    {
        (player, isCareless) = (people[chance.Next(people.Length)], true);
        machine.Users.Add(player.Name);
        Say($"{player.Name} plays on there");
        for (var left = chance.Next(1, 4); left > 0; left--) Play();
        if (wire.Trouble == Trouble.None && chance.Next(3) == 0) RemoveData();
    }

    /// <summary>Everything of the one who is signed in, or what whoever sits there finds on the device. It ends the game.</summary>
    void RemoveData()
    {
        var (folder, window) = (machine.Folder, UIMainController.Instance.GetWindow<UIDataRemovePopup>(UIDataRemovePopup.NameId)!);
        window.OpenWindow();
        window.inputField.Text = "CONFIRM";
        mayLeave = false;
        // Without a password, nobody removes what lies under a name.
        var stays = SignedIn is null ? books.Owed.FindAll(IsUnderName) : [];
        // Where the power fails over it, some of it has gone already.
        undo = GiveUp;
        window.OnConfirmClick();
        for (var left = 100; left > 0 && !App.Current.QuitAsked; left--)
            if (!AnswerWindow())
                game.Step();
        undo = null;
        if (!App.Current.QuitAsked)
        {
            Say($"{player.Name} can't remove their data");
            return;
        }

        GiveUp();
        Lose($"{player.Name} removes their data", folder.Logins.Clear);
        server.HasForgotten = true;
        EndGame();
        // The next start goes on with the host's, whose settings stay, also where the file of their town was lost.
        var hasHost = folder.HasHost;
        (isOver, folder.Here, folder.Before, folder.IsVisited, folder.IsBrought) = (true, folder.Before, Deeds.None, false, false);
        if (hasHost || !folder.Here.AreNone) return;
        folder.IsQuiet = false;
        if (folder is { Waiting.Count: 0, HasDamagedTown: false } && folder.Disk.FilesIn(folder.Disk.Persistent) is [var file, ..]) throw new Wrong($"{file} is left, and nobody else has played here");

        void GiveUp()
        {
            // Meanwhile, they may have chosen between two lives of it.
            stays.RemoveAll(x => !books.Owed.Contains(x));
            books.GiveUp(folder.Here, Deeds.None);
            books.Owed.AddRange(stays.Except(books.Owed));
        }
    }
}
