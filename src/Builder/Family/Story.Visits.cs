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

    /// <summary>Below the other one.</summary>
    StubbornDisk badDisk = new(new QuietFiles());

    Machine machine;
    Person player;
    HomeServer server;

    /// <summary>For the last deed, until it is on the disk; for a removal, what the books lose if the power fails over it.</summary>
    Action? undo;

    /// <summary>Once the line has failed in a run, it may know less than it should.</summary>
    bool isSound;

    /// <summary>In this run, replies come seconds late.</summary>
    bool isSlow;

    /// <summary>Play was pressed in this run.</summary>
    bool isIn;

    /// <summary>They play in whatever town they find.</summary>
    bool isCareless;

    /// <summary>The game has ended by itself.</summary>
    bool isOver;

    static GameServer Client => GameServer.Instance;

    static LocalStorage Storage => GlobalStorageController.Instance.LocalStorage;

    /// <summary>Who is signed in to the social network on this device.</summary>
    string? SignedIn => Client.SocialLogin is not { } login ? null : server.IsOver ? machine.Folder.LastAlone : server.NameOf(login.UserId);

    /// <summary>It is their town, or becomes it.</summary>
    bool MayPlay => isCareless || (SignedIn ?? machine.Owner.Name) == player.Name && (machine.Here.AreNone || books.Owns(player.Name, machine.Here));

    void Visit()
    {
        machine = machines[chance.Next(machines.Length)];
        var guests = Array.FindAll(people, x => x != machine.Owner && x.SignsIn);
        player = guests.Length > 0 && chance.Next(4) == 0 ? guests[chance.Next(guests.Length)] : machine.Owner;
        isCareless = false;
        server = servers[chance.Next(9) switch { 0 => 1, 1 => 2, _ => 0 }];
        machine.Users.Add(player.Name);
        try
        {
            Start(chance.Next(4) == 0 ? Troubles[chance.Next(Troubles.Length)] : Trouble.None, isSlowly: chance.Next(10) == 0);
            mayLeave = true;
            if (chance.Next(8) == 0) PassMonths(isPlayed: false);
            LetPowerFail();
            ComeIn();
            if (chance.Next(6) == 0 && !isOver && !machine.Here.AreNone && MayPlay && StorageController.Instance == null)
            {
                PassMonths(isPlayed: true);
                Play();
            }

            for (var left = chance.Next(4); left > 0 && !isOver; left--) Act();
            LetPowerFail();
            if (!isOver && (player != machine.Owner ? chance.Next(5) > 0 : SignedIn is not null && chance.Next(5) == 0)) Leave();
            if (!isOver && SignedIn is null && chance.Next(4) == 0) PlayOn();
            if (!isOver) EndGame();
        }
        catch (LeftQuestion)
        {
            EndGame();
        }
        catch (PowerCut)
        {
            Say("the power fails");
            var (isLeaving, town) = (leaving is not null, machine.Here);
            game.Kill();
            undo?.Invoke();
            undo = null;
            // Nor may the last answer be.
            asked.Clear();
            // So that it is known what is left.
            Start(wire.Trouble);
            // Where the town from before was lost, a new one has come.
            if (isLeaving && !machine.Here.IsSameTown(town)) machine.Folder.EndVisit();
            // A removal had got as far as the logins, and the town doesn't wait there either.
            if (!isLeaving && !town.AreNone && machine.Here.AreNone)
            {
                WriteOff(() =>
                {
                    machine.Folder.Logins.Clear();
                    machine.Folder.Waiting.Remove(town.First);
                });
            }

            FollowServer();
            // The device may have given them its town already.
            if (machine.Folder.IsChanging && !hasOwn && !isKnown && !machine.Here.AreNone && SignedIn is { } who) books.Share(machine.Here, who);
            game.Kill();
        }
    }

    void EndGame()
    {
        if (chance.Next(3) == 0) game.Kill();
        else game.Close();
    }

    /// <summary>A guest goes home, and the town from before comes back, in whatever state it is.</summary>
    void Leave()
    {
        if (machine.Folder.IsVisited && !machine.Folder.Before.AreNone)
        {
            if (chance.Next(6) == 0) SpoilTowns();
            else if (chance.Next(6) == 0 && !machine.Here.AreNone) SignOutInVain();
        }

        SignOut();
    }

    /// <summary>Mostly there was a life before the story.</summary>
    void MoveIn(Machine to)
    {
        if (chance.Next(5) == 0) return;
        (machine, player, server) = (to, to.Owner, servers[0]);
        Start(chance.Next(3) == 0 ? Trouble.NoNetwork : Trouble.None);
        if (chance.Next(2) == 0)
        {
            Prefs.Set(Constants.KEYSTASH_MUTE_SOUND, 1);
            to.Folder.IsQuiet = true;
        }

        if (chance.Next(6) == 0)
        {
            EnterTown();
            Settle();
            game.Close();
            return;
        }

        if (chance.Next(3) == 0) PassMonths(isPlayed: true);
        ComeIn();
        Play();
        game.Close();
    }

    /// <summary>More runs of the game than a town's history holds. What they earn is spent.</summary>
    void PassMonths(bool isPlayed)
    {
        // In one of so many, nobody could tell what is left.
        (var steps, disk.StepsLeft) = (disk.StepsLeft, int.MaxValue);
        for (var left = 150; left > 0; left--)
        {
            Files.FinishWriting();
            Storage.ClearSave();
            var record = Storage.GetLocalSaves();
            if (isPlayed) record.progressData.Boosters[0] += 1 - left % 2 * 2;
            Storage.SaveUserProgress(record);
            if (left % 50 != 1 || !Client.GetAccount().IsSynchronized()) continue;
            Client.UploadSave(Storage.LastWritten!);
            Settle();
        }

        Files.FinishWriting();
        disk.StepsLeft = steps;
        hadMonths = true;
        // The server hasn't heard of them, and they aren't in the books.
        if (isPlayed && !Client.GetAccount().IsSynchronized()) begun.Add(machine.Here);
        Say($"150 times {player.Name} {(isPlayed ? "plays, and keeps nothing of it" : "only opens the game")}");
    }

    /// <summary>Up to the title.</summary>
    void Start(Trouble trouble, bool isSlowly = false)
    {
        isSlow = isSlowly;
        wire.HangUp();
        badDisk = new StubbornDisk(machine.Folder.Disk);
        game.Disk = disk = new MortalDisk(badDisk);
        (wire.Trouble, isSound, isIn, isOver, mayLeave, leaving) = (trouble, trouble == Trouble.None && !isSlow, false, false, false, null);
        game.Utc = servers[0].World.Now + machine.ClockError + TimeSpan.FromMinutes(chance.Next(5, 3000));
        game.Start();
        Look();
        Say($"{player.Name} starts the game on {machine.Owner.Name}'s {machine.Name}, server {server.Name}, line {trouble}{(isSlow ? " and slow" : "")}, "
            + $"{SignedIn ?? "nobody"} is signed in: {books.Describe(machine.Here)}");
        if (machine.Folder.IsQuiet && Prefs.Int(Constants.KEYSTASH_MUTE_SOUND) == 0) throw new Wrong($"the settings of the {machine.Name} are gone");
        // A sign-out that was cut off goes on by itself.
        if (GameServer.WasQuestionLeftOpen) Settle();
        CheckLeftQuestion();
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
            case 3 when (player != machine.Owner || chance.Next(4) == 0) && wire.Trouble == Trouble.None && !isSlow && MayPlay:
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
        // Whoever plays on in somebody else's town does it for them.
        var isTheirs = before.AreNone || books.Owns(player.Name, before);
        machine.Folder.Here = books.Play(before, isTheirs ? player.Name : books.PlayerOf(before), Figures.Of(record));
        if (before.AreNone) machine.Folder.Begun.Add(machine.Here.First);
        if (game.IsInTown) begun.Add(machine.Here);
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
        for (var (quiet, left) = (0, isSlow ? 3000 : 600); quiet < Quiet && left > 0; left--)
        {
            var sent = wire.Sent;
            if (AnswerWindow()) quiet = 0;
            else game.Step();
            // In the town, another record loads it anew.
            quiet = sent == wire.Sent && !wire.IsWaiting && GameController.Instance is not { IsResetPending: true } ? quiet + 1 : 0;
        }

        Look();
    }
}
