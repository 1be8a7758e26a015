using Brisvale.Builder.Roaming;
using Brisvale.Game;

namespace Brisvale.Builder.Households;

/// <summary>Somebody plays on one of the devices for a while.</summary>
sealed partial class Story
{
    /// <summary>Frames without a request after which nothing more follows.</summary>
    const int Quiet = 10;

    static readonly Trouble[] Troubles = [Trouble.NoNetwork, Trouble.LosesRequests, Trouble.LosesReplies, Trouble.Refusals];

    MortalDisk disk = new(new QuietFiles());
    Machine machine;
    Person player;
    HomeServer server;

    /// <summary>For the last deed, until it is on the disk.</summary>
    Action? undo;

    /// <summary>Once the line has failed in a run, it may know less than it should.</summary>
    bool isSound;

    /// <summary>Before they signed in, the server had a town of theirs.</summary>
    bool hasOwn;

    /// <summary>As the server knows it, the login that the device has is another person's.</summary>
    bool isKnown;

    /// <summary>Play was pressed in this run.</summary>
    bool isIn;

    static GameServer Client => GameServer.Instance;

    static LocalStorage Storage => GlobalStorageController.Instance.LocalStorage;

    /// <summary>Who is signed in to the social network on this device.</summary>
    string? SignedIn => FacebookActions.IsFacebookLoggedIn() ? server.NameOf(FacebookActions.GetUserId()) : null;

    /// <summary>It is their town, or becomes it.</summary>
    bool MayPlay => (SignedIn ?? machine.Owner.Name) == player.Name && (machine.Here.AreNone || books.Owns(player.Name, machine.Here));

    void Visit()
    {
        machine = machines[chance.Next(machines.Length)];
        var guests = Array.FindAll(people, x => x != machine.Owner && x.SignsIn);
        player = guests.Length > 0 && chance.Next(4) == 0 ? guests[chance.Next(guests.Length)] : machine.Owner;
        server = servers[chance.Next(7) == 0 ? 1 : 0];
        machine.Users.Add(player.Name);
        try
        {
            Start(chance.Next(4) == 0 ? Troubles[chance.Next(Troubles.Length)] : Trouble.None);
            if (chance.Next(8) == 0) PassMonths(isPlayed: false);
            LetPowerFail();
            ComeIn();
            for (var left = chance.Next(4); left > 0 && !App.Current.QuitAsked; left--) Act();
            LetPowerFail();
            if (player != machine.Owner && chance.Next(5) > 0 && !App.Current.QuitAsked) SignOut();
            if (chance.Next(3) == 0) game.Kill();
            else game.Close();
        }
        catch (PowerCut)
        {
            Say("the power fails");
            game.Kill();
            undo?.Invoke();
            undo = null;
            // Nor may the last answer be.
            asked.Clear();
            // So that it is known what is left.
            Start(wire.Trouble);
            // The server may have got as far as giving them the town.
            foreach (var each in people)
                if (!machine.Here.AreNone && server.IsOf(machine.Folder.LoginTo(server), each.Name)) books.Share(machine.Here, each.Name);
            game.Kill();
        }
    }

    /// <summary>Mostly there was a life before the story.</summary>
    void MoveIn(Machine to)
    {
        if (chance.Next(5) == 0) return;
        (machine, player, server) = (to, to.Owner, servers[0]);
        Start(chance.Next(3) == 0 ? Trouble.NoNetwork : Trouble.None);
        if (chance.Next(3) == 0) PassMonths(isPlayed: true);
        ComeIn();
        Play();
        game.Close();
    }

    /// <summary>As many runs of the game as a town's history holds. What they earn is spent.</summary>
    void PassMonths(bool isPlayed)
    {
        for (var left = 100; left > 0; left--)
        {
            var record = Storage.GetSavedCopy();
            if (isPlayed) record.progressData.Boosters[0] = 1 - left % 2;
            Storage.SaveUserProgress(record);
        }

        Say($"a hundred times {player.Name} {(isPlayed ? "plays, and keeps nothing of it" : "only opens the game")}");
    }

    /// <summary>Up to the title.</summary>
    void Start(Trouble trouble)
    {
        (disk, wire.Trouble, isSound, isIn) = (new MortalDisk(machine.Folder.Disk), trouble, trouble == Trouble.None, false);
        game.Disk = disk;
        game.Utc = servers[0].World.Now + machine.ClockError + TimeSpan.FromMinutes(chance.Next(5, 3000));
        game.Start();
        Look();
        Say($"{player.Name} starts the game on {machine.Owner.Name}'s {machine.Name}, server {server.Name}, line {trouble}, "
            + $"{SignedIn ?? "nobody"} is signed in: {books.Describe(machine.Here)}");
    }

    /// <summary>Now and then, soon.</summary>
    void LetPowerFail()
    {
        if (chance.Next(10) == 0) disk.StepsLeft = chance.Next(30);
    }

    /// <summary>To a town of their own, as far as they can get there.</summary>
    void ComeIn()
    {
        // A guest has left without signing out, and their login may be gone since then.
        var expected = machine.Here.AreNone ? machine.Folder.Before : machine.Here;
        var isLost = player == machine.Owner && machine.Here.AreNone == books.Owns(player.Name, expected) && !expected.AreNone;
        if (SignedIn is { } other ? other != player.Name : isLost) SignOut();
        var isStranger = player != machine.Owner || !books.Owns(player.Name, machine.Here) && !machine.Here.AreNone;
        if (player.SignsIn && SignedIn is null && (isStranger || chance.Next(2) == 0)) SignIn(player.Name);
        LogIn();
    }

    void Act()
    {
        switch (chance.Next(14))
        {
            case 0 when player.SignsIn && SignedIn is null:
                SignIn(player.Name);
                LogIn();
                break;
            case 1 when SignedIn is not null:
                SignOut();
                break;
            case 2:
                wire.Trouble = wire.Trouble == Trouble.None ? Troubles[chance.Next(Troubles.Length)] : Trouble.None;
                isSound = false;
                Say($"the line: {wire.Trouble}");
                break;
            case 3 when (player != machine.Owner || chance.Next(4) == 0) && wire.Trouble == Trouble.None && MayPlay:
                RemoveData();
                break;
            case 4:
                Files.FinishWriting();
                CopyFolder(machine);
                break;
            default:
                Play();
                break;
        }
    }

    void SignIn(string name)
    {
        FacebookActions.LoginToFbWithInternetCheckingWithoutWindow(FacebookActions.FbLoginRewardedType.None);
        game.Step(3);
        if (UIMainController.Instance.FindWindow(UISignInDialog.WindowName) is not UISignInDialog dialog || !dialog.IsWindowVisible())
        {
            Say($"{name} can't sign in");
            Settle();
            return;
        }

        dialog.nameField.Text = dialog.passwordField.Text = name;
        dialog.OnSubmitButtonClick();
        game.Step(3);
        if (dialog.IsWindowVisible()) dialog.CloseWindow();
        machine.Folder.IsChanging |= SignedIn == name;
        if (SignedIn == name) machine.SignedIn.Add(name);
        Say(SignedIn == name ? $"{name} signs in" : $"{name} doesn't get in");
    }

    void SignOut()
    {
        var who = SignedIn ?? "whoever was here";
        machine.Folder.IsChanging = true;
        FacebookActions.FacebookLogout();
        Settle();
        (machine.Folder.IsChanging, machine.Folder.Before) = (false, Deeds.None);
        Say($"{who} is signed out by hand: {books.Describe(machine.Here)}");
    }

    /// <summary>The start does it after a press on Play, and the town whenever somebody has signed in.</summary>
    void LogIn()
    {
        var (who, before, isThrough) = (SignedIn, machine.Here, false);
        isKnown = who is not null && server.IsOfSomebodyElse(machine.Folder.LoginTo(server), who);
        hasOwn = who is not null && server.SaveOf(who) is { } save && books.Owns(who, new Deeds(save));
        // A sign-out has done it already.
        isIn |= Client.GetAccount().LinkingState != AccountLinkingState.NotLinked;
        if (isIn) Client.UpdateAccountData(() => isThrough = true);
        else if (chance.Next(20) == 0) isThrough = EnterTown();
        else if (wire.Online) Client.TryLogin(() => isThrough = true);
        isIn = true;
        Settle();
        if (machine.Here != before) Say($"now there is {books.Describe(machine.Here)}");
        if (who is null || SignedIn != who || !isSound || !isThrough) return;
        machine.Folder.IsChanging = false;
        if (machine.Here.AreNone || books.Owns(who, machine.Here)) return;
        if (hasOwn) throw new Wrong($"{who} has signed in, and gets {books.Describe(machine.Here)}");
        if (isKnown) throw new Wrong($"{who} is given {books.Describe(machine.Here)} unasked, though the server knows whose it is");
        // Whoever signs in first on a device gets its town.
        books.Share(machine.Here, who);
    }

    /// <summary>It takes long, and mostly the title is enough.</summary>
    bool EnterTown()
    {
        // The dialog of the sign-in lies over the button for a moment.
        game.Play(0.5f);
        game.Press(UIConstants.WINDOW_START_SCREEN, "play");
        for (var left = 2000; !game.IsInTown && left > 0; left--)
            if (!AnswerWindow())
                game.Step();
        if (!game.IsInTown) throw new Wrong("the town doesn't come");
        if (!game.IsClosed(UIConstants.POPUP_ACCEPT_TERMS)) game.Press(UIConstants.POPUP_ACCEPT_TERMS, "panel/buttons/accept");
        Say($"{player.Name} enters the town");
        return true;
    }

    /// <summary>Everything of the one who is signed in, or of the device's owner.</summary>
    void RemoveData()
    {
        var window = UIMainController.Instance.GetWindow<UIDataRemovePopup>(UIDataRemovePopup.NameId)!;
        window.OpenWindow();
        window.inputField.Text = "CONFIRM";
        Say($"{player.Name} removes their data");
        books.GiveUp(machine.Here, Deeds.None);
        server.HasForgotten = true;
        window.OnConfirmClick();
        for (var left = 100; left > 0 && !App.Current.QuitAsked; left--)
            if (!AnswerWindow())
                game.Step();
        machine.Folder.Here = Deeds.None;
    }

    void Play()
    {
        if (!MayPlay)
        {
            Say($"{player.Name} finds {books.Describe(machine.Here)}, and leaves it alone");
            return;
        }

        game.Utc += TimeSpan.FromMinutes(chance.Next(1, 30));
        var record = Storage.GetLocalSaves();
        var progress = record.progressData;
        var coins = progress.Coins;
        string deed;
        switch (chance.Next(machine.Here.AreNone ? 1 : 4))
        {
            case 0:
                progress.Match3Level = progress.MaxMatch3Level = progress.NewestLevel + chance.Next(1, machine.Here.AreNone ? 60 : 10);
                coins += 50;
                deed = "wins levels";
                break;
            case 1 when coins > 300:
                progress.Boosters[0]++;
                coins -= 200;
                deed = "buys a booster";
                break;
            case 2 when coins > 300:
                progress.Match3Level = ++progress.MaxMatch3Level;
                coins -= 90;
                deed = "wins a level with bought moves";
                break;
            default:
                coins += 5000;
                deed = "buys coins";
                break;
        }

        while (books.IsTaken(progress.Match3Level, coins)) coins++;
        progress.SetCurrency(coins, SoftCurrencyType.Coins);
        var before = machine.Here;
        machine.Folder.Here = books.Play(before, player.Name, Figures.Of(record));
        machine.Here.WriteInto(record);
        Say($"{player.Name} {deed}: {books.Describe(machine.Here)}");
        undo = () => books.Undo(before);
        Save(record);
        Files.FinishWriting();
        if (!disk.IsDead) undo = null;
        Settle();
    }

    void Save(SaveUserData record)
    {
        if (StorageController.Instance is { isReady: true } town)
        {
            game.SkipOpening();
            town.SaveAll(fromMatch3: true);
            return;
        }

        record.progressData.Update();
        Storage.SaveUserProgress(record, error =>
        {
            if (error is null && Storage.CachedUserProgress == record) Client.UploadSave(Storage.LastWritten!);
        });
    }

    /// <summary>Lets everything arrive that follows, and answers what is asked.</summary>
    void Settle()
    {
        for (var (quiet, left) = (0, 600); quiet < Quiet && left > 0; left--)
        {
            var sent = wire.Sent;
            if (AnswerWindow()) quiet = 0;
            else game.Step();
            // In the town, another record loads it anew.
            quiet = sent == wire.Sent && GameController.Instance is not { IsResetPending: true } ? quiet + 1 : 0;
        }

        Look();
    }
}
