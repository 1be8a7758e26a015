/*
 * Decides whether a request may go on to its handler. CheckSignature works on the raw bytes before
 * they are parsed; Admit then matches the Authorization header against the proofs that the access
 * allows, and fills the call with who was found. Either one ends the request by throwing a
 * Refusal.
 */
using System.Security.Cryptography;
using System.Text;

namespace Brisvale.LocalServer;

/// <summary>Checks the signature of a request, and who sends it.</summary>
public sealed class Gate(Accounts accounts, SocialNetwork social, Settings settings)
{
    readonly byte[] key = Encoding.UTF8.GetBytes(settings.SigningKey);

    public void CheckSignature(Access access, string signature, byte[] body)
    {
        if (signature == "" && !access.HasFlag(Access.Signed)) return;
        var expected = Convert.ToBase64String(HMACSHA1.HashData(key, body));
        if (!CryptographicOperations.FixedTimeEquals(Encoding.UTF8.GetBytes(expected), Encoding.UTF8.GetBytes(signature))) throw Refusal.BadSignature();
    }

    /// <summary>
    /// The first space parts the scheme from its proof. A social proof is "token" or "token;id",
    /// and an id that is named must be the person whose token it is.
    /// </summary>
    public Call Admit(Access access, string authorization, Call call) => authorization.Split(' ', 2) switch
    {
        ["Session", var session] when access.HasFlag(Access.Session) && accounts.OfSession(session) is { } account =>
            call with { Account = account, Session = session },
        ["Bearer", var token] when access.HasFlag(Access.Bearer) && accounts.OfToken(token) is { } account =>
            call with { Account = account },
        ["Facebook", var proof] when access.HasFlag(Access.Social) && proof.Split(';') is [var token, .. var id] && social.OfToken(token) is { } person
            && id.All(named => named == person) =>
            call with { Account = social.AccountOf(person) ?? 0, Person = person },
        _ => throw Refusal.Unauthorized(),
    };
}
