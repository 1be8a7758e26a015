using System.Linq;
using System.Text;
using Brisvale.Builder.Walking;
using Brisvale.Game;

namespace Brisvale.Builder.Roaming;

/// <summary>
/// The player's own account books, one for each record. Goods come only for a reason that stands outside the game's record, each
/// reason counts once, through all restarts, and what is owed has to come.
/// </summary>
sealed partial class Ledger : IDisposable
{
    /// <summary>After such an absence a gift for coming back is owed, or may come: the last save lies a while before the end.</summary>
    static readonly TimeSpan LongAbsence = TimeSpan.FromDays(3.1), LikelyAbsence = TimeSpan.FromDays(3);

    /// <summary>The newest save of each account on the server.</summary>
    readonly Dictionary<string, Upload> uploads = [];

    /// <summary>By their logins, as requests show them, and by their codes for friends.</summary>
    readonly Dictionary<string, string> accounts = [];

    /// <summary>The accounts whose saves the game has asked for in this run, the last one first. One login may bring the host's up to date before the guest's.</summary>
    readonly List<string> loaded = [];

    /// <summary>Each has taken the place of the record before it, and their books have yet to be opened.</summary>
    readonly Queue<SaveUserData> taken = [];

    readonly HeadlessGame game;
    readonly Inspector inspector;
    Book book = new();
    Computer device = new();
    SaveUserData? record;

    byte[]? lastSave;
    Goods? last;

    DateTime today;

    /// <summary>The player's last press in this run, and the last look.</summary>
    DateTime pressedAt, lookedAt;

    int uploadCount, changes;
    bool hasChosen, isFirstLook;

    /// <summary>The coins for that have come; in a scene they aren't saved yet.</summary>
    bool hasSignedIn;

    public Ledger(HeadlessGame game, Inspector inspector)
    {
        (this.game, this.inspector) = (game, inspector);
        GameServer.TownChanged += NoteTakeover;
    }

    /// <summary>So often the server's save has taken the place of the one on the device.</summary>
    public int Takeovers { get; private set; }

    /// <summary>So often the player has turned the clock.</summary>
    public int ClockTurns { get; set; }

    static LocalStorage Storage => GlobalStorageController.Instance.LocalStorage;

    /// <summary>The game is about to start on that device.</summary>
    public void BeginRun(Computer on)
    {
        (device, book, record, lastSave) = (on, on.Book, null, null);
        loaded.Clear();
        (last, lastGuests, isFirstLook, hasSignedIn) = (book.Stored, book.Guests, true, book.HasSignedIn);
        // The store hands over again what came in a scene that wasn't saved.
        orders.ForEach(static order => order.IsGiven = order.IsSaved);
        NoteAbsence();
        pressedAt = lookedAt = game.Utc;
    }

    /// <summary>A game that is closed first ends the scene that has been told, and with it comes what that scene still had to give.</summary>
    public void EndScene()
    {
        Look();
        if (!ActionManager.IsPlaying || game.Game.IsResetPending) return;
        ActionManager.Instance!.EndIfTold();
        if (ActionManager.IsPlaying) return;
        last = Goods.Of(game.Game);
        Look();
    }

    /// <param name="end">Ends the running game.</param>
    /// <param name="isClosed">Not killed: it saves once more, except in a scene and on the way out of a level.</param>
    public void EndRun(Action end, bool isClosed)
    {
        if (isClosed && !ActionManager.IsPlaying && StorageController.Instance is { WaitForReapply: false }) book.StoredAt = game.Utc;
        end();
        // The last answers may have brought another record.
        TakeOver(isRunning: false);
    }

    /// <summary>Before each frame and each deed.</summary>
    public void Look()
    {
        if (!App.Exists) return;
        FollowRecord();
        if (GameController.Instance is not { GameStarted: true, IsResetPending: false } running || StorageController.Instance!.data != record)
        {
            // Whatever is written by now is a copy of what was there, or a new player's first file, which is no save yet.
            lastSave = Storage.LastWritten;
            return;
        }

        FollowAbsence();
        ReadStoreFile();
        FollowSeasons();
        var now = Goods.Of(running);
        var change = now - (last ?? now);
        var thanks = FollowGuests(change);
        change = change.Besides(thanks + FollowLives(change.InInbox - thanks));
        if (!(now - (last ?? now)).AreNone) book.Changes.Add(++changes);
        if (isFirstLook && change.HaveShrunk) inspector.Fault($"the record comes back with {change}");
        else if (!change.AreNone && !TakeCodeReward(change)) Enter(change);

        (last, isFirstLook) = (now, false);
        today = (game.Utc + game.LocalOffset).Date;
        if (!ActionManager.IsPlaying)
        {
            (book.Stored, book.HasSignedIn) = (now, hasSignedIn);
            orders.ForEach(static order => order.IsSaved = order.IsGiven);
        }

        // A login marks a record, also one that nobody has played yet.
        if (!ReferenceEquals(lastSave, Storage.LastWritten) && game.Progress.SaveTime > 0) book.StoredAt = game.Utc;
        lastSave = Storage.LastWritten;
    }

    /// <summary>Each level of the story won gives a star, and quests are paid with them.</summary>
    public void CountStars()
    {
        if (ActionManager.IsPlaying || SceneLoader.IsInLevel || game.Game.IsResetPending) return;
        var stars = game.Progress.Stars - Story.LevelsWon + Story.StarsPaid;
        book.StarsAtFirst ??= stars;
        if (stars != book.StarsAtFirst) inspector.Fault($"levels and quests leave {game.Progress.Stars - stars + book.StarsAtFirst} stars, and the purse has {game.Progress.Stars}");
    }

    /// <summary>The town lies open, and nothing more is on its way.</summary>
    public void Close()
    {
        foreach (var order in orders.Where(order => !order.IsGiven && order.On == device && !IsKeptForAnother(order))) inspector.Fault($"{order.Product} was paid for and never came");
        if (book.IsWelcomeOwed) inspector.Fault("nobody welcomed the player back after days away");
        CloseFriends();
    }

    public void Dispose() => GameServer.TownChanged -= NoteTakeover;

    /// <summary>The server has got a request, whatever the game hears of it.</summary>
    public void Hear(HttpRequest request, HttpResult answer)
    {
        var path = Line.PathOf(request);
        if (path is not ("link.login" or "state.load" or "state.save" or "gifts.accept" or "invite.claimreward")) return;
        if (JsonTree.Parse(Encoding.UTF8.GetString(answer.Body)) is not { } reply || reply["status"]?.Text != "ok") return;
        var (body, authorization) = (JsonTree.Parse(Encoding.UTF8.GetString(request.Body!))!, request.Headers.GetValueOrDefault("Authorization", ""));
        switch (path)
        {
            case "link.login":
                var login = reply["data"]!;
                accounts[$"Session {login["session"]!.Text}"] = accounts[login["inviteCode"]!.Text] = login["id"]!.Text;
                break;
            case "state.load":
                loaded.Insert(0, accounts[authorization]);
                break;
            case "state.save":
                NoteUpload(accounts[authorization], SaveUserData.Parse(body["state"]!.ToString())!);
                break;
            case "gifts.accept":
                NoteLife(body, authorization);
                break;
            case "invite.claimreward" when reply["data"]!["code"]!.Int == 0:
                invited.Add(accounts[authorization]);
                break;
        }
    }

    static (int, int) FiguresOf(SaveUserData save) => (save.progressData.Match3Level, save.progressData.SavedCoins);

    void NoteAbsence()
    {
        if (book.StoredAt > game.Utc) book.StoredAt = game.Utc;
        if (!book.IsPlayed) return;
        book.IsWelcomeOwed |= game.Utc - book.StoredAt > LongAbsence;
        book.MayBeWelcomed |= game.Utc - book.StoredAt >= LikelyAbsence;
    }

    /// <summary>The game stays open while days pass.</summary>
    void FollowAbsence()
    {
        book.MayBeWelcomed |= game.Utc - pressedAt >= LikelyAbsence;
        if (Pointer.Down || pressedAt > game.Utc) pressedAt = game.Utc;
        // What the game notes in a scene is gone if it ends there.
        if (ActionManager.IsPlaying) return;
        book.IsWelcomeOwed |= game.Utc - lookedAt > LongAbsence;
        lookedAt = game.Utc;
    }

    void NoteUpload(string to, SaveUserData save)
    {
        // The game may go on with another record and upload it in the same frame.
        TakeOver(isRunning: true);
        // One that has left this device still goes home.
        var own = save.progressData.town == book.Town ? book : device.Waiting.GetValueOrDefault(save.progressData.town, book);
        if (uploads.TryGetValue(to, out var before) && !own.Uploads.Contains(before.Number)) CheckChoice("an upload has replaced", FiguresOf(save), before.Figures);
        var upload = new Upload(++uploadCount, FiguresOf(save), own.Copy());
        (upload.Book.Stored, upload.Book.StoredAt) = (Goods.Of(save), DateTime.UnixEpoch.AddSeconds(save.progressData.SaveTime));
        upload.Book.Guests = save.requestData.thankedGuests.Count;
        upload.Book.Uploads.Add(upload.Number);
        own.Uploads.Add(upload.Number);
        uploads[to] = upload;
    }

    /// <summary>The storage holds another record than a frame ago: the one of the server, if there was one before.</summary>
    void FollowRecord()
    {
        hasChosen |= inspector.LastDeed == "AskForSavesResolvePopup/select";
        record = Storage.CachedUserProgress;
        if (record is null) return;
        TakeOver(isRunning: true);
        book.Town = record.progressData.town;
        // A scene saves when it is over.
        if (!ActionManager.IsPlaying) book.Figures = FiguresOf(record);
    }

    void NoteTakeover(SaveUserData coming) => taken.Enqueue(coming);

    void TakeOver(bool isRunning)
    {
        if (taken.Count == 0) return;
        device.Left = null;
        while (taken.TryDequeue(out var save)) OpenBook(save, isRunning);
    }

    /// <summary>Of the record that has taken over: it comes from the server, or has waited on this device.</summary>
    void OpenBook(SaveUserData save, bool isRunning)
    {
        Takeovers++;
        var (town, goods) = (save.progressData.town, Goods.Of(save));
        var waiting = device.Waiting.GetValueOrDefault(town);
        var upload = loaded.Select(account => uploads.GetValueOrDefault(account)).FirstOrDefault(x => x?.Book.Town == town && (waiting is null || goods.Equals(x.Book.Stored!)));
        // Whoever signs in for the first time may go on with a copy of the computer's town.
        var copied = upload is null && waiting is null ? device.Waiting.Values.Append(book).FirstOrDefault(x => x.Stored is { } stored && goods.Equals(stored)) : null;
        if (upload is null && waiting is null && copied is null && save.progressData.MaxMatch3Level > 1) inspector.Fault("a record has taken over that neither the server nor this device ever had");

        if (town != book.Town)
        {
            device.Waiting[book.Town] = book;
        }
        // The upload may be newer than the file: a start sends the record before it is saved.
        else if (upload is not null && book.IsPlayed && book.Uploads.Contains(upload.Number) && !upload.Book.Stored!.Equals(book.Stored!))
        {
            inspector.Fault($"an earlier state of the record has taken its place: {upload.Book.Stored} in place of {book.Stored}");
        }
        else if (upload is not null && !upload.Book.Changes.IsSupersetOf(book.Changes))
        {
            CheckChoice("the server's save has replaced", upload.Figures, book.Figures);
        }

        var next = upload?.Book.Copy() ?? (waiting ?? copied)?.Copy() ?? new Book();
        if (next.Stored is { } kept && !goods.Equals(kept)) inspector.Fault($"a save with {kept} was kept, and {goods} came back");
        (device.Book, book, hasChosen) = (next, next, false);
        (last, lastGuests, isFirstLook, hasSignedIn) = (book.Stored, book.Guests, true, book.HasSignedIn);
        lastSave = isRunning ? Storage.LastWritten : null;
        NoteAbsence();
    }

    /// <summary>Of two records that both went on, the one that is ahead stays, unless the player says otherwise. One at level 1 counts as none.</summary>
    void CheckChoice(string what, (int Level, int Coins) stays, (int Level, int Coins) goes)
    {
        if (!hasChosen && goes.Level > 1 && (goes.Level > stays.Level || goes.Coins > stays.Coins)) inspector.Fault($"{what} one that was ahead: {goes} by {stays}");
        hasChosen = false;
    }

    /// <summary>A save on the server, and the player's book as it was then.</summary>
    sealed record Upload(int Number, (int Level, int Coins) Figures, Book Book);
}
