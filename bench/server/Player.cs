/*
 * Acts as one client of the save server and keeps count of what the server has acknowledged. LogIn
 * must come first, because the session that it stores goes into the header of every later request.
 * KeepSaving then sends saves until the token is cancelled, and StoredLevel reads back what the
 * server holds, to be compared with Confirmed.
 */
using System.Diagnostics;
using System.Security.Cryptography;
using System.Text;
using System.Text.Json;
using Brisvale.LocalServer;

/// <summary>Uploads a save with the next level once a second.</summary>
sealed class Player
{
    /// <summary>As much as a town far into the story.</summary>
    public const int SaveBytes = 100_000;

    static readonly HttpClient Web = new();
    static readonly byte[] Key = Encoding.UTF8.GetBytes(Settings.Read().SigningKey);
    /// <summary>
    /// One byte a letter in UTF-8, so the length is also the size on the wire.
    /// </summary>
    static readonly string Town = new('x', SaveBytes);

    string session = "";
    /// <summary>
    /// The date from the last confirmed save, sent along with the next one; zero before the first.
    /// </summary>
    long previous;

    /// <summary>The level of the last save that the server confirmed.</summary>
    public int Confirmed { get; private set; }

    public int Errors { get; private set; }

    public List<double> Milliseconds { get; } = [];

    public async Task LogIn(string address) =>
        session = (await Ask(address, "link.login", new { device = Guid.NewGuid() })).GetProperty("session").GetString()!;

    /// <summary>
    /// A player without a stored state counts as level 0, which is also where Confirmed starts.
    /// </summary>
    public async Task<int> StoredLevel(string address) =>
        (await Ask(address, "state.load", new { })).GetProperty("state") is { ValueKind: JsonValueKind.Object } state
        ? state.GetProperty("progressData").GetProperty("Match3Level").GetInt32()
        : 0;

    public async Task KeepSaving(string address, TimeSpan delay, CancellationToken killed)
    {
        // The token is only looked at as a flag and never passed to a wait, so cancelling it ends
        // the loop without an exception.
        await Task.Delay(delay, CancellationToken.None);
        using var second = new PeriodicTimer(TimeSpan.FromSeconds(1));
        do
        {
            try
            {
                await Save(address);
            }
            catch (Exception e) when (e is HttpRequestException or IOException)
            {
                // Requests that break once the kill is announced are expected and don't count.
                if (!killed.IsCancellationRequested) Errors++;
            }
        }
        while (await second.WaitForNextTickAsync(CancellationToken.None) && !killed.IsCancellationRequested);
    }

    async Task Save(string address)
    {
        var state = new
        {
            progressData = new { Match3Level = Confirmed + 1, FireBoostersScore = Confirmed },
            userData = new { userInputs = Array.Empty<object>() },
            questData = Town,
        };
        var start = Stopwatch.GetTimestamp();
        // If Ask throws, neither the date nor Confirmed moves, so the next try sends the same
        // level again: after 7 confirmed saves it is 8 until a reply comes.
        previous = long.Parse((await Ask(address, "state.save", new { state, previous })).GetProperty("date").GetString()!);
        Milliseconds.Add(Stopwatch.GetElapsedTime(start).TotalMilliseconds);
        Confirmed++;
    }

    async Task<JsonElement> Ask(string address, string path, object body)
    {
        var bytes = JsonSerializer.SerializeToUtf8Bytes(body);
        using var request = new HttpRequestMessage(HttpMethod.Post, $"{address}/v2/{path}") { Content = new ByteArrayContent(bytes) };
        request.Headers.TryAddWithoutValidation("Authorization", "Session " + session);
        // The signature covers exactly the bytes that are sent, which is why the body is
        // serialized once and used for both.
        request.Headers.Add("X-Signature", Convert.ToBase64String(HMACSHA1.HashData(Key, bytes)));
        using var response = (await Web.SendAsync(request)).EnsureSuccessStatusCode();
        return JsonElement.Parse(await response.Content.ReadAsByteArrayAsync()).GetProperty("data");
    }
}
