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

    /// <summary>No data means that the purchase isn't real. Its buyer may ask again: the game may have ended before the grant.</summary>
    object? Validate(Call call)
    {
        if (OrderOf(call.Body.Text("receipt", longest: 10_000)) is not { Length: > 0 } id) return null;
        db.Run($"INSERT OR IGNORE INTO purchases VALUES ({id}, {call.Account})");
        return db.Number($"SELECT account FROM purchases WHERE id = {id}") == call.Account ? new { id, test = true } : null;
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
