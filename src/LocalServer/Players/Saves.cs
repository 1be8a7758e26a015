/*
 * Hands out and replaces the stored state of an account. Load gives the game a date, which Store
 * expects back as "previous": an upload that names another date is refused if a different session
 * wrote the save, and nothing is written then. An accepted state also feeds the account's name and
 * country and the contest, so those follow the save. Check only counts what waits for a person.
 */
using System.Text.Json;

namespace Brisvale.LocalServer;

/// <summary>The one save of each account.</summary>
public sealed class Saves(Database db, Settings settings, Profiles profiles)
{
    readonly Contest contest = new(db, settings);

    public void Serve(Api api)
    {
        api.Post("v2/state.load", Access.Session, Load);
        api.Post("v2/state.save", Access.Session | Access.Signed, Store);
        api.Post("v2/state.check", Access.Session | Access.Social, Check);
    }

    object Load(Call call)
    {
        // Without a save both are null. The cast to a nullable matters: a default JsonElement
        // could not be written into the reply.
        var (state, date) = db.Rows($"SELECT state, date FROM saves WHERE account = {call.Account}",
            row => ((JsonElement?)JsonElement.Parse(row.GetString(0)), row.GetString(1))).FirstOrDefault();
        return new { state, date, ts = db.Now.ToString(), debug = false, qa = false };
    }

    object Store(Call call)
    {
        var (state, previous, session) = (call.Body.Object("state"), call.Body.Number("previous"), Secrets.DigestOfSession(call.Session));
        var (last, lastSession) = db.Rows($"SELECT date, session FROM saves WHERE account = {call.Account}",
            row => (row.GetInt64(0), row.GetString(1))).FirstOrDefault();
        // A game that missed the reply to its own last upload still has the newer save.
        if (lastSession is not null && previous != last && lastSession != session) throw Refusal.Mismatch();

        var division = state.Object("progressData").OptionalText("ContestDivision");
        // Dates of an account only rise, even if the clock is set back: after 5000, an upload at
        // 4990 gets 5001.
        var date = Math.Max(db.Now, last + 1);
        db.Run($"INSERT OR REPLACE INTO saves VALUES ({call.Account}, {date}, {session}, {state.Json})");
        // Only the first save begins the contest, and before the score below is taken.
        if (lastSession is null) contest.Begin(call.Account, division);
        TakeWhatOthersSee(call.Account, state);
        return new { date = date.ToString() };
    }

    void TakeWhatOthersSee(long account, Body state)
    {
        var user = state.Object("userData");
        var name = user.Objects("userInputs").Where(input => input.Text("key") == "name").Select(input => input.Text("name")).FirstOrDefault("");
        db.Run($"UPDATE accounts SET name = {Names.Clean(name)}, country = {user.OptionalText("country")} WHERE id = {account}");
        var progress = state.Object("progressData");
        // Clamped before the cast, which could otherwise wrap around: 3000000000 becomes
        // 2147483647, and -5 becomes 0.
        contest.Take(account, (int)Math.Clamp(progress.Number("FireBoostersScore"), 0, int.MaxValue), progress.OptionalNumber("LastShowGuyFawkesNightPopTime"));
    }

    object Check(Call call)
    {
        // One entry can stand for several lives: counts of 3 and 2 give 2 gifts and 5 lives.
        var lives = profiles.Waiting(call.Person, asks: false);
        return new
        {
            requests = profiles.Waiting(call.Person, asks: true).Count,
            gifts = lives.Count,
            lives = lives.Sum(friend => friend.Count),
            payments = Array.Empty<object>(),
            ts = db.Now,
        };
    }
}
