namespace Brisvale.Game;

/// <summary>What the server lacks of a town that waits here reaches it with that town's own login. Nobody waits for that, and nothing stops it: the town lies in a file.</summary>
public sealed partial class GameServer
{
    /// <summary>Each time that the server has let the game in. One a frame, since reading takes a while.</summary>
    static Steps SendWaitingTowns()
    {
        foreach (var path in PlayerFiles.TownsIn(App.Current.Platform.Files))
        {
            yield return Wait.Frame;
            if (LocalStorage.FindWaiting(path)?.progressData is { } waiting && !Logins.UploadedOf(waiting.town).IsSame(waiting.earned)) SendHome(waiting);
        }
    }

    static void SendHome(ProgressData waiting)
    {
        var home = Logins.For(waiting.town);
        if (home.Token == "") return;
        LogInNameless(home.Token, account =>
        {
            // In another account, nobody would find it: its player has removed their data, or the server has lost it.
            if (account?.Id != home.Id) return;
            Instance.LoadSave(account, reply =>
            {
                if (reply.data is not { } there || LocalStorage.FindWaiting(PlayerFiles.PathOf(waiting.owner)) is not { } record || record.IsUnplayed()) return;
                if (there.state?.progressData is { } older && !record.progressData.Contains(older)) return;
                account.SaveDate = there.date;
                var body = new SaveRequest(Json.Bytes(record), LanguageCode) { previous = DateOf(account) };
                Post<SaveResponce>(ConstantsNetwork.UPLOAD_SAVES, body, saved =>
                {
                    if (saved.IsOk) Logins.NoteUpload(record.progressData.town, account.Id, record.progressData.earned);
                }, account, GameServerAuthType.Session);
            });
        });
    }
}
