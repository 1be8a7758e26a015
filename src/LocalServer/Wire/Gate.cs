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

    public Call Admit(Access access, string authorization, Body body) => authorization.Split(' ', 2) switch
    {
        ["Session", var session] when access.HasFlag(Access.Session) && accounts.OfSession(session) is { } account =>
            new Call(body) { Account = account, Session = session },
        ["Bearer", var token] when access.HasFlag(Access.Bearer) && accounts.OfToken(token) is { } account =>
            new Call(body) { Account = account },
        ["Facebook", var proof] when access.HasFlag(Access.Social) && proof.Split(';') is [var token, .. var id] && social.OfToken(token) is { } person
            && id.All(named => named == person) =>
            new Call(body) { Account = social.AccountOf(person) ?? 0, Person = person },
        _ => throw Refusal.Unauthorized(),
    };
}
