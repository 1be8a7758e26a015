using System.Text;

namespace Brisvale.LocalServer;

/// <summary>Checks receipts. The only store is the game's local one, so every good purchase is a test.</summary>
public sealed class Purchases(Database db)
{
    public void Serve(Api api)
    {
        api.Post("v2/track.deposit", Access.Session | Access.Signed, Validate);
        // Names no player, so there is nobody to keep it for.
        api.Post("v2/log", Access.Anybody, call => call.Body.Text("action") == "payment" ? null : throw Refusal.BadRequest("there is no such action"));
    }

    /// <summary>
    /// No data means that the purchase isn't real. Its buyer may ask again, since the game may have ended before the grant;
    /// so may the device that asked first, where somebody else may have signed in meanwhile.
    /// </summary>
    object? Validate(Call call)
    {
        if (OrderOf(call.Body.Text("receipt", longest: 10_000)) is not { Length: > 0 } id) return null;
        var device = db.Text($"SELECT device FROM sessions WHERE digest = {Secrets.DigestOfSession(call.Session)}");
        db.Run($"INSERT OR IGNORE INTO purchases (id, account, device) VALUES ({id}, {call.Account}, {device})");
        return db.Number($"SELECT 1 FROM purchases WHERE id = {id} AND (account = {call.Account} OR device = {device})") is null ? null : new { id, test = true };
    }

    static string? OrderOf(string receipt)
    {
        try
        {
            var payload = Body.Parse(Encoding.UTF8.GetBytes(receipt));
            return payload.Text("signature") == "local-store" ? Body.Parse(Encoding.UTF8.GetBytes(payload.Text("json"))).Text("orderId") : null;
        }
        catch (Refusal)
        {
            return null;
        }
    }
}
