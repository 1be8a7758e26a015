/*
 * Plays one visit: a player, a computer and a server are drawn, the game starts, the player comes
 * in, acts a few times and leaves. Visit leads through these steps, and Act draws each deed. What
 * the player does goes into the books and the computer's folder, and Settle lets the game run
 * until it is quiet and then has Look compare both with the game. So whatever a step expects must
 * be noted before it settles. A closed question or a power cut ends the visit early as an
 * exception caught in Visit, while Wrong passes through to Tell.
 */
using Brisvale.Builder.Roaming;
using Brisvale.Game;

namespace Brisvale.Builder.Households;

/// <summary>Somebody plays on one of the computers for a while.</summary>
sealed partial class Story
{
    /// <summary>Frames without a request after which nothing more follows.</summary>
    const int Quiet = 10;

    /// <summary>
    /// None is left out, so that a draw from these does spoil the line.
    /// </summary>
    static readonly Trouble[] Troubles = [Trouble.NoNetwork, Trouble.LosesRequests, Trouble.LosesReplies, Trouble.Refusals];

    /// <summary>
    /// Start replaces both disks, so a power cut or a refusal set for one run ends with it.
    /// </summary>
    MortalDisk disk = new(new QuietFiles());

    /// <summary>Below the other one.</summary>
    StubbornDisk badDisk = new(new QuietFiles());

    Computer computer;
    Person player;
    HomeServer server;

    /// <summary>Once the line has failed in a run, the game may know less than it should.</summary>
    bool isSound;

    /// <summary>In this run, replies come seconds late.</summary>
    bool isSlow;

    static GameServer Client => GameServer.Instance;

    static LocalStorage Storage => GlobalStorageController.Instance.LocalStorage;

    void Visit()
    {
        computer = computers[chance.Next(computers.Length)];
        player = chance.Next(3) == 0 ? people[chance.Next(people.Length)] : computer.Owner;
        // Seven times in nine it is the first server; 0 leads to the second and 1 to the third,
        // which is over from the beginning.
        server = servers[chance.Next(9) switch { 0 => 1, 1 => 2, _ => 0 }];
        (expected, coming) = ([computer.Folder.Open], null);
        var begin = books.Count;
        try
        {
            Start(chance.Next(4) == 0 ? Troubles[chance.Next(Troubles.Length)] : Trouble.None, isSlowly: chance.Next(10) == 0);
            // Only after Start, which puts in a new disk and would drop the steps set before.
            LetPowerFail();
            if (chance.Next(10) == 0) PassMonths();
            ComeIn();
            for (var left = chance.Next(1, 6); left > 0; left--) Act();
            LetPowerFail();
            if (computer.Folder.Open != "" && chance.Next(3) > 0) SignOut();
            if (chance.Next(4) == 0) Play();
            EndGame();
        }
        catch (LeftQuestion question)
        {
            // The question was left in the middle of a frame loop, so the game still runs. The
            // next start has no network: whoever is signed in then can only be so from what lies
            // on the computer.
            EndGame();
            Start(Trouble.NoNetwork);
            if (question.IsFirst && FacebookActions.IsFacebookLoggedIn()) throw new Wrong("who has closed the question is signed in");
            EndGame();
        }
        catch (PowerCut)
        {
            Say("the power fails");
            game.Kill();
            // Set only while RemoveData waits for the removal; the books then forget that town as
            // if it had gone through.
            loss?.Invoke();
            loss = null;
            // Before the next Start, which overwrites the saves of the last look and with them
            // what could be compared.
            FollowServer();
            // Whatever was under way is done or not.
            expected = [computer.Folder.Open, .. expected];
            // Also before Start, because its Look already judges by the books and narrows the
            // expected owners to the one it finds.
            books.Doubt(computer, begin);
            // So that it is known what is left.
            Start(Trouble.NoNetwork);
            game.Kill();
        }
    }

    void EndGame()
    {
        if (chance.Next(3) == 0) game.Kill();
        else game.Close();
    }

    /// <summary>Up to the title.</summary>
    void Start(Trouble trouble, bool isSlowly = false)
    {
        wire.HangUp();
        // The game writes through the mortal disk to the stubborn one and from there to the
        // folder's own, which alone outlasts the run.
        badDisk = new StubbornDisk(computer.Folder.Disk);
        game.Disk = disk = new MortalDisk(badDisk);
        (wire.Trouble, isSlow, isSound) = (trouble, isSlowly, trouble == Trouble.None && !isSlowly);
        // BeforeFrame takes the clock error off again for the servers. With a server at 9:00, an
        // error of an hour and 10 minutes drawn, the game starts at 10:10 and the servers go to
        // 9:10.
        game.Utc = servers[0].World.Now + computer.ClockError + TimeSpan.FromMinutes(chance.Next(5, 3000));
        game.Start();
        // Another server may have been drawn, and its accounts must not be compared with those of
        // the last one.
        saves = server.Saves;
        Look();
        Say($"{player.Name} starts the game on the {computer.Name}, server {server.Name}, line {trouble}{(isSlow ? " and slow" : "")}: {Books.Name(computer.Folder.Open)} is open, {books.Describe(computer.Folder.Towns[computer.Folder.Open])}");
        if (computer.Folder.IsQuiet && Prefs.Int(Constants.KEYSTASH_MUTE_SOUND) == 0) throw new Wrong($"the settings of the {computer.Name} are gone");
    }

    /// <summary>Now and then, soon.</summary>
    void LetPowerFail()
    {
        // The cut shows only at the next frame, when BeforeFrame throws. Code that runs before
        // that has to ask IsDead itself.
        if (chance.Next(10) == 0) disk.StepsLeft = chance.Next(30);
    }

    void ComeIn()
    {
        // Read before the sign-out, so that the player can still sign in after it. If a stranger
        // stays signed in, SignIn returns at once and the visit goes on in their town.
        var isTheirs = computer.Folder.Open == player.Name;
        // Not everybody looks whose town it is.
        if (!isTheirs && computer.Folder.Open != "" && chance.Next(4) > 0) SignOut();
        if (!isTheirs && player.SignsIn && chance.Next(4) > 0) SignIn(player.Name);
        MeetServer();
    }

    void Act()
    {
        // A number whose condition fails falls to the default, which is playing. So RemoveData
        // comes once in 32 deeds and EnterTown once in 48.
        switch (chance.Next(16))
        {
            case 0 when Array.FindAll(people, static x => x.SignsIn) is { Length: > 0 } others:
                SignIn(others[chance.Next(others.Length)].Name);
                break;
            case 1:
                SignOut();
                break;
            case 2:
                wire.Trouble = wire.Trouble == Trouble.None ? Troubles[chance.Next(Troubles.Length)] : Trouble.None;
                // It stays false until the next Start even if the line recovers, for something may
                // already have been lost.
                isSound = false;
                Say($"the line: {wire.Trouble}");
                break;
            case 3 when chance.Next(2) == 0:
                RemoveData();
                break;
            case 4:
                CopyFolder(computer);
                break;
            case 5 when chance.Next(3) == 0:
                EnterTown();
                break;
            case 6:
                Prefs.Set(Constants.KEYSTASH_MUTE_SOUND, 1);
                Prefs.Save();
                Files.FinishWriting();
                // Noted only if the disk outlived the writing; otherwise nobody can demand the
                // setting at the next start.
                computer.Folder.IsQuiet |= !disk.IsDead;
                break;
            default:
                Play();
                break;
        }
    }

    /// <summary>Whoever it is does it in the town that is open.</summary>
    void Play()
    {
        game.Utc += TimeSpan.FromMinutes(chance.Next(1, 30));
        var (record, folder) = (Storage.GetLocalSaves(), computer.Folder);
        var (progress, before) = (record.progressData, folder.Towns[folder.Open]);
        // Raised below until no town in the books has the same level and coins, since AnswerWindow
        // recognizes towns by these two figures.
        var coins = progress.Coins;
        string deed;
        // An empty town can only win levels. With 300 coins or fewer, both purchases turn into
        // buying coins, so the balance doesn't fall below zero.
        switch (chance.Next(before.AreNone ? 1 : 4))
        {
            case 0:
                progress.Match3Level = progress.MaxMatch3Level = progress.NewestLevel + chance.Next(1, before.AreNone ? 60 : 10);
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
        var town = books.Play(before, folder.Open, Figures.Of(record), computer);
        town.WriteInto(record);
        Say($"{player.Name} {deed}: {books.Describe(town)}");
        Save(record);
        Files.FinishWriting();
        // Whatever ends the game now, this is on the disk.
        if (!disk.IsDead) folder.Note(folder.Open, town);
        Settle();
    }

    void Save(SaveUserData record)
    {
        // In the town, its own controller saves. At the title there is none that is ready, so the
        // record is written and uploaded directly.
        if (StorageController.Instance is { isReady: true } town)
        {
            game.SkipOpening();
            town.SaveAll(fromMatch3: true);
            return;
        }

        record.progressData.Update();
        Storage.SaveUserProgress(record, error =>
        {
            // A record that was replaced while it was being written is not sent.
            if (error is null && Storage.CachedUserProgress == record) Client.UploadSave(Storage.LastWritten!);
        });
    }

    /// <summary>More runs of the game than a town's history holds. What they earn is spent.</summary>
    void PassMonths()
    {
        var isPlayed = chance.Next(2) == 0;
        // Else the books would take the town for the one before.
        if (isPlayed) Play();
        // In one of so many, nobody could tell what is left.
        (var steps, disk.StepsLeft) = (disk.StepsLeft, int.MaxValue);
        for (var left = 150; left > 0; left--)
        {
            Files.FinishWriting();
            Storage.ClearSave();
            var record = Storage.GetLocalSaves();
            // Even rounds add a booster and odd ones take it back: 150 gives +1, 149 gives -1.
            // After all rounds the number is as before.
            if (isPlayed) record.progressData.Boosters[0] += 1 - left % 2 * 2;
            Storage.SaveUserProgress(record);
            // True at 101, 51 and 1, that is after 50, 100 and 150 rounds.
            if (left % 50 != 1) continue;
            Client.UploadSave(Storage.LastWritten!);
            Settle();
        }

        // LetPowerFail may have set a cut just before, which is still to come.
        disk.StepsLeft = steps;
        hadMonths = true;
        Say($"150 times {player.Name} {(isPlayed ? "plays, and keeps nothing of it" : "only opens the game")}");
    }

    /// <summary>Lets everything arrive that follows, and answers what is asked.</summary>
    void Settle()
    {
        // Ten quiet frames in a row are half a second. The limit only ends the waiting and is no
        // fault in itself; a slow line gets more, as its replies take up to eight seconds.
        for (var (quiet, left) = (0, isSlow ? 3000 : 600); quiet < Quiet && left > 0; left--)
        {
            // Read before the frame, so that a request sent during it starts the count again.
            var sent = wire.Sent;
            if (AnswerWindow()) quiet = 0;
            else game.Step();
            // In the town, another record loads it anew.
            quiet = sent == wire.Sent && !wire.IsWaiting && !Client.IsSettlingLogin && GameController.Instance is not { IsResetPending: true } ? quiet + 1 : 0;
        }

        Look();
    }
}
