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

    readonly Dictionary<string, string> accounts = [];

    /// <summary>Who was signed in when the server named that account last.</summary>
    readonly Dictionary<string, string> owners = [];

    readonly HeadlessGame game;
    readonly Inspector inspector;
    Book book = new();
    Computer device = new();
    SaveUserData? record;
    byte[]? lastSave;
    Goods? last;

    /// <summary>The account whose save the game has asked for last.</summary>
    string loaded = "";

    DateTime today;
    int uploadCount;
    bool hasChosen, hasTaken, isFirstLook;

    /// <summary>The coins for that have come; in a scene they aren't saved yet.</summary>
    bool hasSignedIn;

    public Ledger(HeadlessGame game, Inspector inspector)
    {
        (this.game, this.inspector) = (game, inspector);
        SavesConflictResolver.TakesServerSave += NoteTakeover;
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
        (last, lastGuests, isFirstLook, hasSignedIn) = (book.Stored, book.Guests, true, book.HasSignedIn);
        NoteAbsence();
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
        if (hasTaken) TakeOver(null);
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

        ReadStoreFile();
        FollowSeasons();
        var now = Goods.Of(running);
        var change = now - (last ?? now);
        var thanks = FollowGuests(change);
        change = change.Besides(thanks + FollowLives(change.InInbox - thanks));
        if (isFirstLook && change.HaveShrunk) inspector.Fault($"the record comes back with {change}");
        else if (!change.AreNone && !TakeCodeReward(change)) Enter(change);

        (last, isFirstLook) = (now, false);
        today = (game.Utc + game.LocalOffset).Date;
        if (!ActionManager.IsPlaying) (book.Stored, book.HasSignedIn) = (now, hasSignedIn);
        if (!ReferenceEquals(lastSave, Storage.LastWritten)) (lastSave, book.StoredAt) = (Storage.LastWritten, game.Utc);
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
        foreach (var order in orders.Where(order => !order.IsGiven && order.On == device)) inspector.Fault($"{order.Product} was paid for and never came");
        if (book.IsWelcomeOwed) inspector.Fault("nobody welcomed the player back after days away");
        CloseFriends();
    }

    public void Dispose() => SavesConflictResolver.TakesServerSave -= NoteTakeover;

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
                NoteLogin(body, reply["data"]!);
                break;
            case "state.load":
                loaded = accounts[authorization];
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

    /// <summary>Saves of two people aren't compared: each has to have their own.</summary>
    bool IsOfSomebodyElse => owners.TryGetValue(book.Account, out var owner) && owner != owners.GetValueOrDefault(loaded);

    static (int, int) FiguresOf(SaveUserData save) => (save.progressData.Match3Level, save.progressData.SavedCoins);

    void NoteAbsence()
    {
        if (book.StoredAt > game.Utc) book.StoredAt = game.Utc;
        if (!book.IsPlayed) return;
        book.IsWelcomeOwed |= game.Utc - book.StoredAt > LongAbsence;
        book.MayBeWelcomed |= game.Utc - book.StoredAt >= LikelyAbsence;
    }

    void NoteLogin(JsonTree request, JsonTree account)
    {
        var id = accounts[$"Session {account["session"]!.Text}"] = account["id"]!.Text;
        if (request["facebookuserid"] is { } person) owners[id] = person.Text;
    }

    void NoteUpload(string to, SaveUserData save)
    {
        // The game may go on with another record and upload it in the same frame.
        if (hasTaken && Storage.CachedUserProgress is { } taken) TakeOver(taken);
        if (uploads.TryGetValue(to, out var before) && !book.Uploads.Contains(before.Number)) CheckChoice("an upload has replaced", FiguresOf(save), before.Figures);
        var upload = new Upload(++uploadCount, FiguresOf(save), book.Copy());
        (upload.Book.Stored, upload.Book.StoredAt) = (Goods.Of(save), DateTime.UnixEpoch.AddSeconds(save.progressData.SaveTime));
        upload.Book.Guests = save.requestData.thankedGuests.Count;
        book.Account = upload.Book.Account = to;
        upload.Book.Uploads.Add(upload.Number);
        book.Uploads.Add(upload.Number);
        uploads[to] = upload;
    }

    /// <summary>The storage holds another record than a frame ago: the one of the server, if there was one before.</summary>
    void FollowRecord()
    {
        hasChosen |= inspector.LastDeed == "AskForSavesResolvePopup/select";
        record = Storage.CachedUserProgress;
        if (record is null) return;
        if (hasTaken) TakeOver(record);
        // A scene saves when it is over.
        if (!ActionManager.IsPlaying) book.Figures = FiguresOf(record);
    }

    void NoteTakeover() => hasTaken = true;

    /// <param name="save">What the game has now, if it still runs.</param>
    void TakeOver(SaveUserData? save)
    {
        (hasTaken, device.Left) = (false, null);
        Takeovers++;
        if (!uploads.TryGetValue(loaded, out var upload))
        {
            if (!IsOfSomebodyElse || !hasChosen) inspector.Fault("a record has taken over that the server never had");
            // A newcomer begins a town of their own.
            TurnTo(new Book(), save);
            return;
        }

        // The upload may be newer than the file: a start sends the record before it is saved.
        if (book.IsPlayed && loaded == book.Account && book.Uploads.Contains(upload.Number) && !upload.Book.Stored!.Equals(book.Stored!))
            inspector.Fault($"an earlier state of the record has taken its place: {upload.Book.Stored} in place of {book.Stored}");
        else if (IsOfSomebodyElse) CheckChoice("the server's save has replaced, and its owner has not got,", uploads[book.Account].Figures, book.Figures);
        else CheckChoice("the server's save has replaced", upload.Figures, book.Figures);
        if (save is not null && !Goods.Of(save).Equals(upload.Book.Stored!)) inspector.Fault($"the server had a save with {upload.Book.Stored}, and {Goods.Of(save)} came back");
        TurnTo(upload.Book.Copy(), save);
    }

    void TurnTo(Book next, SaveUserData? save)
    {
        (device.Book, book, hasChosen) = (next, next, false);
        (last, lastGuests, isFirstLook, hasSignedIn) = (book.Stored, book.Guests, true, book.HasSignedIn);
        lastSave = save is null ? null : Storage.LastWritten;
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
